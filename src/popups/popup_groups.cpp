#include "popups/popup_group.h"

PopupGroup promoPopups();
PopupGroup shopPopups();

const std::vector<PopupGroup>& popupGroups() {
    static const std::vector<PopupGroup> groups = {shopPopups(), promoPopups()};
    return groups;
}
