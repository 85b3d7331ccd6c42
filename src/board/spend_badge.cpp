/*
 * Shows a paid amount flying away and tells the waiting function when that is over. fly puts the
 * button on the engine's layer and starts its animation, and follow keeps the text in step with
 * the picture meanwhile. The end goes through land, whether the animation finishes, can't start,
 * is replaced by another flight, or the badge is cleaned up or destroyed.
 */
#include "board/spend_badge.h"

#include "animation/anim_engine.h"
#include "animation/anim_registry.h"
#include "engine/gomble_engine.h"

namespace {

// fly asks this first, because an event that no animation answers to would bring no end to wait
// for.
bool answers(const AnimEngineObject& animation, const std::string& event) {
    const auto type = AnimEngine::getInstance().registry().object(animation.ObjectTypeName());
    return type && std::any_of(type->m_anims.begin(), type->m_anims.end(),
                               [&](const AnimationInfo& info) { return info.m_onEventType == event; });
}

}  // namespace

SpendBadge::~SpendBadge() {
    land();
}

void SpendBadge::fly(int amount, bool up, Point from, Done onDone) {
    land();  // an earlier one that is still on its way
    _onDone = std::move(onDone);
    AnimEngineObject* animation = _button ? _button->getAnimObject() : nullptr;
    const std::string event = up ? "shoot_up" : "shoot_down";
    if (!animation || !animation->getBitmap() || !answers(*animation, event)) return land();

    GombleEngine::getInstance()->addChild(_button);
    _button->SetPos(from.x, from.y);
    if (auto* text = _button->findTextObject("amount")) text->changeText("-" + std::to_string(amount));
    animation->clearOnUpdateCallbacks();
    animation->addOnUpdateCallback(whileAlive(this, [this](AnimEngineObject* shown) { follow(*shown); }));
    AnimEngine& engine = AnimEngine::getInstance();
    engine.setAnimObjectEvent(animation, event, {whileAlive(this, [this] { land(); })});
    engine.setAnimObjectEvent(animation, "wobble");
}

// The text lies on the picture, and comes and goes with it.
void SpendBadge::follow(AnimEngineObject& animation) {
    UIObjectSubType_Text* text = _button->findTextObject("amount");
    Bitmap* picture = animation.getBitmap();
    if (!text || !picture) return;
    text->setAlpha(picture->alpha());
    text->setVisible(!animation.getIsHidden());
    // Index 0 is the lowest place among the children, so the amount stays in front of the picture.
    if (picture->parent() == _button.get()) _button->setChildIndex(picture, 0);
}

void SpendBadge::land() {
    // The function is taken out of the field before it is called. If it starts another flight, the
    // land at the start of that finds the field empty and doesn't call it again.
    const Done onDone = std::exchange(_onDone, {});
    if (_button && _button->getAnimObject()) _button->getAnimObject()->clearOnUpdateCallbacks();
    if (_button && _button->parent()) _button->parent()->removeChild(_button.get());
    if (onDone) onDone();
}

void SpendBadge::cleanUp() {
    land();
    if (_button) _button->cleanUp();
    _button.reset();
}
