/*
 * Works through groups of files with one loader at a time. load appends a group, startNext opens
 * the first path of the front group, and onFile drops that path and goes on. A group leaves when
 * its paths run out or when its failure is taken, so groups end in the order they came. While
 * _loading is set, no second loader starts.
 */
#include "animation/anim_file_queue.h"

#include "engine/orvo_event_listener.h"

void AnimFileQueue::load(const std::vector<std::string>& paths, Done done, Failed failed) {
    _groups.push_back({{paths.begin(), paths.end()}, std::move(done), std::move(failed)});
    if (!_loading) startNext();
}

void AnimFileQueue::startNext() {
    while (!_loading && !_groups.empty()) {
        if (_groups.front().paths.empty()) {
            // Reached with no paths left or none given. The callback may queue more or start a
            // loader, so the loop checks both again.
            endGroup({});
            continue;
        }
        const auto read = [this](GenericXMLLoader& file) { _read(file.xmlData()); };
        _loading = make<GenericXMLLoader>(_groups.front().paths.front(),
                                          std::vector<GenericXMLLoader::Callback>{read});
        OrvoEventListener::addEventListener(_loading.get(), Event::COMPLETE,
                                            on<&AnimFileQueue::onFile>(this));
        OrvoEventListener::addEventListener(_loading.get(), Event::ERROR, on<&AnimFileQueue::onFile>(this));
        _loading->startLoading();
    }
}

void AnimFileQueue::onFile(Event&) {
    // Cleared first, as startNext does nothing while it is set.
    const std::string error = std::exchange(_loading, nullptr)->error();
    Group& group = _groups.front();
    group.paths.pop_front();
    // Leaves the group's other files unread.
    if (!error.empty() && group.failed) endGroup(error);
    startNext();
}

void AnimFileQueue::endGroup(const std::string& error) {
    // Whoever is told may load more at once.
    const Group ended = std::move(_groups.front());
    _groups.pop_front();
    if (!error.empty()) {
        ended.failed(error);
    } else if (ended.done) {
        ended.done();
    }
}
