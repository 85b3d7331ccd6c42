/*
 * Keeps the animated objects, passes events and time to them, and loads the data that describes
 * them. Objects are made from types in the registry, which the three loading stages fill, and live
 * in _objects until the deletion list is worked off at the start of an update. Arriving files lead
 * to deferred checks; once nothing is missing, first steps are shown and listeners are told.
 * Events and callbacks can add objects in the middle of a walk, so the loops that trigger them go
 * by index and hold a reference to the current object.
 */
#include "animation/anim_engine.h"

#include "animation/anim_engine_fx_object_internal.h"
#include "animation/anim_file_queue.h"
#include "animation/anim_registry.h"
#include "engine/deferred_process.h"
#include "platform/clock.h"
#include "platform/log.h"

#include <algorithm>

AnimEngine& AnimEngine::getInstance() {
    // Created on first use and never destroyed, so it outlasts other static objects at exit.
    static auto& instance = *new AnimEngine;
    return instance;
}

AnimEngine::AnimEngine()
    : _registry(std::make_unique<AnimRegistry>()),
      _files(make<AnimFileQueue>([this](const Xml& root) { _registry->read(root); })),
      _lastUpdate(Clock::now()) {}

AnimEngine::~AnimEngine() = default;

Ref<AnimEngineObject> AnimEngine::registerAnimEngineObject(const std::string& name,
                                                           bool switchToDefaultAnimOnLoad) {
    // An unknown name falls back to the data's own placeholder type, and if that is missing too,
    // to an empty type made here. The caller therefore gets an object in any case.
    Ref<AnimObjectInfo> type = _registry->object(name);
    if (!type) {
        Log::warn("animations", "no object type is called " + name);
        type = _registry->object("object_not_found");
    }
    if (!type) type = make<AnimObjectInfo>("object_not_found", nullptr, std::vector<AnimationInfo>());
    const auto object = make<AnimEngineObjectInternal>(type);
    object->m_switchToDefaultAnimOnLoad = switchToDefaultAnimOnLoad;
    _objects.push_back(object);
    // Lets initializeFirstStep() run at the next complete check.
    _hasNewObjects = true;
    return object;
}

void AnimEngine::unregisterAnimEngineObject(AnimEngineObject* handle) {
    const Ref<AnimEngineObjectInternal> object = as<AnimEngineObjectInternal>(handle);
    if (!object) return;
    // Done before the check below, so that queued events are dropped for an object that is no
    // longer live, too.
    std::erase_if(_queuedAnimations, [&](const QueuedAnimation& queued) { return queued.object == handle; });
    if (!isLive(object.get())) return object->cleanUp();  // the data has been loaded anew since
    // A live object is only unhooked and noted here. It stays in _objects until
    // forceProcessDeletionList(), so a walk over that list isn't disturbed when an event
    // unregisters something. Unregistering twice notes it once.
    object->UnhookParents();
    if (std::find(_deletionList.begin(), _deletionList.end(), object) == _deletionList.end()) {
        _deletionList.push_back(object);
    }
}

void AnimEngine::unregisterAllFXObjects() {
    // Goes over a copy, so changes to _objects can't upset the walk.
    for (const auto& object : std::vector(_objects)) {
        if (as<AnimEngineFXObjectInternal>(object)) unregisterAnimEngineObject(object.get());
    }
}

void AnimEngine::forceProcessDeletionList() {
    while (!_deletionList.empty()) {
        const auto object = _deletionList.front();
        // Taken off the list before it is cleaned up. If the clean-up unregisters further objects,
        // they are appended and the loop gets to them as well.
        _deletionList.erase(_deletionList.begin());
        object->cleanUp();
        std::erase(_objects, object);
    }
}

bool AnimEngine::isLive(const AnimEngineObjectInternal* object) const {
    return std::find(_objects.begin(), _objects.end(), object) != _objects.end();
}

