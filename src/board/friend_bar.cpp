#include "board/friend_bar.h"

FriendBar::FriendBar(const Xml& node, bool offline)
    : ScrollableContainer(node, false, true), _currentMode(offline ? MODE_OFFLINE : MODE_NONE) {}

void FriendBar::updateMode(Mode mode) {
    _currentMode = mode;
}
