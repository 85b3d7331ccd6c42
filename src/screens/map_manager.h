#pragma once

#include "platform/event.h"

#include <cstdint>
#include <string>

// Starts a level from the menus: fetches its document from where it lies, then has it
// launched. The engine's state says before what kind of level it is. When there is no such
// level, the player stays where they are.
class MapManager final : public Object {
public:
    // The player's or another one's level that is loaded, played again or rated.
    uint32_t mapID = 0;

    // The screen tells whose level is meant: those of the profile screen are of the player
    // that it shows, or of the owner who is named.
    void setLevel(uint32_t level, const std::string& screen, const std::string& owner = {});
    void setNextLevel(bool stay = false);  // of the story: true for the same again

private:
    void onMissionReady(Event& event);
    void onMissionFailed(Event& event);

    void listenToDocument(bool isOn);
    void onDocument(Event& event);
    void onNoDocument(Event& event);

    static void stayInMenu();
};
