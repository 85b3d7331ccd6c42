#pragma once

#include "animation/anim_engine_object.h"
#include "animation/character_evaluator_info.h"
#include "animation/evaluator_animations.h"

// Chooses and plays what a character does, by the rules of the member of the family
// that it is now.
class CharacterAnimations final {
public:
    // The member's object, shown in place of the last one's. It is shared by all who
    // play this member; its new owner draws it, then plays "default".
    AnimEngineObject* SwitchCharacterAssets(const std::string& member);
    // Stops, hides and detaches the object.
    void retire();

    void setAnimation(const std::string& name);
    // Plays the first rule that holds, in the order of the file. False when none does.
    bool setAnimationWithConditions(FlightState& state);

    const std::string& getCurrentAnimationState() const { return _currentAnimation; }
    bool isOffBalance() const { return _lastRule == "platform_balance"; }

private:
    void apply(const std::string& ruleName);
    void apply(const std::string& name, const CharacterEvaluatorInfo* rule);

    Ref<AnimEngineObject> _object;
    std::vector<CharacterEvaluatorInfo> _rules;
    std::string _currentAnimation;
    std::string _lastRule;                   // the rule that applied last
    std::vector<std::string> _waitingRules;  // its equivalents
};
