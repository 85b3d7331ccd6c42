/*
 * Checks the names in the data files against what they must lead to. The constructor reads the
 * files; run() first gathers the known texts, sounds and animations, then sends each element that
 * a table row selects to that row's method, which adds a fault when the name leads nowhere.
 * Pictures are gathered during this same pass, so elements that merely show one wait in a list
 * until the pass is over. The faults of all stages end up in one list, in the order in which they
 * were found.
 */
#include "workshop/data_check.h"

#include "animation/character_evaluator_info.h"
#include "animation/evaluator_animations.h"
#include "assets/asset_manager.h"
#include "assets/xml_data_helper.h"
#include "engine/action_target.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "level/entity_factory.h"
#include "level/entity_library.h"
#include "level/stored_objects.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "sound/sound_asset_loader.h"
#include "sound/sound_entity_library.h"
#include "ui/text_objects.h"
#include "workshop/picture_paths.h"
#include "workshop/story_data.h"

#include <filesystem>
#include <fnmatch.h>

// An element goes through each row that selects it: an Entity of a chapter file with a type and an
// assetPath is checked as a picture, as a type of object and for its size. Of the picture rows,
// the first takes elements with a path of their own, the next two those with just a name, which
// may borrow a picture. A BIGFILE is left out there because its path lacks the extension, which
// archive() adds.
const DataCheck::Rule DataCheck::RULES[] = {
    {"*", "//textID", &DataCheck::text},
    {"data/notification.xml", "//title | //bodyText | //actionLabel", &DataCheck::text},
    {"data/mission.xml", "//level/name", &DataCheck::text},
    {"*", "//sound[not(*)]", &DataCheck::sound},
    {"*", "//animObject", &DataCheck::animation},
    {"*", "//trigger_fx", &DataCheck::effect},
    {"*", "//trigger_particle_fx/name", &DataCheck::particles},

    {"*", "//*[assetPath][not(self::BIGFILE or self::Leaderboard)]", &DataCheck::picture},
    {"*",
     "//*[self::Background or self::Image or self::image or self::Button or self::button or "
     "self::subasset[not(@TYPE = 'text')]][name][not(assetPath or animObject)]",
     &DataCheck::picture},
    {"data/chapters/*", "//Entity[name][not(assetPath or animObject)]", &DataCheck::picture},
    {"*", "//BIGFILE[assetPath]", &DataCheck::archive},

    {"*", "//*[buttonFunction]", &DataCheck::action},
    {"data/chapters/*", "//Entity/type", &DataCheck::objectType},
    {"data/map/*", "//Entity | //Sprite", &DataCheck::levelObject},
    {"data/chapters/*", "//subObject", &DataCheck::partOfObject},
    {"data/character/*", "//Character/animation", &DataCheck::characterRule},

    {"*", "//TextField | //text[*] | //subasset[@TYPE = 'text']", &DataCheck::size},
    {"data/chapters/*", "//Entity", &DataCheck::size},
    {"*", "//*[animObject][not(self::Entity or self::Background)]", &DataCheck::animatedSize},
};

DataCheck::DataCheck(const std::vector<std::string>& paths) {
    // Spots point at the elements of this vector, and the borrowers keep such spots until the end
    // of run(). Adding files later could move the vector's contents and leave those pointers
    // dangling.
    for (const std::string& path : paths) _files.push_back(DataFile::read(path));
}

std::vector<std::string> DataCheck::run() {
    for (const DataFile& file : _files) {
        if (!file.root) _faults.add(file.path + ": " + file.error);
    }
    for (const std::string& language : LocManager::getInstance().languageList()) {
        _texts.emplace(language, Files::readNow("localization/" + language + ".txt").bytes);
    }
    // Sounds and animations must be known before the table is gone through, or their names would
    // all be reported.
    readSounds();
    _animations.read(_files, _faults);

    // action() asks the engine for its managers. A running engine is used as it is; otherwise one
    // is made, and this reference holds it until run() returns.
    const Ref<GombleEngine> engine =
        GombleEngine::getInstance() ? Ref(GombleEngine::getInstance()) : make<GombleEngine>();
    for (const DataFile& file : _files) {
        for (const Rule& rule : RULES) {
            if (fnmatch(rule.files, file.path.c_str(), 0) != 0) continue;
            for (const Xml& element : file.root.select(rule.elements)) (this->*rule.check)({&file, element});
        }
    }
    StoryData(_files, _faults).check();
    // Only now are all pictures known: the element that loads one may stand in a later file than
    // the one that shows it.
    for (const Spot& spot : _borrowers) {
        const std::string name = spot.element.text("name");
        if (!_pictures.contains(name) && !AssetManager::getInstance().isBuiltIn(name)) {
            _faults.add(spot, "nothing loads a picture called " + name);
        }
    }
    return _faults.lines();
}

