/*
 * Registers itself for an event when it is made; when the event comes, it unregisters and hands
 * itself and the event to the stored function.
 */
#include "engine/callback_wrapper.h"

#include "engine/orvo_event_listener.h"

CallbackWrapper::CallbackWrapper(Function function, EventDispatcher* dispatcher, std::string eventType,
                                 Attributes attributes)
    : _function(std::move(function)), _dispatcher(dispatcher), _eventType(std::move(eventType)) {
    for (const auto& [key, value] : attributes) _attributes.emplace(key, value);
    if (!dispatcher || _eventType.empty()) return;
    OrvoEventListener::addEventListener(dispatcher, _eventType, on<&CallbackWrapper::onLoaded>(this), false,
                                        0, false);
}

Value CallbackWrapper::getAttribute(const std::string& key) const {
    auto found = _attributes.find(key);
    return found == _attributes.end() ? Value() : found->second;
}

void CallbackWrapper::onLoaded(Event& event) {
    // The listener may hold the last reference, and the function still has to run after the
    // listener is gone.
    Ref<CallbackWrapper> alive = this;
    if (EventDispatcher* dispatcher = _dispatcher.get()) {
        // Removed before the call, so the same event sent from within the function does not start
        // it again.
        OrvoEventListener::removeEventListener(dispatcher, _eventType, on<&CallbackWrapper::onLoaded>(this));
    }
    _function(*this, event);
}
