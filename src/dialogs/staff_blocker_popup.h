#pragma once

#include "board/node.h"
#include "popups/popup.h"

#include <array>
#include <string>
#include <vector>

// Five stand behind a blocker that nobody else can move: the family, each in a place of his own, and friends
// in those that are left. The player may pay members of the family to come.
class StaffBlockerPopup final : public Popup {
public:
    static constexpr int MAX_STAFF = 5;

    using Popup::Popup;

    // The one on the board that was pressed.
    BlockerNode* blockerNode() const { return _blockerNode.get(); }
    void setBlockerNode(BlockerNode* node) { _blockerNode = node; }

    void onDisplay() override;
    void updateElements();

    void buyStaff(int slot);
    void buyAllStaff();  // for all places that are free
    void askFriend();
    void clearBlocker();  // all five push

private:
    void arrange();
    void buyPlaces(const std::vector<int>& slots);
    bool isFree(int slot) const { return _occupants[slot].empty(); }
    void showFriend(int slot);
    std::string friendAt(int slot) const;  // who stands there, or has been asked to
    void tellWhoIsAwaited();

    Weak<BlockerNode> _blockerNode;                 // the board makes its nodes anew
    std::array<std::string, MAX_STAFF> _occupants;  // names of the family and ids of friends
    std::vector<std::string> _awaited;              // friends who have been asked and haven't come yet
};
