/*
 * Leads a press from click to action: onClick() checks it, plays the sound and starts the
 * feedback, and onShrinkComplete() then runs the action if the button is still there. Engine input
 * goes off when the feedback starts, and endPress() settles it again, also from cleanUp() and the
 * destructor, so that a button which goes away in mid-press doesn't block the engine. The tooltip
 * and the touch areas are owned here and follow the button's visibility.
 */
#include "ui/ui_button.h"

#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "engine/visit.h"
#include "platform/log.h"
#include "platform/numbers.h"
#include "platform/pointer.h"
#include "popups/popup_manager.h"
#include "sound/sound_manager.h"
#include "ui/loading_animation.h"
#include "ui/tool_tip.h"
#include "ui/touch_area.h"

// The locked sound falls back to the click sound, so _onClickSound has to stay declared before
// _lockedSound: members are initialised in the order of their declaration.
UIButton::UIButton(const Xml& node, bool mouseChildren)
    : UIObject(node, true, mouseChildren),
      mContext(node.text("context")),
      _actionFunction(node.text("buttonFunction")),
      _actionManager(node.text("manager")),
      _actionScreen(node.text("screen")),
      _noAction(node.isTrue("noFunction")),
      _actionArgs(1),
      _onClickSound(node.text("sound", SoundEntityLibrary::UI_CLICK)),
      _lockedSound(node.text("lockedSound", _onClickSound)),
      _assetPath(node.text("assetPath") + ".png"),
      _animate(node.notFalse("animateButton")),
      _isSocial(node.isTrue("isSocial")) {
    // The list starts with one place for the button itself, so the numbers 7 and 9 land at 1 and
    // 2, and action() gives 7.
    for (const Xml& number : node.children("action"))
        _actionArgs.emplace_back(Numbers::toInteger(number.text()));

    if (mouseEnabled()) {
        if (const Xml tip = node.child("tooltip")) {
            _toolTip = make<ToolTip>(tip);
            addChild(_toolTip);
        }
        // Only the click listeners are added here; those of the tooltip come with
        // enableInteractions() or after an action.
        enableClick(node.notFalse("active"));
    }
    for (const Xml& area : node.children("touchArea")) {
        _touchAreas.push_back(make<TouchArea>(this));
        _touchAreas.back()->setupFromXML(area);
        _touchAreas.back()->setVisible(visible());
    }
    if (_touchAreas.empty()) return;
    OrvoEventListener::addEventListener(this, Event::ADDED_TO_STAGE, on<&UIButton::handleAdded>(this));
    OrvoEventListener::addEventListener(this, Event::REMOVED_FROM_STAGE, on<&UIButton::handleRemoved>(this));
}

UIButton::~UIButton() {
    endPress();
}

// A second click during the feedback ends at the first test, because the input is off by then.
void UIButton::onClick(Event&) {
    if (!engine().inputEnabled() || !mouseEnabled()) return;
    // Hides the bubble before the feedback starts; doUIButtonAction() puts the listeners back.
    removeTooltipListeners();
    if (isDragged || isBehindPopup()) return;
    playOnClickSound();
    animateUIButtonFeedback();
}

void UIButton::playOnClickSound() {
    SoundManager::getInstance().playSoundById(_soundsLocked ? _lockedSound : _onClickSound);
}

void UIButton::animateUIButtonFeedback() {
    engine().setInputEnabled(false);
    if (_isButtonPressed) return;
    _isButtonPressed = true;
    // A weak reference to the visit in which the press began. It empties when that visit ends, and
    // isStillThere() then stops the action.
    _pressedOn = &Visit::current();
    // Without animation the action runs at once, still inside the click.
    if (!_animate) return onShrinkComplete();
    _feedback.jump([this] { onShrinkComplete(); });
}

