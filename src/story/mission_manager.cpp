/*
 * Flattens the catalogue of chapters, acts and levels into one list, answers lookups from it and
 * loads a level's document. loadMission remembers its loader, and one of two handlers ends the
 * load with a ready or a failed event. The remembered loader tells the current request from older
 * ones, so a newer request replaces the one before without an event for it. The shown act is
 * static and also tells the story code which act the bonus gauges belong to.
 */
#include "story/mission_manager.h"

#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "platform/log.h"
#include "platform/numbers.h"
#include "player/data_loader.h"
#include "player/saved_game.h"
#include "server/data_layer.h"
#include "story/level_manager.h"

std::string MissionSettings::name() const {
    return LocManager::getInstance().getStringByID(nameId);
}

MissionManager::MissionManager(const Xml& catalogue) {
    const auto number = [](const Xml& element) { return Numbers::toInteger(element.attribute("NUMBER")); };
    for (const Xml& chapter : catalogue.children("chapter")) {
        for (const Xml& act : chapter.children("act")) {
            for (const Xml& level : act.children("level")) {
                const MissionSettings settings{
                    .chapter = number(chapter),
                    .act = number(act),
                    .level = number(level),
                    .nameId = level.text("name"),
                    .textID = level.text("textID"),
                    .minNumBounces = level.integer("minNumBounces"),
                    .bonusEndTime = level.integer("bonusEndTime"),
                    .maxBonusValue = level.integer("maxBonusValue"),
                    .isEndUserExperience = bool(level.child("isEndUserExperience")),
                    .sendTelemetryFirstTimeCompletion = bool(level.child("sendTelemetryFirstTimeCompletion")),
                };
                _catalogue.push_back({settings, level.text("file")});
            }
        }
    }
}

void MissionManager::showAct(const ActPlace& act) {
    // Set even without an engine or a level manager; the gauges are then left alone.
    sShownAct = act;
    const GombleEngine* engine = GombleEngine::getInstance();
    if (LevelManager* levels = engine ? engine->EngineLevelManager() : nullptr)
        levels->reloadPeppersPerAct(SavedGame::getInstance().getPeppersPerAct(act.chapter, act.act));
}

void MissionManager::loadMission(const MissionSettings& level) {
    const Mission* mission = find(level.chapter, level.act, level.level);
    // The local reference keeps the loader alive during startLoading, even if a handler clears
    // _loader meanwhile.
    const auto loader = make<DataLoader>(ROOT_PATH + (mission ? mission->file : std::string()), "xml", true);
    // Set before startLoading, since a file may be ready within that call and the handlers ignore
    // a target that isn't _loader.
    _loader = loader;
    OrvoEventListener::addEventListener(loader.get(), Event::COMPLETE,
                                        on<&MissionManager::onLevelLoaded>(this));
    OrvoEventListener::addEventListener(loader.get(), Event::ERROR, on<&MissionManager::onLevelFailed>(this));
    loader->startLoading();
}

void MissionManager::onLevelLoaded(Event& event) {
    if (event.target != _loader) return;  // another level was chosen meanwhile
    const Xml document = as<DataLoader>(_loader)->xmlDataObject();
    if (!DataLayer::isLevel(document)) {
        Log::error("level", as<DataLoader>(_loader)->dataPath() + ": there is nothing in it");
        // _loader must still be set here, otherwise onLevelFailed would take the event for an
        // outdated one and raise nothing.
        return onLevelFailed(event);
    }
    DataLayer::getInstance().mMapData = document;
    // Cleared before the dispatch, so that a listener can ask for another level at once without
    // its new loader being wiped afterwards.
    _loader = nullptr;
    dispatchEvent(FileEventLibrary::READY_EVENT);
}

void MissionManager::onLevelFailed(Event& event) {
    if (event.target != _loader) return;
    _loader = nullptr;
    dispatchEvent(FileEventLibrary::LOAD_FAILED_EVENT);
}

MissionManager::ActPlace MissionManager::getNextChapterAndAct(int chapter, int act) {
    // With 3 acts and 4 chapters, {1, 2} gives {1, 3}, {1, 3} gives {2, 1} and {4, 3} gives {-1,
    // -1}.
    if (act < AMOUNT_ACTS_PER_CHAPTER) return {chapter, act + 1};
    if (chapter < MAX_CHAPTERS) return {chapter + 1, 1};
    return {-1, -1};
}

const MissionManager::Mission* MissionManager::find(int chapter, int act, int level) const {
    // The first match wins. The pointer stays good while the manager lives, because the list is
    // filled in the constructor alone.
    for (const Mission& mission : _catalogue) {
        const MissionSettings& settings = mission.settings;
        if (settings.chapter == chapter && settings.act == act && settings.level == level) return &mission;
    }
    return nullptr;
}

const MissionSettings* MissionManager::getMissionSettings(int chapter, int act, int level) const {
    const Mission* mission = find(chapter, act, level);
    return mission ? &mission->settings : nullptr;
}

MissionSettings MissionManager::settingsOf(int chapter, int act, int level) const {
    const MissionSettings* settings = getMissionSettings(chapter, act, level);
    return settings ? *settings : MissionSettings{.chapter = chapter, .act = act, .level = level};
}
