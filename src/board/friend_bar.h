#pragma once

#include "board/friend_button.h"
#include "ui/scrollable_container.h"

// The player among friends, page by page: by the score in the act, by heart level, or, without a
// connection, places for friends to come.
class FriendBar final : public ScrollableContainer {
public:
    enum Mode { MODE_NONE = -1, MODE_SCORE = 0, MODE_HEART = 1, MODE_OFFLINE = 2 };

    FriendBar(const Xml& node, bool offline);

    void updateMode(Mode mode);
    Mode currentMode() const { return _currentMode; }

private:
    Mode _currentMode;
};