// Turns the loop by hand until the list is loaded or reports an error, so the names are there on
// return. The silent sound counts as known without an entry in the list.
void DataCheck::readSounds() {
    const auto list = make<SoundAssetLoader>("data/sounds.xml");
    list->startLoading();
    while (!list->isLoaded() && list->error().empty()) Loop::turn();
    if (!list->error().empty()) _faults.add(list->error());
    _sounds.insert(SoundEntityLibrary::SILENT);
    for (const SoundAssetInfo& sound : list->assetsArray()) {
        _sounds.insert(sound.name);
        if (!Files::exists(sound.path))
            _faults.add(list->path() + ": " + sound.name + ": no file " + sound.path);
    }
}

// Gives one fault for all languages that lack the text: if it is missing from de and fr, the line
// ends in "in de fr".
void DataCheck::text(const Spot& spot) {
    const std::string id = spot.element.text();
    if (!namesText(id)) return;
    std::string languages;
    for (const auto& [language, texts] : _texts) {
        if (!texts.find(id)) languages += " " + language;
    }
    if (!languages.empty()) _faults.add(spot, "no text " + id + " in" + languages);
}

void DataCheck::sound(const Spot& spot) {
    const std::string name = spot.element.text();
    // An empty name passes here and in effect(), whereas animation() and particles() look it up
    // like any other.
    if (!name.empty() && !_sounds.contains(name)) _faults.add(spot, "no sound " + name);
}

void DataCheck::animation(const Spot& spot) {
    const std::string name = spot.element.text();
    if (!_animations.hasObject(name)) _faults.add(spot, "no animated object " + name);
}

void DataCheck::effect(const Spot& spot) {
    const std::string name = spot.element.text();
    if (!name.empty() && !_animations.hasEffect(name)) _faults.add(spot, "no effect " + name);
}

void DataCheck::particles(const Spot& spot) {
    const std::string name = spot.element.text();
    if (!_animations.hasParticles(name)) _faults.add(spot, "no particle effect " + name);
}

void DataCheck::objectType(const Spot& spot) {
    using namespace EntityLibrary;
    // These types pass even if the factory doesn't know them.
    static const std::set<std::string> drawnOnly = {BACKGROUND, MENU, BAR, EYE_TRACKER};
    const std::string type = spot.element.text();
    if (!EntityFactory::knows(type) && !drawnOnly.contains(type))
        _faults.add(spot, "no type of object " + type);
}

// All pictures are found by their names, so one name stands for one file.
void DataCheck::picture(const Spot& spot) {
    const std::string name = spot.element.text("name"), path = picturePath(spot);
    // Without a path the element can only show what another one loads, which can't be judged
    // before the whole pass is done.
    if (path.empty()) return _borrowers.push_back(spot);
    if (!Files::exists(path)) _faults.add(spot, "no picture " + path);
    // The first path seen for a name stays. If star is a.png first and b.png later, the later spot
    // is reported together with the place of the first; a third star with a.png passes. A path
    // without a file is entered too, so those who borrow the name aren't reported on top.
    const auto [known, isNew] = _pictures.try_emplace(name, path, spot.place());
    if (known->second.path != path) {
        _faults.add(
            spot, name + " is called " + path + ", and " + known->second.path + " at " + known->second.place);
    }
}

void DataCheck::archive(const Spot& spot) {
    // An assetPath of data/x without an ext element gives data/x.big.
    const std::string path = spot.element.text("assetPath") + spot.element.text("ext", ".big");
    if (!Files::exists(path)) _faults.add(spot, "no archive " + path);
}

