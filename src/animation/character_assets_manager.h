#pragma once

#include "animation/anim_engine_object.h"
#include "animation/character_evaluator_info.h"

#include <string>
#include <vector>

// What each member of the family is drawn with: one animation object, shared by
// all levels, and the rules that choose its animation.
class CharacterAssetsManager final : public Object {
public:
    static CharacterAssetsManager& getInstance();

    // The files load once all five members are registered.
    void RegisterCharacter(const std::string& name, bool loadAssetsImmediately = false);
    void UnregisterCharacters();
    void LoadRegisteredCharacterAssets(const std::string& name = {});  // all of them without a name

    // A member whose files didn't load gets the mark "object_not_found".
    AnimEngineObject* GetCharacterAnimObj(const std::string& name);
    const std::vector<CharacterEvaluatorInfo>& GetCharacterEvaluators(const std::string& name) const;
};
