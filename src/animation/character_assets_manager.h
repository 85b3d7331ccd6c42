#pragma once

#include "animation/anim_engine_object.h"
#include "animation/character_evaluator_info.h"

// What each member of the family is drawn with: one animation object, shared by
// all levels, and the rules that choose its animation.
class CharacterAssetsManager final : public Object {
public:
    static CharacterAssetsManager& getInstance();

    // Starts loading the member's files and pictures.
    void RegisterCharacter(const std::string& name);
    void UnregisterCharacters();

    // Never null: a member whose files aren't there is the mark "object_not_found".
    AnimEngineObject* GetCharacterAnimObj(const std::string& name);
    const std::vector<CharacterEvaluatorInfo>& GetCharacterEvaluators(const std::string& name);

private:
    struct CharacterContainer {
        std::string name;
        Ref<AnimEngineObject> animObject;
        std::vector<CharacterEvaluatorInfo> evaluators;
    };

    CharacterAssetsManager() = default;
    CharacterContainer* find(const std::string& name);
    void loadObject(const std::string& name);
    void loadEvaluators(const std::string& name);
    void registerObject(CharacterContainer& character);

    std::vector<CharacterContainer> _characters;
};
