/*
 * Leads the player through a fixed table of steps, each with a popup and the requirement that ends
 * it. A reported requirement just sets a flag; verifyRequirement later takes the flag and enters
 * the next step, which changes the screen before its popup appears. Since the screen makes its
 * buttons anew, the changes of a step can be applied again.
 */
#include "editor/tutorial_gomble.h"

#include "editor/editor_world.h"
#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "level/world.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/data_layer.h"
#include "ui/ui_object_library.h"

namespace {

struct Step {
    const char* requirement;
    const char* popup;
};
// STEPS counts the three steps that wait for something; the fourth row, at index 3, has no
// requirement and is the end.
constexpr Step LESSON[] = {
    {TutorialGomble::WELCOME_POPUP_CLOSED, PopupIds::POPUP_EDITOR_WELCOME},
    {TutorialGomble::TOMATO_GOMBLE_PLACED_CORRECTLY, PopupIds::POPUP_TUTORIAL_EDITOR_TOMATOES},
    {TutorialGomble::LEVEL_COMPLETED_AND_SHARE, PopupIds::POPUP_TUTORIAL_EDITOR_EXPLOREPLAY},
    {nullptr, PopupIds::POPUP_EDITOR_TUTORIAL_COMPLETE},
};

constexpr const char* FIRST_KIND = "classification_static";
const std::vector<std::string> UNUSED_BUTTONS = {"editor_chapter_1", "editor_classification_static_mexican",
                                                 "editor_right_navigating_arrow",
                                                 "editor_left_navigating_arrow"};
constexpr const char* UNUSED_SIGNS[] = {"txt_top_left_themes", "txt_top_right_types", "ui_tape1", "ui_tape2"};

}  // namespace

void TutorialGomble::setRequirementMet(const std::string& name) {
    // The range check keeps the comparison away from the last row, whose requirement is null.
    if (_step < STEPS && name == LESSON[_step].requirement) _isMet = true;
}

void TutorialGomble::verifyRequirement() {
    // Taking the flag clears it, so one report moves the lesson by one step.
    if (std::exchange(_isMet, false)) return enterStep(_step + 1);
    // The back key has taken the welcome away, and the player stayed: only its button leads on.
    PopupManager& popups = *engine().EnginePopupManager();
    if (_step == 0 && !popups.isPopupShown()) popups.showPopup(LESSON[0].popup);
}

void TutorialGomble::enterStep(int step) {
    _step = step;
    applyStep(step);
    if (step == STEPS) {
        SavedGame::getInstance().setBuilderTutorialPlayed(true);
        DataLayer::getInstance().save();
    }
    engine().EnginePopupManager()->showPopup(LESSON[step].popup);
}

// The palette of the last one is whole: what the player has chosen there stays.
void TutorialGomble::reapplyCurrentStep() {
    if (_step == STEPS - 1) return;
    // Runs from step 0 upwards, because step 0 builds the buttons anew and step 1 then shows the
    // ghost.
    for (int step = 0; step <= _step; ++step) applyStep(step);
}

void TutorialGomble::applyStep(int step) {
    if (step == 0) showTomatoesOnly();
    if (step == 1) {
        _screen->changeGhostAssetVisibility(true);
        _screen->updateGhostAssetPosition();
    }
    if (step == 2) showPalette();
}

void TutorialGomble::showTomatoesOnly() {
    _screen->setCurrentChapterDisplay(1);
    if (World* world = engine().EngineWorld()) {
        switchDoorsChapter(*world, 1);
        switchBackgroundChapter(*world, 1);
    }
    _screen->setCurrentClassificationDisplay(FIRST_KIND);
    _screen->populateMenuScreen();
    // Has to follow populateMenuScreen, which makes the buttons that are disabled and hidden here.
    _screen->changeSpecificButtonMouseClick(UNUSED_BUTTONS);
    _screen->changeButtonsVisibilityWithException({"editor_static_s_s"});
    if (UIButton* play = _screen->findButton(UIObjectLibrary::PLAYEDITOR_BUTTON_PLAY))
        play->setVisible(false);
    // A sign may be a text or an image, so both lookups run, and a name that finds nothing is
    // passed over.
    for (const char* name : UNUSED_SIGNS) {
        if (auto* text = _screen->findContainer_TextField(name)) text->setVisible(false);
        if (auto* image = _screen->findContainer_Image(name)) image->setVisible(false);
    }
}

void TutorialGomble::showPalette() {
    _screen->setCurrentClassificationDisplay(FIRST_KIND);
    _screen->populateMenuScreen();
    _screen->changeGhostAssetVisibility(false);
    _screen->setSpecialButtonVisible(false);
}
