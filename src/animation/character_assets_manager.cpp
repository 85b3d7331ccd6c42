/*
 * Keeps one entry per registered member and fills it from two independent loads, one for the
 * animation object and one for the rules. The callbacks look the member up by name instead of
 * keeping a pointer, because the list may have grown or been cleared before the files arrive.
 * GetCharacterAnimObj doesn't wait for the files: it registers whatever is still lacking and
 * returns the object at once.
 */
#include "animation/character_assets_manager.h"

#include "animation/anim_engine.h"
#include "animation/animation_constants.h"
#include "assets/generic_xml_loader.h"

CharacterAssetsManager& CharacterAssetsManager::getInstance() {
    // Allocated and not destroyed, so the callbacks that hold this pointer can't outlive it.
    static auto& instance = *new CharacterAssetsManager;
    return instance;
}

void CharacterAssetsManager::RegisterCharacter(const std::string& name) {
    // The entry must exist before the loads start, as their callbacks do nothing for a name they
    // can't find.
    _characters.push_back({name, nullptr, {}});
    loadObject(name);
    loadEvaluators(name);
}

void CharacterAssetsManager::loadObject(const std::string& name) {
    // The order matters: the objects in the second file refer to descriptions in the first.
    const std::vector<std::string> files = {
        "data/animations/anim_character_asset_descriptions__" + name + ".xml",
        "data/animations/anim_object_info__character_" + name + ".xml"};
    AnimEngine::getInstance().loadFiles(files, [this, name] {
        CharacterContainer* character = find(name);
        // The member may be gone by now, or GetCharacterAnimObj may have registered the object in
        // the meantime.
        if (character && !character->animObject) registerObject(*character);
    });
}

void CharacterAssetsManager::loadEvaluators(const std::string& name) {
    const GenericXMLLoader::Callback read = [this, name](GenericXMLLoader& file) {
        CharacterContainer* character = find(name);
        if (!character) return;
        // Keeps the rules from doubling when the member's file is read again.
        character->evaluators.clear();
        for (const Xml& element : file.xmlData().children("Character")) {
            for (const Xml& rule : element.children("animation")) character->evaluators.emplace_back(rule);
        }
    };
    make<GenericXMLLoader>("data/character/evaluators__" + name + ".xml", std::vector{read})->startLoading();
}

// It waits, still, until somebody plays the member.
void CharacterAssetsManager::registerObject(CharacterContainer& character) {
    character.animObject = AnimEngine::getInstance().registerAnimEngineObject(character.name + "_animObj");
    AnimEngine::getInstance().setAnimObjectEvent(character.animObject.get(),
                                                 AnimationConstants::EVENT_CONTROL_TYPE_PAUSE);
    character.animObject->startAssetsLoad();
}

void CharacterAssetsManager::UnregisterCharacters() {
    // Loads still under way find no entry afterwards and leave nothing behind here.
    for (const CharacterContainer& character : _characters) {
        AnimEngine::getInstance().unregisterAnimEngineObject(character.animObject.get());
    }
    _characters.clear();
}

AnimEngineObject* CharacterAssetsManager::GetCharacterAnimObj(const std::string& name) {
    if (!find(name)) RegisterCharacter(name);
    // Can't be null, as RegisterCharacter adds the entry before it loads anything.
    CharacterContainer& character = *find(name);
    if (!character.animObject) registerObject(character);
    return character.animObject.get();
}

// An unknown member gets an empty list and isn't registered. The reference points into the list of
// members, so it lasts until one is registered or all are cleared; copy the rules to keep them.
const std::vector<CharacterEvaluatorInfo>& CharacterAssetsManager::GetCharacterEvaluators(
    const std::string& name) {
    static const std::vector<CharacterEvaluatorInfo> NONE;
    const CharacterContainer* character = find(name);
    return character ? character->evaluators : NONE;
}

CharacterAssetsManager::CharacterContainer* CharacterAssetsManager::find(const std::string& name) {
    for (CharacterContainer& character : _characters) {
        if (character.name == name) return &character;
    }
    return nullptr;
}
