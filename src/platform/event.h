#pragma once

#include "platform/delegate.h"

#include <memory>
#include <string>
#include <vector>

class EventDispatcher;

// Something that happened, named by its type. Further data travels in subclasses.
class Event {
public:
    // Sent to every dispatcher that listens for it, once a frame.
    static constexpr const char* ENTER_FRAME = "enterFrame";
    static constexpr const char* COMPLETE = "complete";
    static constexpr const char* CHANGE = "change";
    static constexpr const char* ERROR = "error";
    static constexpr const char* ADDED_TO_STAGE = "addedToStage";
    static constexpr const char* REMOVED_FROM_STAGE = "removedFromStage";
    static constexpr const char* ACTIVATE = "activate";
    static constexpr const char* DEACTIVATE = "deactivate";

    explicit Event(std::string type, bool bubbles = false) : type(std::move(type)), bubbles(bubbles) {}
    virtual ~Event() = default;

    // Nobody else hears it.
    void stop() { _stopped = true; }

    // The dispatcher looks here before each listener.
    bool isStopped() const { return _stopped; }

    const std::string type;
    const bool bubbles;
    Ref<EventDispatcher> target;         // where it happened
    Ref<EventDispatcher> currentTarget;  // whose listeners hear it now

private:
    bool _stopped = false;
};

using EventListener = Delegate<void(Event&)>;

// Listeners hear an event by falling priority, then in the order they were
// added. Who listens is settled when the dispatch starts; a listener whose owner
// has ended by its turn is passed over.
class EventDispatcher : public Object {
public:
    // A registration that exists already stays as it is. A strong one (weak =
    // false) keeps the listener's owner alive until it is removed.
    void addEventListener(const std::string& type, EventListener listener, bool capture = false,
                          int priority = 0, bool weak = false);
    void removeEventListener(const std::string& type, EventListener listener, bool capture = false);
    bool hasEventListener(const std::string& type) const;

    virtual void dispatchEvent(Event& event);
    void dispatchEvent(const std::string& type);

    // Every dispatcher that listens for frames hears one now.
    static void dispatchFrame();

protected:
    // Calls this object's own listeners, those for the way down (capture) or the others.
    void callListeners(Event& event, bool capture);

private:
    struct Registration {
        EventListener listener;
        Weak<Object> owner;
        Ref<Object> keptAlive;  // set on strong registrations only
        int priority;
        bool capture;
    };
    using Registrations = std::vector<Registration>;
    struct Type {
        std::string name;
        std::shared_ptr<Registrations> registrations;  // replaced, never changed, while a dispatch reads it
    };

    Type* findType(const std::string& type);

    std::vector<Type> _types;
};
