/*
 * Keeps calls in a queue and runs them from the front until the queue is empty or the budget is
 * spent.
 */
#include "engine/deferred_process.h"

#include "platform/clock.h"
#include "platform/log.h"

#include <algorithm>

bool DeferredProcess::isIdenticalContents(const DeferredProcess& other) const {
    return _func == other._func && _name == other._name &&
           Value(_parameters).text() == Value(other._parameters).text();
}

DeferredProcessManager& DeferredProcessManager::getInstance() {
    static DeferredProcessManager instance;
    return instance;
}

void DeferredProcessManager::addDeferredProcess(DeferredProcess process) {
    _queue.push_back(std::move(process));
}

void DeferredProcessManager::addDeferredProcessIfUnique(DeferredProcess process) {
    const bool waits = std::any_of(_queue.begin(), _queue.end(), [&](const DeferredProcess& queued) {
        return queued.isIdenticalContents(process);
    });
    if (!waits) addDeferredProcess(std::move(process));
}

void DeferredProcessManager::update(double budget) {
    const double start = Clock::now();
    // The clock is read between calls, not during them: with a budget of 4, a call of 10
    // milliseconds runs to its end, and the next one waits for a later update.
    while (!_queue.empty() && Clock::now() - start < budget) {
        // Off the queue first: the call may queue its own twin, or fail.
        const DeferredProcess process = std::move(_queue.front());
        _queue.pop_front();
        guarded(process.name(), [&] { process.run(); });
    }
}
