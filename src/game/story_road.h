#pragma once

#include "platform/bitmap.h"
#include "platform/sprite.h"

// The way through the story while there are no menus: the first level at once, the
// next one after each win, and a pause card on Escape or after the game was away.
// It goes when the act board and the popups come.
class StoryRoad final : public Object {
public:
    void start(const std::string& level = {});  // or with a level of data/map, again after each win

private:
    void onLevelShown(Event& event);
    void onLevelWon(Event& event);
    void onNoLevel(Event& event);
    void onKey(Event& event);
    void onReturn(Event& event);
    void onCardPressed(Event& event);

    void launch(int level);
    void replay();
    void showCard();

    std::string _level;
    bool _isPlaying = false;
    Ref<Sprite> _card;  // up while the player rests
};
