#pragma once

#include "popups/popup_manager.h"

class MenuScreenManager;
class UnlockableCharacter;

// Short words for what the actions of many popups do. Each does nothing while the part of
// the game that it needs isn't there.
namespace PopupTools {

PopupManager& popups();
MenuScreenManager* screens();

// What its set-up has kept of the arguments that it was asked for with; nothing where there is none.
Value argOf(const char* popup, size_t index);

void refreshHud();           // what the menu's counters say
bool payHearts(int amount);  // false when there are too few
void closeLevel();           // the one that is open
void leaveLevel();           // for the menu that it was opened from
void goTo(int screen);       // MenuScreenManager::SCREEN_...
void goToPreviousScreen();
void loadChallenges();  // those that friends have sent
void showLessonOf(const UnlockableCharacter* character);
void completeAct();
void goOnOutdated();  // the player has read that there is a newer version

}  // namespace PopupTools
