#include "board/friend_button.h"

FriendButton::FriendButton(const Xml& node) : UIButton(node), _buttonType(node.attribute("TYPE")) {}

void FriendButton::onFirstVisitShare() {
    if (_visited || mUserID.empty()) return;
    _visited = true;
    _buttonType = TYPE_ACCESS_FRIEND_PROFILE;
}
