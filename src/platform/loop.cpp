/*
 * Callbacks from any thread gather in one list under a mutex; the game's thread takes the whole
 * list out and runs it without the lock.
 */
#include "platform/loop.h"

#include "platform/audio.h"
#include "platform/event.h"
#include "platform/files.h"
#include "platform/http.h"
#include "platform/log.h"
#include "platform/timer.h"
#include "platform/tween.h"

#include <mutex>
#include <vector>

namespace {

std::mutex sMutex;
std::vector<std::function<void()>> sPosted;

// Swapping the list out lets a callback post again without a deadlock; what it posts lands in the
// fresh list and waits for the next run.
std::vector<std::function<void()>> takePosted() {
    std::lock_guard lock(sMutex);
    return std::exchange(sPosted, {});
}

void runPosted() {
    for (auto& callback : takePosted()) guarded("a posted callback", callback);
}

}  // namespace

void Loop::post(std::function<void()> callback) {
    std::lock_guard lock(sMutex);
    sPosted.push_back(std::move(callback));
}

void Loop::turn() {
    Files::update();  // posts the answers that have come
    SoundChannel::updateAll();
    runPosted();
    Timer::updateAll();
    Tween::updateAll();
    EventDispatcher::dispatchFrame();
}

void Loop::clear() {
    Http::clear();
    runPosted();
    Timer::stopAll();
    Tween::stopAll();
    SoundChannel::stopAll();
}
