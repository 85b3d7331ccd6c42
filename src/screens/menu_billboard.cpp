/*
 * Shows the ticker's messages in a framed window, where each new one slides in from the right. The
 * constructor lays the text below the pictures and masks the board with the last picture's
 * rectangle. update() sums the time and has changeSubTitle() fetch the next message; it also hides
 * the board under some popups, while the time runs on.
 */
#include "screens/menu_billboard.h"

#include "engine/gomble_engine.h"
#include "platform/tween.h"
#include "popups/popup_manager.h"
#include "screens/ticker_manager.h"
#include "ui/text_objects.h"

namespace {

constexpr double PACE = 4000;       // milliseconds for a message
constexpr double SLIDE_TIME = 1.5;  // seconds

Ref<TextField> createField(const Xml& node) {
    const auto field = make<TextField>(node.number("width"), node.number("height"));
    field->setFormat(createTextFormat(node));
    field->setWordWrap(true);
    field->setMouseEnabled(false);
    // The first message is there from the start and doesn't slide.
    field->setText(TickerManager::getInstance().getNextTickerString());
    return field;
}

}  // namespace

// The last picture is the frame. It lies over the text and cuts off what slides in.
MenuBillboard::MenuBillboard(const Xml& node)
    : UIObject(node), _text(make<UIObjectSubType_Text>(false, false)) {
    addChild(_text);
    for (const auto& image : mSubAssetContainers_Image) addChild(image);
    if (const Xml subtitle = node.child("subtitle")) {
        _text->addTextField(subtitle.text("name"), createField(subtitle));
        _restX = subtitle.number("x");
        _text->setPosition(_restX, subtitle.number("y"));
    }
    // Without pictures there is no frame to measure, and back() on an empty list is undefined.
    if (mSubAssetContainers_Image.empty()) return;
    const UIObjectSubType_Image& frame = *mSubAssetContainers_Image.back();
    const auto window = make<Sprite>();
    window->graphics().beginFill(0xFF0000);
    window->graphics().drawRect(frame.GetPosX(), frame.GetPosY(), frame.GetWidth(), frame.GetHeight());
    addMask(window);
}

void MenuBillboard::update(double milliseconds) {
    // What sells something brings the counters of the menus, and they need this place.
    const PopupManager* popups = engine().EnginePopupManager();
    const Popup* popup = popups ? popups->getCurrentPopupDisplayed() : nullptr;
    setVisible(!popup || popup->showHud() == 0);
    _shownFor += milliseconds;
    if (_shownFor <= PACE) return;
    // Starts from zero and drops the excess: after a frame of 9000 ms one message follows, not
    // two.
    _shownFor = 0;
    changeSubTitle();
}

void MenuBillboard::changeSubTitle() {
    if (!engine().isInNavigationMenu()) return;
    _text->changeText(TickerManager::getInstance().getNextTickerString());
    // Starts one board's width right of its place: with a rest of 20 and a width of 300 it slides
    // from 320 to 20.
    _text->setX(_restX + GetWidth());
    Tween::start(_text.get(), SLIDE_TIME)->to<&DisplayObject::x, &DisplayObject::setX>(_restX);
}