void AnimEngine::setAnimObjectEvent(AnimEngineObject* object, const std::string& event,
                                    const Callbacks& callbacks) {
    if (auto* internal = as<AnimEngineObjectInternal>(object)) internal->handleEvent(event, callbacks);
}

void AnimEngine::sendEventToAllAnimObjects(const std::string& event) {
    // The size is read anew each time, so an effect that the event sets off is in the list by the
    // end and gets the event, too.
    for (size_t i = 0; i < _objects.size(); ++i) Ref(_objects[i])->handleEvent(event);
}

void AnimEngine::addQueuedAnimation(AnimEngineObject* object, const std::string& event) {
    if (object) _queuedAnimations.push_back({object, event});
}

void AnimEngine::playQueuedAnimations() {
    while (!_queuedAnimations.empty()) {
        // Taken out before it is played, as its event may queue more. Those are played in this
        // same run.
        const QueuedAnimation queued = std::move(_queuedAnimations.front());
        _queuedAnimations.pop_front();
        setAnimObjectEvent(queued.object.get(), queued.event);
    }
}

void AnimEngine::triggerFX(const std::string& name, AnimTarget* origin, AnimEngineObject* trigger) {
    if (!origin) return;
    for (const auto& effect : _registry->effects(name)) {
        const bool atCharacter = effect->m_fxType == AnimFXObjectInfo::CHARACTER;
        // An effect of this kind is placed at the origin's character and is skipped when there is
        // none; the others go to the origin itself.
        AnimTarget* from = atCharacter ? origin->characterEntity() : origin;
        if (!from) continue;
        const auto object =
            make<AnimEngineFXObjectInternal>(effect, *from, as<AnimEngineObjectInternal>(trigger));
        // Started before it joins _objects, so a broadcast from its own first step doesn't reach
        // it.
        object->switchToDefaultAnim();
        from->addEffect(object.get(), effect->m_width, effect->m_height);
        _objects.push_back(object);
    }
}

void AnimEngine::update(double milliseconds) {
    // First, so that unregistered objects don't get another update.
    forceProcessDeletionList();
    const double now = Clock::now();
    // A negative time means to measure it: with the last update at 1000 and now at 1016, 16
    // milliseconds are passed on. The clock is noted even when the caller gives the time, so the
    // next measured span starts here.
    if (milliseconds < 0) milliseconds = now - _lastUpdate;
    _lastUpdate = now;
    for (size_t i = 0; i < _objects.size(); ++i) {
        const Ref<AnimEngineObjectInternal> object = _objects[i];
        // Sub-objects are in the list as well, but get no time from here.
        if (!object->isSubObject()) object->update(milliseconds);
    }
}

// Starts over with an empty registry and no objects. Handles still held elsewhere are no longer
// live after this, and unregisterAnimEngineObject() cleans them up directly.
void AnimEngine::LoadStage1(Done done, Failed failed) {
    _registry = std::make_unique<AnimRegistry>();
    _objects.clear();
    loadFiles({"data/animations/anim_spritesheet_info_common.xml"}, std::move(done), std::move(failed));
}

// This stage and the next keep the registry and the objects, unlike the first.
void AnimEngine::LoadStage2(Done done, Failed failed) {
    loadFiles({"data/animations/ui/popups/asset_descriptions__popups.xml",
               "data/animations/ui/screens/asset_descriptions__common.xml",
               "data/animations/ui/screens/asset_descriptions__chapterMenuScreen.xml",
               "data/animations/ui/screens/asset_descriptions__metaGameMenuScreen.xml",
               "data/animations/ui/screens/asset_descriptions__UIData.xml",
               "data/animations/ui/screens/asset_descriptions__menuHud.xml",
               "data/animations/anim_asset_descriptions__common.xml",
               "data/animations/anim_asset_descriptions__chapter1.xml",
               "data/animations/anim_asset_descriptions__chapter2.xml",
               "data/animations/anim_asset_descriptions__chapter3.xml",
               "data/animations/anim_asset_descriptions__chapter4.xml",
               "data/animations/anim_asset_descriptions__chapter5.xml"},
              std::move(done), std::move(failed));
}

