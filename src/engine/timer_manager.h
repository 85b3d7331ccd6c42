#pragma once

#include "platform/event.h"

#include <vector>

// Something that moves by itself in every frame, also while the level is paused:
// the eyes that follow the character. It leaves the manager when it ends.
class TimedObject {
public:
    virtual void tickTimedObject() = 0;

protected:
    ~TimedObject();
};

class TimerManager final : public EventDispatcher {
public:
    static TimerManager& getInstance();

    void registerTimedObject(TimedObject* object);
    void unregisterTimedObject(TimedObject* object);
    void clearTimedObjects() { _objects.clear(); }  // when the level closes

private:
    TimerManager();
    void onFrame(Event& event);

    std::vector<TimedObject*> _objects;
};
