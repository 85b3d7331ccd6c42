#pragma once

#include "platform/sprite.h"

// The way through the story while there are no menus: the first level at once, the
// next one after each win, and a pause card on Escape or after the game was away.
// It goes when the act board and the popups come.
class StoryRoad final : public Object {
public:
    void start();

private:
    void onLevelWon(Event& event);
    void onNoLevel(Event& event);
    void onKey(Event& event);
    void onReturn(Event& event);
    void onCardPressed(Event& event);

    void launch(int level);
    void showCard();

    Ref<Sprite> _card;  // up while the player rests
};