// A manager that isn't there at the moment can't be asked.
void DataCheck::action(const Spot& spot) {
    const std::string function = spot.element.text("buttonFunction"), screen = spot.element.text("screen");
    // The buttons of a popup call its manager, whatever they name.
    const bool isInPopup = spot.file->path.starts_with("data/popups/");
    const std::string manager = isInPopup ? "EnginePopupManager" : spot.element.text("manager");
    if (function.empty() || manager.empty() || spot.element.isTrue("noFunction")) return;
    // Only a manager name that the engine knows is passed over here. An unknown one goes on, and
    // is reported unless an action target is found for it.
    if (engine().isManagerName(manager) && !engine().managerByName(manager)) return;
    const ActionTarget* target = findActionTarget(manager, isInPopup ? "" : screen);
    if (target && target->hasAction(function)) return;
    _faults.add(spot, "no action " + manager + " " + (screen.empty() ? "" : screen + " ") + function);
}

void DataCheck::levelObject(const Spot& spot) {
    const std::string category = spot.element.attribute("CATEGORY");
    // The level names its chapter, and the object has to be defined in that chapter's own file.
    // The definition also gives the type, which together with the category decides whether a level
    // can store the object.
    const Xml found = definition(spot.element.integer("chapter"), category);
    if (!found || !StoredObjects::isStored(found.text("type"), category)) {
        _faults.add(spot, "a level of chapter " + spot.element.text("chapter") + " can't hold " + category);
    }
}

void DataCheck::partOfObject(const Spot& spot) {
    const std::string category = spot.element.attribute("CATEGORY");
    // Looks only at the Entity elements directly below the root of the same file.
    if (!XMLDataHelper::getDataFromListWithPropertyXML(spot.file->root.children("Entity"), "CATEGORY",
                                                       category)) {
        _faults.add(spot, "this chapter has no object " + category);
    }
}

// Empty when no file that was read belongs to the chapter, or when its file has no Entity of that
// category. The search ends at the chapter's file either way.
Xml DataCheck::definition(int chapter, const std::string& category) const {
    for (const DataFile& file : _files) {
        if (file.path != _chapters->getChapterData(chapter)->dataPath()) continue;
        return XMLDataHelper::getDataFromListWithPropertyXML(file.root.children("Entity"), "CATEGORY",
                                                             category);
    }
    return {};
}

void DataCheck::characterRule(const Spot& spot) {
    // Stands in for the game's evaluator: evaluating the condition makes it ask for names, and
    // those that the game's evaluator doesn't know are gathered. The 0 it answers is of no
    // account, as the result is dropped.
    struct Words final : Evaluator {
        double evalName(const std::string& name) override {
            if (!Evaluator_Animations::knows(name)) unknown += " " + name;
            return 0;
        }
        std::string unknown;
    } words;
    const CharacterEvaluatorInfo rule(spot.element);
    if (!rule.m_booleanCondition.isValid())
        _faults.add(spot, "no condition: " + spot.element.text("condition"));
    rule.m_booleanCondition.eval(words);
    if (!words.unknown.empty()) _faults.add(spot, "conditions know no" + words.unknown);

    const std::string file = std::filesystem::path(spot.file->path).stem();  // evaluators__dad
    // The object's name comes from the file's: evaluators__dad has its last underscore before dad,
    // which gives dad_animObj. Without an underscore rfind() gives npos, and npos + 1 is 0, so the
    // whole stem is used.
    const std::string object = file.substr(file.rfind('_') + 1) + "_animObj";
    std::vector<std::string> events = rule.m_groupVariations;
    // The rule's own event must have an animation just like its variations.
    events.push_back(rule.m_animationEvent);
    for (const std::string& event : events) {
        if (!_animations.answers(object, event)) _faults.add(spot, object + " has no animation for " + event);
    }
}

void DataCheck::size(const Spot& spot) {
    expectSizes(spot, {"width", "height"});
}

void DataCheck::animatedSize(const Spot& spot) {
    expectSizes(spot, {"w", "h"});
}

void DataCheck::expectSizes(const Spot& spot, std::initializer_list<const char*> keys) {
    for (const char* key : keys) {
        // Written as "not above 0" so that NaN counts as a missing size too; a test for "0 or
        // less" would let it through.
        if (!(spot.element.number(key) > 0)) _faults.add(spot, spot.element.name() + " has no " + key);
    }
}