void AnimEngine::LoadStage3(Done done, Failed failed) {
    loadFiles(
        {"data/animations/ui/popups/anim_objects__popups.xml",
         "data/animations/ui/screens/anim_objects__common.xml",
         "data/animations/ui/screens/anim_objects__chapterMenuScreen.xml",
         "data/animations/ui/screens/anim_objects__metaGameMenuScreen.xml",
         "data/animations/ui/screens/anim_objects__UIData.xml",
         "data/animations/ui/screens/anim_objects__menuHud.xml",
         "data/animations/anim_object_info__common.xml", "data/animations/anim_object_info__chapter1.xml",
         "data/animations/anim_object_info__chapter2.xml", "data/animations/anim_object_info__chapter3.xml",
         "data/animations/anim_object_info__chapter4.xml", "data/animations/anim_object_info__chapter5.xml"},
        std::move(done), std::move(failed));
}

void AnimEngine::loadFiles(const std::vector<std::string>& paths, Done done, Failed failed) {
    _files->load(paths, std::move(done), std::move(failed));
}

// The checks wait for the end of the frame, so that many files make one.
void AnimEngine::onAssetLoaded() {
    DeferredProcessManager::getInstance().addDeferredProcessIfUnique(
        {on<&AnimEngine::checkIfUsedDataLoaded>(this), {}, "AnimEngine::checkIfUsedDataLoaded"});
}

void AnimEngine::onObjectLoaded() {
    DeferredProcessManager::getInstance().addDeferredProcessIfUnique(
        {on<&AnimEngine::checkObjects>(this), {}, "AnimEngine::checkIfAllObjectDataLoaded"});
}

// While anything is missing, what has just arrived doesn't start to play yet.
void AnimEngine::checkIfUsedDataLoaded(const Value::List&) {
    // Effects don't hold the check up; each other object needs its type loaded. With no objects at
    // all the check passes.
    const bool loaded = std::all_of(_objects.begin(), _objects.end(), [](const auto& object) {
        return as<AnimEngineFXObjectInternal>(object) || object->isTypeLoaded();
    });
    if (loaded) checkIfAllObjectDataLoaded();
}

// The event goes out each time a check finds everything loaded, not just the first time.
void AnimEngine::checkIfAllObjectDataLoaded() {
    if (!areAllObjectsFullyLoaded()) return;
    initializeFirstStep();
    dispatchEvent(ANIMENGINE_ALL_OBJECTS_LOADED);
}

bool AnimEngine::areAllObjectsFullyLoaded() {
    bool all = true;
    for (size_t i = 0; i < _objects.size(); ++i) {
        const Ref<AnimEngineObjectInternal> object = _objects[i];
        if (!object->isFullyLoaded()) {
            // Notes what is missing but goes on, so objects that are ready start and get their
            // callbacks without waiting for the rest.
            all = false;
            continue;
        }
        // The flag is cleared as it is read, so later checks don't throw the object back to its
        // default animation. The update of 0 milliseconds that follows lets no time pass.
        if (std::exchange(object->m_switchToDefaultAnimOnLoad, false)) {
            object->switchToDefaultAnim();
            object->update(0, true);
        }
        for (const auto& callback : object->takeAssetsLoadedCallbacks()) callback(object.get());
    }
    return all;
}

// So that nothing is shown without its first picture.
void AnimEngine::initializeFirstStep() {
    // Cleared before the updates, so an object registered during them sets it again for the next
    // check. Without new objects nothing is updated here.
    if (!std::exchange(_hasNewObjects, false)) return;
    for (size_t i = 0; i < _objects.size(); ++i) Ref(_objects[i])->update(0, true);
}
