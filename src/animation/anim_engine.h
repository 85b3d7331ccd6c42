#pragma once

#include "animation/anim_engine_object.h"
#include "engine/value.h"

#include <deque>

class AnimEngineObjectInternal;
class AnimFileQueue;
class AnimRegistry;

// Everything animated: it makes objects by the names of their types, sends them
// events, and moves them on once a frame.
class AnimEngine final : public EventDispatcher {
public:
    // Every object has its pictures and sounds. It comes each time a check finds
    // that, so whoever waits for it stops listening when it comes.
    static constexpr const char* ANIMENGINE_ALL_OBJECTS_LOADED = "ANIMENGINE_ALL_OBJECTS_LOADED";

    using Callbacks = std::vector<std::function<void()>>;

    static AnimEngine& getInstance();
    ~AnimEngine() override;

    // A type that the data doesn't hold gives the mark "object_not_found". With the
    // switch, the object starts its "default" animation as soon as it is loaded.
    Ref<AnimEngineObject> registerAnimEngineObject(const std::string& name,
                                                   bool switchToDefaultAnimOnLoad = true);
    // It ends at the next update. Null is passed over here and below.
    void unregisterAnimEngineObject(AnimEngineObject* object);
    void unregisterAllFXObjects();
    void forceProcessDeletionList();

    // Starts every animation bound to the event, or stops and pauses them (see
    // AnimationConstants). Each animation calls the callbacks when it ends.
    void setAnimObjectEvent(AnimEngineObject* object, const std::string& event,
                            const Callbacks& callbacks = {});
    void sendEventToAllAnimObjects(const std::string& event);

    // Events that wait until the board can be seen.
    void addQueuedAnimation(AnimEngineObject* object, const std::string& event);
    void playQueuedAnimations();

    // Starts an effect at the entity of the object whose step asks for it.
    void triggerFX(const std::string& name, AnimTarget* origin, AnimEngineObject* trigger = nullptr);

    // One frame; below 0 the time since the last one counts.
    void update(double milliseconds = -1);

    // The data, in the order in which it must come. The first stage forgets what
    // there was, and every object with it. A file that is missing or faulty is passed
    // over, unless somebody takes its error.
    using Done = std::function<void()>;
    using Failed = std::function<void(const std::string& error)>;
    void LoadStage1(Done done, Failed failed = {});
    void LoadStage2(Done done, Failed failed = {});
    void LoadStage3(Done done, Failed failed = {});
    // Further files, after those that are loading now.
    void loadFiles(const std::vector<std::string>& paths, Done done, Failed failed = {});

    // Answering has effects: what is found loaded starts to play and tells its callbacks.
    bool areAllObjectsFullyLoaded();
    void checkIfAllObjectDataLoaded();

    const AnimRegistry& registry() const { return *_registry; }
    int numObjects() const { return int(_objects.size()); }

    // Told by what loads pictures and sounds.
    void onAssetLoaded();
    void onObjectLoaded();

private:
    struct QueuedAnimation {
        Ref<AnimEngineObject> object;
        std::string event;
    };

    AnimEngine();
    void checkIfUsedDataLoaded(const Value::List&);
    void checkObjects(const Value::List&) { checkIfAllObjectDataLoaded(); }
    void initializeFirstStep();
    bool isLive(const AnimEngineObjectInternal* object) const;

    std::unique_ptr<AnimRegistry> _registry;
    Ref<AnimFileQueue> _files;
    std::vector<Ref<AnimEngineObjectInternal>> _objects;  // in the order of registration
    std::vector<Ref<AnimEngineObjectInternal>> _deletionList;
    std::deque<QueuedAnimation> _queuedAnimations;
    double _lastUpdate;  // milliseconds
    bool _hasNewObjects = false;
};
