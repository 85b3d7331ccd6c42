#pragma once

#include "platform/object.h"

#include <string>

class PlayerEditorScreen;

// The first lesson in building: close the welcome, place two tomatoes with their band
// on the pale ones, then play, win and save a level. Whoever leaves begins it anew.
class TutorialGomble final : public Object {
public:
    static constexpr const char* WELCOME_POPUP_CLOSED = "welcomePopupClosed";
    static constexpr const char* TOMATO_GOMBLE_PLACED_CORRECTLY = "tomatoGomblePlacedCorrectly";
    static constexpr const char* LEVEL_COMPLETED_AND_SHARE = "levelCompletedAndSaved";

    // Pixels by which a tomato may miss its place.
    static constexpr double GHOST_TOMATO_THRESHOLD_X = 40;
    static constexpr double GHOST_TOMATO_THRESHOLD_Y = 40;

    explicit TutorialGomble(PlayerEditorScreen* screen) : _screen(screen) {}

    void start() { enterStep(0); }
    void setRequirementMet(const std::string& name);  // counts in its own step only
    void verifyRequirement();                         // goes on to the next step
    bool isTutorialCompleted() const { return _step == STEPS; }

    // Shows the screen as the step wants it, after it was built anew.
    void reapplyCurrentStep();

private:
    static constexpr int STEPS = 3;

    void enterStep(int step);
    void applyStep(int step);
    void showTomatoesOnly();
    void showPalette();

    PlayerEditorScreen* _screen;  // owns it
    int _step = 0;
    bool _isMet = false;
};
