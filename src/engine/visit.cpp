/*
 * Keeps one current visit in the engine root and replaces it when the player goes on. One-time
 * listeners are weak at the teller and held by the visit's _ears, so they fall silent when their
 * visit is gone.
 */
#include "engine/visit.h"

#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"

#include <string>

class Visit::Ear final : public Object {
public:
    Ear(EventDispatcher& teller, std::initializer_list<const char*> events, Heard heard)
        : _teller(&teller), _events(events.begin(), events.end()), _heard(std::move(heard)) {
        listen(true);
    }

private:
    void listen(bool isOn) {
        for (const std::string& event : _events)
            if (_teller) OrvoEventListener::listen(isOn, _teller.get(), event, on<&Ear::onEvent>(this));
    }

    void onEvent(Event& event) {
        // Erasing the entry in _ears may drop the last reference, yet _heard is still needed
        // afterwards.
        const Ref<Ear> alive = this;
        // Stops listening to all the events before the callback runs, so nothing it sets off can
        // be answered a second time.
        listen(false);
        std::erase(Visit::current()._ears, this);
        _heard(event);
    }

    const Weak<EventDispatcher> _teller;
    const std::vector<std::string> _events;
    const Heard _heard;
};

Visit& Visit::current() {
    if (!engine().EngineVisit()) engine().install(make<Visit>());
    return *engine().EngineVisit();
}

void Visit::begin() {
    // Holds the old visit until ENDED is told. The new one is installed first, so listeners that
    // ask for current() already get it.
    const Ref<Visit> last = &current();
    engine().install(make<Visit>());
    last->dispatchEvent(ENDED);
}

void Visit::hearOnce(EventDispatcher& teller, std::initializer_list<const char*> events, Heard heard) {
    current()._ears.push_back(make<Ear>(teller, events, std::move(heard)));
}
