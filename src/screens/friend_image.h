#pragma once

#include "social/user.h"
#include "ui/ui_object_sub_type_image.h"

// The portrait on an act's button: whoever of the friends is best there. Frame and
// crown are pictures of that button, and show with the portrait.
class FriendImage final : public UIObjectSubType_Image {
public:
    FriendImage(Ref<UIObjectSubType_Image> frame, int chapter, int act);

    void setCrown(Ref<UIObjectSubType_Image> crown);
    void setUser(User* user) { _user = user; }
    User* user() const { return _user.get(); }
    void setFriendImage();  // asks for the user's picture and shows it when it comes

    int chapter() const { return _chapter; }
    int act() const { return _act; }

    void cleanUp() override;  // the picture; it can be shown again

private:
    void show(Ref<Bitmap> picture);

    Ref<User> _user;
    Ref<UIObjectSubType_Image> _frame, _crown;
    const int _chapter, _act;
};
