#pragma once

#include "play/hud_button.h"
#include "play/powerup_container.h"
#include "play/tutorial_highlight.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

class World;

// What lies over a level while it is played: the way back, the clock, the level's name,
// the tries, the abilities of the family, and the arrows and highlights of lessons.
//
// It is built anew, from data/menu_screen/UIData.xml, for each level that loads to be
// played, and shown once the level is there too. What the data lacks is left out, and logged once.
class UiManager final : public Object {
public:
    explicit UiManager(World* world);
    ~UiManager() override;

    // Loads the pictures, then builds.
    void populateUIAssetPackage(std::function<void()> built);
    bool isBuilt() const { return _isBuilt; }
    void drawGameUI();
    void cleanUp();  // also ends a build that waits for its pictures
    void update();   // once a frame

    World* world() const { return _world.get(); }
    // On it stands everything but the texts that belong into the level itself.
    Sprite& layer() const { return *_layer; }

    // The first of that name, or null.
    HudButton* findButton(const std::string& name) const;  // none of the ability bar
    UIObjectSubType_Text* findTextObject(const std::string& name) const;
    UIObjectSubType_Image* findImageObject(const std::string& name) const;
    UIObjectSubType_Text* timeBox() const;
    UIObjectSubType_Text* levelBox() const;
    void showTries(const std::string& text, bool visible);

    void setBackButtonVisible(bool visible);
    void setBackButtonEnabled(bool enabled);

    void requestStartAbility(const std::string& ability);
    // With a charge. It comes back if the try is lost in this very frame.
    void pay(const FamilyAbility& ability);

    // The bar shows the ability of the current character; the menu, when it is open,
    // all of them in its place.
    void showAbilityButtons();
    void checkCharacter(UIButton* abilityButton);  // shows it, or hides it when it is another's
    void setAbilityButtonUsed(UIButton* button);
    void openAbilityMenu();
    void closeAbilityMenu();
    void setAbilityMenuVisible(bool visible);  // false hides the bar, too
    // A flight leaves only the ability that the character can still use.
    void showAbilitiesInFlight();
    void updateAbilityTextfield();  // the charges have changed

    // The lesson that the TutorialManager names.
    void startTutorial();
    void showTutorialArrows();                                      // once for each build
    void toggleTutorialAnimations(bool show);                       // its arrows
    void clearTutorialArrows();                                     // takes every button off the screen
    void setTutorialInput(bool enabled, UIButton* keep = nullptr);  // of the ability bar
    // The screen is dark but for a hole around what the lesson is about; each call goes
    // on to its next step. Without a further step there is no mask.
    void showNextTutorialHighlight(const std::string& tutorial);
    std::optional<Point> highlightedPlace() const;  // what the player has to press now
    void pauseTutorialHightlight();                 // the next call shows the same step again
    void hideTutorialHighlight();

    std::vector<Ref<HudButton>> mAbilityButtons;  // one for each character; in the order of the file
    std::vector<Ref<HudButton>> mButtons;         // all others
    Ref<PowerupContainer> mAbilityContainer;      // the menu; may be null

private:
    void populateUI();
    void giveWayToPopups();
    void build(const Xml& node);
    void reportMissing() const;

    UIObjectSubType_Text* triesText() const;
    void drawAbilities();
    void setAbilityMenuPartiallyVisible();
    void showCharges();
    void giveBackCharge();
    void showBarBackground(bool visible);

    // The arrows of the current lesson, with the event that lets each point.
    void forEachArrow(const std::function<void(HudButton& arrow, const char* event)>& visit) const;
    void playFlightLesson();  // its hand comes with the launch, when all others go
    void resumeTutorialHighlight();
    void removeTutorialMask();

    Weak<World> _world;
    const Xml _uiData;
    const Ref<Sprite> _layer = make<Sprite>();
    std::vector<Ref<UIObjectSubType_Text>> _textObjects;
    std::vector<Ref<UIObjectSubType_Image>> _imageObjects;
    Ref<UIObjectSubType_Image> _triesImage;
    int _build = 0;  // its pictures may arrive when it isn't wanted any more
    bool _isBuilt = false;
    const FamilyAbility* _paidAbility = nullptr;  // since the last frame

    TutorialHighlightHelper _tutorialHighlightHelper;
    int _tutorialCurrentStep = 0;
    bool _wasInFlight = false;
    Ref<Sprite> _tutorialHighlight;    // the mask, while one is shown
    bool _isHighlightCovered = false;  // it comes back after the popup
};
