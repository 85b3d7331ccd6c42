#include "social/login_page.h"

#include "engine/orvo_event_listener.h"
#include "platform/pointer.h"
#include "platform/text_field.h"
#include "social/social_network.h"

namespace {

// Design pixels.
constexpr int COLUMNS = 5;
constexpr double MARGIN = 10, GAP = 6, HEIGHT = 50, PORTRAIT = 40;
constexpr double WIDTH = (SocialNetwork::sFacebookRectangleViewWidth - 2 * MARGIN + GAP) / COLUMNS - GAP;

}  // namespace

LoginPage::LoginPage(const Rect& place, const Names& names, Chosen chosen) : _chosen(std::move(chosen)) {
    const double scale = place.width / SocialNetwork::sFacebookRectangleViewWidth;
    setPosition(place.x, place.y);
    setScaleX(scale);
    setScaleY(scale);
    graphics().beginFill(0xFFFFFF);
    graphics().drawRect(0, 0, SocialNetwork::sFacebookRectangleViewWidth, place.height / scale);
    int number = 0;
    for (const auto& [id, name] : names) addName(number++, id, name);
}

void LoginPage::addName(int number, const std::string& id, const std::string& name) {
    const auto entry = make<Sprite>();
    entry->setName(id);
    entry->setPosition(MARGIN + number % COLUMNS * (WIDTH + GAP), MARGIN + number / COLUMNS * (HEIGHT + GAP));
    entry->graphics().beginFill(0xE9EEF6);
    entry->graphics().drawRoundRect(0, 0, WIDTH, HEIGHT, 12);

    const auto text = make<TextField>(WIDTH - PORTRAIT - 12, HEIGHT);
    text->setFormat({.size = 15, .color = 0x2B3A55});
    text->setWordWrap(true);
    text->setText(name);
    text->setPosition(PORTRAIT + 10, 5);
    entry->addChild(text);

    const auto user = make<User>(User::FACEBOOK, id, name);
    user->pictureUrl = FBSite::pictureAddress(id);
    SocialNetwork::getUserPicture(
        [entry](const Ref<Bitmap>& portrait) {
            portrait->setPosition(5, 5);
            if (portrait->pixels()) portrait->setWidth(PORTRAIT), portrait->setHeight(PORTRAIT);
            entry->addChild(portrait);
        },
        user.get());

    OrvoEventListener::addEventListener(entry.get(), PointerEvent::CLICK, on<&LoginPage::onClick>(this));
    addChild(entry);
}

void LoginPage::onClick(Event& event) {
    _chosen(as<DisplayObject>(event.currentTarget)->name());
}