void UIButton::onShrinkComplete() {
    // The action may release the last other reference to this button, so this one keeps it until
    // the method returns.
    const Ref<UIButton> alive = this;
    endPress();  // before the action, which may switch input off again
    if (isStillThere()) doUIButtonAction();
}

// A popup, another screen or a sign-in may have come since the press.
bool UIButton::isStillThere() {
    return _pressedOn && stage() && !isBehindPopup();
}

void UIButton::doUIButtonAction() {
    addTooltipListeners();
    // A manager alone isn't enough: without a screen or a function name the press ends after its
    // sound and feedback.
    if (_noAction || _actionManager.empty() || (_actionScreen.empty() && _actionFunction.empty())) return;
    callActionOf(findActionTarget(_actionManager, _actionScreen));
}

void UIButton::callActionOf(ActionTarget* target) {
    // A copy, so the button isn't stored in its own list, and the action may change actionArgs()
    // while it runs.
    ActionArgs args = _actionArgs;
    args.resize(std::max<size_t>(args.size(), 1));  // an owner may have emptied them
    args[0] = this;
    if (target && target->callAction(_actionFunction, args)) return;
    Log::warn("UIButton", name() + " names an action that isn't there: manager \"" + _actionManager +
                              "\", screen \"" + _actionScreen + "\", buttonFunction \"" + _actionFunction +
                              "\"");
}

// Also when the button doesn't outlive its press. A busy sign that came meanwhile keeps the input off.
void UIButton::endPress() {
    // Makes a second call do nothing. Otherwise the destructor, coming after a finished press,
    // could switch on input that something else has switched off.
    if (!_isButtonPressed) return;
    _isButtonPressed = false;
    _feedback.stop();
    if (GombleEngine* engine = GombleEngine::getInstance())
        engine->setInputEnabled(!LoadingAnimation::isShown());
}

void UIButton::hold() {
    // Much the same conditions as in onClick(), so a press that would be ignored doesn't look as
    // if it were taken. Touch areas come here too.
    const bool reacts = _animate && !_isButtonPressed && engine().inputEnabled() && mouseEnabled() &&
                        !isDragged && !isBehindPopup();
    if (reacts) _feedback.hold();
}

bool UIButton::hits(Point point) {
    return UIObject::hits(point) || _feedback.isOnHeldPlace(point);
}

void UIButton::enableInteractions(bool enable) {
    enableClick(enable);
    if (!_toolTip) return;
    // Listeners and bubble go first even when enabling, so calling this twice with true doesn't
    // add them twice.
    removeTooltipListeners();
    removeChild(_toolTip.get());
    if (!enable) return;
    addTooltipListeners();
    addChild(_toolTip);
}

void UIButton::enableClick(bool enable) {
    const std::pair<const char*, EventListener> listeners[] = {
        {PointerEvent::DOWN, on<&UIButton::press>(this)},
        {PointerEvent::UP, on<&UIButton::letGo>(this)},
        {PointerEvent::OUT, on<&UIButton::slideOff>(this)},
        {PointerEvent::CLICK, on<&UIButton::onClick>(this)},
    };
    for (const auto& [type, listener] : listeners)
        OrvoEventListener::listen(enable, this, type, listener, GombleEngine::PRIORITY_PRESS_UI);
    // The listeners for UP and OUT are gone now, so nothing else would end a held look.
    if (!enable) _feedback.letGo();
}

void UIButton::press(Event& event) {
    hold();
    onMouseDown(event);
}

void UIButton::letGo(Event& event) {
    _feedback.letGo();
    onMouseUp(event);
}

// Unlike letGo() it doesn't call onMouseUp(), since the pointer has left without being released.
void UIButton::slideOff(Event&) {
    _feedback.letGo();
}

void UIButton::setVisible(bool visible) {
    // Showing the button also switches its clicks on, even if "active" in the node kept them off
    // at construction.
    enableInteractions(visible);
    for (const auto& area : _touchAreas) area->setVisible(visible);
    UIObject::setVisible(visible);
}

