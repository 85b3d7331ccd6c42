/*
 * Shows a friend's picture cut to a small window, with the button's frame and crown over it. Both
 * stay hidden until a picture arrives; setFriendImage asks for it and show builds the layers.
 */
#include "screens/friend_image.h"

#include "social/social_network.h"

namespace {

constexpr Rect WINDOW = {6, 5, 40, 30};  // of the picture, inside the frame

}  // namespace

FriendImage::FriendImage(Ref<UIObjectSubType_Image> frame, int chapter, int act)
    : _frame(std::move(frame)), _chapter(chapter), _act(act) {
    _frame->setVisible(false);
}

void FriendImage::setCrown(Ref<UIObjectSubType_Image> crown) {
    _crown = std::move(crown);
    if (_crown) _crown->setVisible(false);
}

void FriendImage::setFriendImage() {
    SocialNetwork::getUserPicture(whileAlive(this, [this](const Ref<Bitmap>& picture) { show(picture); }),
                                  _user.get());
}

void FriendImage::show(Ref<Bitmap> picture) {
    // Drops the layers of an earlier picture, so repeated answers don't pile up.
    removeChildren();
    const auto holder = make<Sprite>();
    const auto window = make<Sprite>();
    const double x = _frame->GetPosX(), y = _frame->GetPosY();
    // The rectangle serves as a mask, so its colour is never seen. With the frame at 10, 20 it
    // starts at 16, 25.
    window->graphics().beginFill(0xFF0000);
    window->graphics().drawRect(x + WINDOW.x, y + WINDOW.y, WINDOW.width, WINDOW.height);
    picture->setPosition(x, y);
    holder->addChild(picture);
    holder->addChild(window);
    holder->setMask(window.get());
    // Lets presses through to the act's button below.
    holder->setMouseEnabled(false);
    holder->setMouseChildren(false);
    addChild(holder);
    // Added after the picture to lie on top of it.
    for (const auto& part : {_frame, _crown}) {
        if (!part) continue;
        part->setVisible(true);
        addChild(part);
    }
}

void FriendImage::cleanUp() {
    removeChildren();
}
