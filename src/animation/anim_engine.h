#pragma once

#include "animation/anim_engine_object.h"

#include <deque>
#include <functional>
#include <string>
#include <vector>

// Everything animated: it makes objects by the names of their types, sends them
// events, and moves them on once a frame.
class AnimEngine final : public EventDispatcher {
public:
    // Every object has its pictures and sounds. It comes each time a check finds
    // that, so whoever waits for it stops listening when it comes.
    static constexpr const char* ANIMENGINE_ALL_OBJECTS_LOADED = "ANIMENGINE_ALL_OBJECTS_LOADED";

    using Callbacks = std::vector<std::function<void()>>;

    static AnimEngine& getInstance();

    // A type that the data doesn't hold gives the mark "object_not_found". With the
    // switch, the object starts its "default" animation as soon as it is loaded.
    Ref<AnimEngineObject> registerAnimEngineObject(const std::string& name,
                                                   bool switchToDefaultAnimOnLoad = true);
    // It ends at the next update. All operations take null and do nothing then.
    void unregisterAnimEngineObject(AnimEngineObject* object);
    void unregisterAllFXObjects();
    void forceProcessDeletionList();

    // Starts every animation bound to the event, or stops and pauses them (see
    // AnimationConstants). Each animation calls the callbacks when it ends.
    void setAnimObjectEvent(AnimEngineObject* object, const std::string& event,
                            const Callbacks& callbacks = {});
    void sendEventToAllAnimObjects(const std::string& event);
    void kickOffPoke(AnimEngineObject* object);
    void kickOffCollision(AnimEngineObject* object);

    // Events that wait until the board can be seen.
    void addQueuedAnimation(AnimEngineObject* object, const std::string& event);
    void playQueuedAnimations();

    // Starts an effect at a render entity.
    void triggerFX(const std::string& name, RenderEntity* origin, AnimEngineObject* trigger = nullptr);

    // One frame; below 0 the time since the last one counts.
    void update(double milliseconds = -1);

    // The data, in the order in which it must come.
    void LoadStage1(std::function<void()> done);
    void LoadStage2(std::function<void()> done);
    void LoadStage3(std::function<void()> done);

    // Answering has effects: what is found loaded starts to play and tells its callbacks.
    bool areAllObjectsFullyLoaded();
    void checkIfAllObjectDataLoaded();

    // The name of a cell of a sprite sheet, counted from 1.
    std::string getFrameName(const std::string& sheet, int row, int column) const;
};
