/*
 * Loads a group of files and reports one outcome: done when the last loader is in, or failed with
 * the first error. Whichever comes first empties the other callback, so later events find nothing
 * to call. Calls to add belong before initialize, which goes through the list as it stands.
 */
#include "player/data_loader_set.h"

#include "engine/orvo_event_listener.h"

#include <algorithm>

Ref<DataLoader> DataLoaderSet::add(const std::string& path) {
    return _loaders.emplace_back(make<DataLoader>(path, "xml", true));
}

void DataLoaderSet::initialize(Done done, Failed failed) {
    const Ref<DataLoaderSet> alive = this;  // files of the bundle answer while they are started
    _done = std::move(done);
    _failed = std::move(failed);
    for (const Ref<DataLoader>& loader : _loaders) {
        OrvoEventListener::addEventListener(loader.get(), Event::COMPLETE,
                                            on<&DataLoaderSet::onLoaded>(this));
        OrvoEventListener::addEventListener(loader.get(), Event::ERROR, on<&DataLoaderSet::onFailed>(this));
    }
    // A loop of its own: an answer may come within startLoading, and by then every loader must
    // have its listeners.
    for (const Ref<DataLoader>& loader : _loaders) loader->startLoading();
}

void DataLoaderSet::onLoaded(Event&) {
    const bool complete = std::all_of(_loaders.begin(), _loaders.end(),
                                      [](const Ref<DataLoader>& loader) { return loader->isLoaded(); });
    if (!complete) return;
    _failed = {};
    // Emptied before the call, so that a callback which calls initialize again doesn't lose its
    // new callbacks.
    if (const Done done = std::exchange(_done, {})) done();
}

void DataLoaderSet::onFailed(Event& event) {
    _done = {};
    if (const Failed failed = std::exchange(_failed, {})) failed(as<DataLoader>(event.target)->error());
}
