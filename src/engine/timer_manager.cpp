/*
 * Ticks registered objects on every ENTER_FRAME event, in the order of their registration. The
 * list holds bare pointers and owns nothing, so the destructor of TimedObject takes its own
 * pointer out.
 */
#include "engine/timer_manager.h"

#include "engine/orvo_event_listener.h"

TimedObject::~TimedObject() {
    TimerManager::getInstance().unregisterTimedObject(this);
}

TimerManager& TimerManager::getInstance() {
    static TimerManager instance;
    return instance;
}

TimerManager::TimerManager() {
    OrvoEventListener::addEventListener(this, Event::ENTER_FRAME, on<&TimerManager::onFrame>(this));
}

// Doesn't look for duplicates: an object registered twice is ticked twice a frame.
void TimerManager::registerTimedObject(TimedObject* object) {
    _objects.push_back(object);
}

// Takes out every entry of the object and accepts one that isn't listed, as happens when
// clearTimedObjects() came before its destructor.
void TimerManager::unregisterTimedObject(TimedObject* object) {
    std::erase(_objects, object);
}

void TimerManager::onFrame(Event&) {
    // By index: a tick may end objects and bring new ones.
    for (size_t i = 0; i < _objects.size(); ++i) _objects[i]->tickTimedObject();
}
