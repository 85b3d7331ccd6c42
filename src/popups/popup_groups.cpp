#include "popups/popup_group.h"

const std::vector<PopupGroup>& popupGroups() {
    static const std::vector<PopupGroup> groups = {};
    return groups;
}
