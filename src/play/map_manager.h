#pragma once

#include "play/played_level.h"

// Brings a level into play: fetches its document from where it lies, and hands it to the world. When there is
// none, the player stays where he is; when he has gone on or has chosen another one meanwhile, it isn't
// played.
class MapManager final : public Object {
public:
    void play(const Ref<PlayedLevel>& level);
    void playAgain();  // the same one, from its beginning

private:
    void launch(const Ref<PlayedLevel>& level);

    Ref<PlayedLevel> _next;  // whose document is on its way
};
