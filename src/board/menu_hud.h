#pragma once

#include "assets/asset_bundler.h"
#include "board/spend_badge.h"
#include "engine/action_target.h"
#include "platform/event.h"

#include <map>
#include <optional>

class FriendBar;
class ProgressMeter;

// What lies over all menus, and inside some popups: the counters of energy, hearts and Dedazir, the act's
// thermometer, the bar of friends. There is one; its parts move to whoever displays them.
class MenuHUD final : public Object, public AssetBundler, public ActionTarget {
public:
    // What display() shows; popup files write the sum as "showHud".
    static constexpr unsigned FLAG_SHOW_TOP_ENERGY = 1;
    static constexpr unsigned FLAG_SHOW_TOP_HEARTS = 2;
    static constexpr unsigned FLAG_SHOW_TOP_DINEROS = 4;
    static constexpr unsigned FLAG_SHOW_PROGRESS_METER = 8;
    static constexpr unsigned FLAG_SHOW_LEADERBOARD = 16;        // friends by their score in the act
    static constexpr unsigned FLAG_SHOW_LEADERBOARD_HEART = 32;  // or by their heart level
    static constexpr unsigned FLAG_SHOW_VS_BUTTON = 64;          // with one of the bars
    static constexpr unsigned FLAG_SHOW_TOP = 7;
    static constexpr unsigned FLAG_SHOW_DEFAULT = 95;

    static constexpr int MAX_NUMBER_HEARTS = 50;

    // From data/menuHud.xml. Its pictures load at once; what is displayed before they are there appears
    // with them.
    MenuHUD();
    ~MenuHUD() override;
    std::vector<AssetFile> BundleFiles() override;
    void onBundleLoadComplete() override;

    // Moves the chosen parts into a screen or popup, on top.
    void display(Sprite* container, unsigned flags = FLAG_SHOW_DEFAULT);
    void removeDisplay();
    void refresh() { display(currentContainer(), currentFlags()); }
    void update();  // what the counters and gauges say

    unsigned currentFlags() const { return _currentFlags; }
    Sprite* currentContainer() const { return _currentContainer.get(); }

    // A badge with the amount flies off, from a counter or from a point of the content layer. The call at
    // its end comes exactly once, also when there is nothing to fly.
    using Done = SpendBadge::Done;
    void animateEnergySpend(int amount, bool up = false, std::optional<Point> from = {}, Done onDone = {});
    void animateHeartSpend(int amount, bool up = false, std::optional<Point> from = {}, Done onDone = {});
    void animateDedazirSpend(int amount, bool up = false, std::optional<Point> from = {}, Done onDone = {});

    // What its buttons do.
    void actionShowDedazir();
    void actionShowEnergy();
    void goToChallengeScreen();

    void cleanUp();

    // Minutes and seconds: "2:05".
    static std::string countdown(double seconds);

private:
    const NamedActions& namedActions() const override;
    MenuHUDButton* button(const std::string& name) const;
    UIObjectSubType_Image* image(const std::string& name) const;  // buttons are images, too

    void makeFriendBar();
    void displayFriends(Sprite& container);
    void displayCounters(Sprite& container);
    std::string banner(bool byHearts) const;
    void updateEnergy();
    void write(const char* counter, const char* text, const std::string& words);
    void listenToCounters(bool isOn);
    void onHearts(Event&);
    void onEnergy(Event& event);
    void spend(const char* badge, const char* counter, int amount, bool up, std::optional<Point> from,
               Done onDone);

    const Xml _file;
    bool _isBuilt = false;
    std::vector<Ref<UIObjectSubType_Image>> _images;
    std::vector<Ref<UIObjectSubType_Text>> _texts;
    std::vector<Ref<MenuHUDButton>> _buttons;
    std::vector<Ref<ProgressMeter>> _meters;
    std::map<std::string, Ref<SpendBadge>> _badges;
    Ref<FriendBar> _leaderboardBar;

    Weak<Sprite> _currentContainer;  // a screen may be gone after a new login
    unsigned _currentFlags = 0;
};
