#pragma once

#include "story/mission_manager.h"

#include <string>

class Popup;

// The text that names a chapter's blocker.
std::string blockerNameId(int chapter);

// Shows which of the chapters' blockers stands in the way, and lets it speak. Its picture is named by the
// first part and who it is: "ui_popup_blocker_cactus".
void showBlocker(Popup& popup, const char* picture, int chapter);

// The one of that act makes way for the player, who may go on at once.
void passBlocker(const MissionManager::ActPlace& act);