bool UIButton::isBehindPopup() const {
    const PopupManager* popups = engine().EnginePopupManager();
    const auto holds = [this](const Ref<Popup>& popup) { return popup && popup->contains(this); };
    // Either popup may hold the button, so one in the current popup still reacts while a child
    // popup is up.
    return popups && popups->isPopupShown() && !holds(popups->mCurrentPopup) &&
           !holds(popups->mCurrentChildPopup);
}

void UIButton::showSocialState(bool isConnected) {
    if (!isButtonSocial()) return;
    setAlpha(isConnected ? 1 : DISABLE_BUTTON_ALPHA_VALUE);
    // onClick() and hold() both ask mouseEnabled(), so the listeners can stay in place.
    setMouseEnabled(isConnected);
}

void UIButton::addTooltipListeners() {
    if (!_toolTip) return;
    setMouseChildren(true);  // the bubble hears the pointer too
    OrvoEventListener::addEventListener(this, PointerEvent::OVER, on<&UIButton::showTooltip>(this));
    OrvoEventListener::addEventListener(this, PointerEvent::OUT, on<&UIButton::hideTooltip>(this));
    OrvoEventListener::addEventListener(_toolTip.get(), PointerEvent::OVER, on<&UIButton::hideTooltip>(this));
}

void UIButton::removeTooltipListeners() {
    if (!_toolTip) return;
    OrvoEventListener::removeEventListener(this, PointerEvent::OVER, on<&UIButton::showTooltip>(this));
    OrvoEventListener::removeEventListener(this, PointerEvent::OUT, on<&UIButton::hideTooltip>(this));
    OrvoEventListener::removeEventListener(_toolTip.get(), PointerEvent::OVER,
                                           on<&UIButton::hideTooltip>(this));
    _toolTip->hide();
}

void UIButton::clearTooltip() {
    // The listeners have to go before the reset, because showTooltip() and hideTooltip() use
    // _toolTip without testing it.
    removeTooltipListeners();
    removeChild(_toolTip.get());
    _toolTip.reset();
}

void UIButton::showTooltip(Event&) {
    if (engine().inputEnabled()) _toolTip->show();
}

void UIButton::hideTooltip(Event&) {
    _toolTip->hide();
}

int UIButton::action() const {
    // A node without numbers gives 0, just like one whose first number is 0.
    return _actionArgs.size() > 1 ? _actionArgs[1].integer() : 0;
}

// The areas that follow by themselves come and go with the button.
void UIButton::handleAdded(Event&) {
    auto* container = as<UIObjectSubType_Common>(parent());
    for (const auto& area : _touchAreas) {
        // Keeps an area from being added again to a parent that already holds it. A parent of
        // another type can't be asked, so the area is simply added.
        const bool isThere = container && container->holds(area.get());
        if (area->autoManageParenting() && !isThere) parent()->addChild(area);
    }
}

void UIButton::handleRemoved(Event&) {
    for (const auto& area : _touchAreas) {
        if (area->autoManageParenting() && area->parent()) area->parent()->removeChild(area.get());
    }
}

std::vector<Ref<UIObjectSubType_Common>> UIButton::companions() const {
    std::vector<Ref<UIObjectSubType_Common>> areas;
    for (const auto& area : _touchAreas) {
        // Reports just the areas that handleAdded() leaves alone, so no area is added in both
        // ways.
        if (!area->autoManageParenting()) areas.push_back(area);
    }
    return areas;
}

void UIButton::cleanUp() {
    // Gives the input back first. The areas are then taken out of their parents whichever way they
    // got there, and their own cleanUp() cuts the link to this button.
    endPress();
    enableInteractions(false);
    clearTooltip();
    for (const auto& area : _touchAreas) {
        if (area->parent()) area->parent()->removeChild(area.get());
        area->cleanUp();
    }
    _touchAreas.clear();
    UIObject::cleanUp();
}
