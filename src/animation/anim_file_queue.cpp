#include "animation/anim_file_queue.h"

#include "engine/orvo_event_listener.h"

void AnimFileQueue::load(const std::vector<std::string>& paths, Done done) {
    for (const std::string& path : paths) _waiting.push_back({path, {}});
    _waiting.back().done = std::move(done);
    if (!_loading) startNext();
}

void AnimFileQueue::startNext() {
    if (_waiting.empty()) return;
    const auto read = [this](GenericXMLLoader& file) { _read(file.xmlData()); };
    _loading = make<GenericXMLLoader>(_waiting.front().path, std::vector<GenericXMLLoader::Callback>{read});
    OrvoEventListener::addEventListener(_loading.get(), Event::COMPLETE, on<&AnimFileQueue::onFile>(this));
    OrvoEventListener::addEventListener(_loading.get(), Event::ERROR, on<&AnimFileQueue::onFile>(this));
    _loading->startLoading();
}

void AnimFileQueue::onFile(Event&) {
    const Done done = std::move(_waiting.front().done);
    _waiting.pop_front();
    _loading = nullptr;
    if (done) done();
    if (!_loading) startNext();
}
