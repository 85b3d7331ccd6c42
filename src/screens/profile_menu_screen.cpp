#include "screens/profile_menu_screen.h"

const NamedActions& ProfileMenuScreen::namedActions() const {
    static const NamedActions names(
        MenuScreen::namedActions(),
        {
            action<&ProfileMenuScreen::accessFriendProfile>("accessFriendProfile"),
            action<&ProfileMenuScreen::addFriend>("addFriend"),
        });
    return names;
}
