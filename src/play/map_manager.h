#pragma once

#include "platform/event.h"
#include "play/played_level.h"

// Brings a level into play: fetches its document from where it lies, and hands it to the world. When there is
// none, the player stays where he is.
class MapManager final : public Object {
public:
    void play(const Ref<PlayedLevel>& level);
    void playAgain();  // the same one, from its beginning

private:
    void fetchFromStory(const MissionSettings& level);
    void fetchFromPlayer(const PlayedLevel& level);

    void onMissionReady(Event& event);
    void onMissionFailed(Event& event);
    void listenToDocument(bool isOn);
    void onDocument(Event& event);
    void onNoDocument(Event& event);

    void launch();
    void stayInMenu();

    Ref<PlayedLevel> _next;  // whose document is on its way
};
