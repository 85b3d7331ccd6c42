#pragma once

#include "level/level_session.h"
#include "play/game_time.h"
#include "play/interstitial.h"
#include "play/played_level.h"

#include <optional>

class GameInfo;
class UiManager;
class World;

// The game around the level that is played: its HUD and its clock, what its tries cost, what it teaches, and
// what its end means for the player. From the landing on a win counts and is saved, whatever he presses while
// the character still cheers; the result shows a while later. There is one for all levels of a run, as there
// is one world.
class PlaySession final : public LevelSession {
public:
    // Raised on the root: a level takes the place of the menu, it is drawn, and the menu comes back.
    static constexpr const char* LEVEL_LOADS = "level_loads";
    static constexpr const char* LEVEL_IS_THERE = "level_is_there";
    static constexpr const char* LEVEL_LEFT = "level_left";

    explicit PlaySession(World& world);
    ~PlaySession() override;

    UiManager& hud() const { return *_hud; }
    GameTime& clock() const { return *_clock; }

    // A level of the story can be seen before its tries are paid, and stands still until they are.
    bool isWaiting() const { return _offer.has_value(); }
    void begin();  // they are

    void close();  // the level goes, and what was taught in it
    void leave();  // the same, for the menu that it was opened from
    void back();   // what the player asks for: out of a test flight into the editor

    // Of the story's level that was won last, before that win: what the popup compares it with.
    struct Best {
        int score = 0, peppers = 0;
    };
    const Best& bestBefore() const { return _bestBefore; }

    bool isCovered() const override;
    bool mayLaunch() const override;
    bool isTaught(const std::string& ability) const override;
    bool isSkillPaid() const override;
    bool goesOn() override;
    Ref<MysteryBox> presentIn(const std::string& powerUp) override;
    std::vector<DisplayObject*> texts() const override;

    void onLoad() override;
    void onUnplayable() override;
    void onBuilt() override;
    void onShown() override;
    void onTry(bool isFirst) override;
    void onLaunched() override;
    void onLetGo(const PhysicEntity& entity) override;
    void onAbility(const std::string& ability) override;
    void onLessonDone() override;
    void onPresent(const Ref<MysteryBox>& present) override;
    void onLost() override;
    void onLanded() override;
    void onFlightOver(bool isOn) override;
    void onSkipped() override;
    void onWon() override;
    void onClear() override;
    void onPause(bool isPaused) override;
    void onTriesChanged() override;
    void update(double milliseconds) override;

private:
    void drawHud();
    void start();
    void teach();
    void wait(Interstitial offer);
    void offerTries(double milliseconds);
    void showAbilities();
    void repeatLesson();
    bool isSkipping() const;

    Weak<World> _world;
    const Ref<UiManager> _hud;
    const Ref<GameTime> _clock;
    const Ref<GameInfo> _info;

    std::optional<Interstitial> _offer;  // what the level waits for
    double _waited = 0;                  // milliseconds, since nothing lies over it
    bool _isOpening = false;             // it begins as soon as nothing lies over it
    Best _bestBefore;
};
