/*
 * Shows one shared busy sign for whoever waits. Each BusySign with a container joins a list, and
 * the picture hangs in the container of the newest; when that one ends, it moves to the one before
 * or comes off. Attaching starts the turning by a frame listener and disables input; taking off
 * undoes both.
 */
#include "ui/loading_animation.h"

#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "platform/clock.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

namespace {

constexpr int POS_INDICATOR_X = -108, POS_INDICATOR_Y = -134;  // from the lower right corner
constexpr int POS_INDICATOR_BACKGROUND_X = -125, POS_INDICATOR_BACKGROUND_Y = -150;
constexpr int POS_INDICATOR_TXT_X = 13, POS_INDICATOR_TXT_Y = 118;  // inside the panel
constexpr int POS_INDICATOR_TXT_WIDTH = 90, POS_INDICATOR_TXT_HEIGHT = 20;

constexpr double FRAME_DELAY = 30;  // milliseconds between two turns, at least

constexpr const char* TEXT_ID = "LoadingIndicator";

void bind(UIObjectSubType_Image* image, int x, int y) {
    UIAnchorManager* anchors = GombleEngine::sUIAnchorManager.get();
    // attach() comes here each time the sign changes its container, but the images are shared and
    // need registering only once.
    if (anchors->findRegisteredAnchorElement(image)) return;
    anchors->createMenuScreenAnchorElement(image, UIAnchorManager::BOTTOM_RIGHT, x, y);
}

}  // namespace

LoadingAnimation& LoadingAnimation::getInstance() {
    // Never deleted, so a sign that ends while the program shuts down still finds it.
    static auto& instance = *new LoadingAnimation;
    return instance;
}

// The centre is measured from the indicator, so _indicator must stay declared before _centre:
// members are initialised in the order of their declaration.
LoadingAnimation::LoadingAnimation()
    : _indicator(UIObjectSubType_Image::ofAsset(UIObjectLibrary::LOADING_ANIMATION)),
      _indicatorBackground(UIObjectSubType_Image::ofAsset(UIObjectLibrary::LOADING_ANIMATION_BACKGROUND)),
      _indicatorText(make<UIObjectSubType_Text>()),
      _centre{std::trunc(_indicator->GetWidth() / 2), std::trunc(_indicator->GetHeight() / 2)} {
    auto field = make<TextField>(POS_INDICATOR_TXT_WIDTH, POS_INDICATOR_TXT_HEIGHT);
    field->setFormat({.font = "Gomble", .size = 19, .color = 0xE24439, .align = TextAlign::Center});
    field->setText("Loading...");
    _indicatorText->setPosition(POS_INDICATOR_TXT_X, POS_INDICATOR_TXT_Y);
    _indicatorText->addTextField("loadingText", field);
    _indicatorBackground->addChild(_indicatorText);

    LocManager& texts = LocManager::getInstance();
    texts.addTextObject(_indicatorText.get(), TEXT_ID);
    // Before a language is chosen the text set above stays, until updateText() is called.
    if (!texts.currentLanguage().empty()) updateText();
}

void LoadingAnimation::add(BusySign* sign) {
    _signs.push_back(sign);
    attach(sign->_container.get());
}

void LoadingAnimation::remove(BusySign* sign) {
    // With signs A and B waiting, the end of A changes nothing on screen, as B is on top; the end
    // of B brings the picture back to A.
    const bool isOnTop = !_signs.empty() && _signs.back() == sign;
    std::erase(_signs, sign);
    if (!isOnTop) return;
    _signs.empty() ? takeOff() : attach(_signs.back()->_container.get());
}

void LoadingAnimation::detach() {
    // Without its container a sign's later end() does nothing, so it can't take off a sign that
    // was put up afterwards.
    for (BusySign* sign : std::exchange(_signs, {})) sign->_container = nullptr;
    takeOff();
}

void LoadingAnimation::raise(const Sprite* container) {
    if (_container != container || !container) return;
    _container->addChild(_indicatorBackground);
    _container->addChild(_indicator);
}

void LoadingAnimation::attach(Sprite* container) {
    // Comes first: it removes the frame listener from the old container, and it enables input,
    // which the last line here must disable again.
    takeOff();
    _angle = 0;
    _oldTime = Clock::now();
    _indicator->setRotation(0);
    bind(_indicatorBackground.get(), POS_INDICATOR_BACKGROUND_X, POS_INDICATOR_BACKGROUND_Y);
    bind(_indicator.get(), POS_INDICATOR_X, POS_INDICATOR_Y);
    _container = container;
    sIsShown = true;
    OrvoEventListener::addEventListener(container, Event::ENTER_FRAME, on<&LoadingAnimation::update>(this));
    // The background goes in before the indicator, so that the turning picture lies above its
    // panel.
    container->addChild(_indicatorBackground);
    container->addChild(_indicator);
    engine().setInputEnabled(false);
}

void LoadingAnimation::takeOff() {
    // The local reference keeps the container alive to the end of this method, and the emptied
    // member makes a second call harmless.
    const Ref<Sprite> container = std::exchange(_container, nullptr);
    if (!container) return;
    sIsShown = false;
    OrvoEventListener::removeEventListener(container.get(), Event::ENTER_FRAME,
                                           on<&LoadingAnimation::update>(this));
    container->removeChild(_indicator.get());
    container->removeChild(_indicatorBackground.get());
    if (GombleEngine* root = GombleEngine::getInstance()) root->setInputEnabled(true);
}

void LoadingAnimation::update(Event&) {
    // With a frame every 16 ms this turns at every second one, after 32 ms. A full round is 24
    // turns of 15 degrees, so it takes at least 0.72 seconds.
    if (Clock::now() - _oldTime < FRAME_DELAY) return;
    _oldTime = Clock::now();
    _angle += DEGREES_ROTATION;
    if (_angle >= 360) _angle = 0;

    // Computed at each turn, because setMatrix() replaces the whole placement and the corner may
    // have moved meanwhile.
    const Point corner = GombleEngine::sUIAnchorManager->computePosition(UIAnchorManager::BOTTOM_RIGHT,
                                                                         POS_INDICATOR_X, POS_INDICATOR_Y);
    const Point centre = corner + _centre;
    // Turns about the picture's middle, not its upper left corner: the middle is moved to the
    // origin, the picture rotated there, then carried to its place.
    _indicator->setMatrix(Matrix::translation(-_centre.x, -_centre.y)
                              .then(Matrix::rotation(_angle * DEGREES))
                              .then(Matrix::translation(centre.x, centre.y)));
}

void LoadingAnimation::updateText() {
    _indicatorText->changeText(LocManager::getInstance().getStringByID(TEXT_ID));
}

BusySign::BusySign(Sprite* container) : _container(container) {
    if (container) LoadingAnimation::getInstance().add(this);
}

void BusySign::end() {
    // The exchange lets only the first call through; the answer, the end of the visit and the
    // destructor may all call this for one sign.
    if (std::exchange(_container, nullptr)) LoadingAnimation::getInstance().remove(this);
}
