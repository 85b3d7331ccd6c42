#pragma once

#include "screens/friend_image.h"
#include "ui/ui_button.h"

#include <vector>

// A group of buttons of the chapter menu: those of the twelve acts, which show what
// is open and what was caught there, or those that lead to other screens.
class ChapterContainer final : public UIObjectSubType_Common {
public:
    explicit ChapterContainer(const Xml& node);

    void enableInteractions(bool enable);
    void onDisplay();  // social buttons are pale while the player isn't connected
    UIButton* findButton(const std::string& name) const;
    const std::vector<Ref<UIButton>>& buttons() const { return _buttons; }

    // Acts.
    void toggleLock(int chapter, int act, bool unlocked);
    void showHalo(int chapter, int act);  // behind this act's button only, unless it is done
    void hideHalos() { showHalo(-1, -1); }
    void playUnlockAnim(int chapter, int act);
    void appendFriendImages();
    void removeFriendImages();
    const std::vector<Ref<FriendImage>>& friendImages() const { return _friendImages; }
    UIButton* actButton(int chapter, int act) const;

    // What is locked among the other buttons. Asking may unlock it.
    void toggleButtonLocks();

private:
    void addButton(const Xml& node);

    std::vector<Ref<UIButton>> _buttons;
    std::vector<Ref<FriendImage>> _friendImages;
    int _haloPlace = 0;  // among the children
};
