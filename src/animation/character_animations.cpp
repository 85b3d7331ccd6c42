/*
 * Plays one member's shared animation object and picks its next animation by rule.
 * SwitchCharacterAssets has to come first, as it sets the object and the rules that the other
 * methods use. setAnimationWithConditions then tries the rules, and apply notes which one was
 * taken and which now wait, before setAnimation replaces what is playing.
 */
#include "animation/character_animations.h"

#include "animation/anim_engine.h"
#include "animation/animation_constants.h"
#include "animation/character_assets_manager.h"
#include "platform/numbers.h"
#include "platform/random.h"

#include <algorithm>

using namespace AnimationConstants;

AnimEngineObject* CharacterAnimations::SwitchCharacterAssets(const std::string& member) {
    // Comes before the new object is shown: if the member stays the same, it is the same object,
    // and retiring it later would hide and pause it again.
    retire();
    auto& assets = CharacterAssetsManager::getInstance();
    _object = assets.GetCharacterAnimObj(member);
    _object->setMasterHide(false, false);
    AnimEngine::getInstance().setAnimObjectEvent(_object.get(), EVENT_CONTROL_TYPE_UNPAUSE);
    // Asked for after the object, because that call registers an unknown member and this one only
    // looks it up. The rules are copied.
    _rules = assets.GetCharacterEvaluators(member);
    _lastRule.clear();  // what waited for it goes on waiting
    return _object.get();
}

void CharacterAnimations::retire() {
    if (!_object) return;
    AnimEngine::getInstance().setAnimObjectEvent(_object.get(), EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
    AnimEngine::getInstance().setAnimObjectEvent(_object.get(), EVENT_CONTROL_TYPE_PAUSE);
    _object->setMasterHide(true);
    _object->SetParentEntity(nullptr);
    _object = nullptr;
}

void CharacterAnimations::setAnimation(const std::string& name) {
    // Without this, the earlier animations would go on beside the new one.
    AnimEngine::getInstance().setAnimObjectEvent(_object.get(), EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
    AnimEngine::getInstance().setAnimObjectEvent(_object.get(), name);
    _currentAnimation = name;
}

bool CharacterAnimations::setAnimationWithConditions(FlightState& state) {
    const auto waits = [this](const std::string& rule) {
        return rule == _currentAnimation ||
               std::find(_waitingRules.begin(), _waitingRules.end(), rule) != _waitingRules.end();
    };
    Evaluator_Animations evaluator(state, _currentAnimation, isOffBalance());
    for (const CharacterEvaluatorInfo& rule : _rules) {
        // The waiting test stands first for a reason: evaluating a condition with LAUNCHED marks
        // the launch as rendered, which a skipped rule must not do. A condition holds when it
        // gives exactly 1.
        if (waits(rule.m_animationEvent) || rule.m_booleanCondition.eval(evaluator) != 1) continue;
        const int choices = int(rule.m_groupVariations.size()) + 1;
        // Choice 0 is the rule's own animation. With two variations there are three choices: a
        // draw of 0.5 gives 500, 500 % 3 is 2, and the second variation plays.
        const int choice = roundHalfUp(Random::shared().uniform() * 1000) % choices;
        if (choice == 0) {
            apply(rule.m_animationEvent, &rule);
        } else {
            apply(rule.m_groupVariations[choice - 1]);
        }
        // A contact counts until one animation has answered it; if no rule holds, it stays set for
        // the next call.
        state.hitGomble = false;
        return true;
    }
    return false;
}

// A variation need not have a rule of its own: then nothing waits.
void CharacterAnimations::apply(const std::string& name) {
    const auto rule = std::find_if(
        _rules.begin(), _rules.end(),
        [&](const CharacterEvaluatorInfo& candidate) { return candidate.m_animationEvent == name; });
    apply(name, rule == _rules.end() ? nullptr : &*rule);
}

// For a variation the equivalents come from its own rule and not from the rule that chose it.
void CharacterAnimations::apply(const std::string& name, const CharacterEvaluatorInfo* rule) {
    _lastRule = rule ? name : "";
    _waitingRules = rule ? rule->m_equivalents : std::vector<std::string>();
    setAnimation(name);
}
