/*
 * Polls each address in its own endless loop and turns the answers into events. Polls, timeouts
 * and check all pass their results to report, the one place that changes a service's state and
 * tells listeners.
 */
#include "engine/network_manager.h"

#include "engine/settings.h"
#include "platform/files.h"
#include "platform/timer.h"

#include <memory>
#include <utility>

namespace {

// The game's start waits for the first reports.
constexpr double PATIENCE = 2'000;   // milliseconds
constexpr double INTERVAL = 30'000;  // from an answer to the next question

}  // namespace

NetworkManager::NetworkManager()
    : NetworkManager({Settings::text("socialNetworkProbe"), Settings::text("generalProbe")}) {}

NetworkManager::NetworkManager(std::vector<std::string> addresses) {
    for (std::string& address : addresses) _services.push_back({std::move(address), {}});
}

void NetworkManager::start() {
    for (size_t i = 0; i < _services.size(); ++i) {
        ask(i);
        // Tests whether there is a report yet, not what it says. A slow service counts as
        // unavailable after 2 seconds, and its late answer can still correct that.
        Timer::after(PATIENCE, whileAlive(this, [this, i] {
                         if (!_services[i].available) report(i, false);
                     }));
    }
}

void NetworkManager::ask(size_t service) {
    Files::read(_services[service].address, whileAlive(this, [this, service](const Files::Result& answer) {
                    report(service, answer.status != 0);  // also a refusal came over the network
                    // The pause begins with the answer: one that takes 5 seconds puts the next
                    // question at second 35.
                    Timer::after(INTERVAL, whileAlive(this, [this, service] { ask(service); }));
                }));
}

void NetworkManager::check(std::function<void(bool isAvailable)> done) {
    // With a connection already known, the callback runs before check returns.
    if (networkAvailable()) return done(true);
    const auto waiting = std::make_shared<std::function<void(bool)>>(std::move(done));
    const auto tell = [waiting](bool isAvailable) {
        // Taking the function out leaves it empty, so the caller hears one answer however many
        // reads and timers finish later.
        if (const auto answer = std::exchange(*waiting, {})) answer(isAvailable);
    };
    const auto openQuestions = std::make_shared<size_t>(_services.size());
    for (size_t i = 0; i < _services.size(); ++i) {
        Files::read(_services[i].address, whileAlive(this, [=, this](const Files::Result& answer) {
                        report(i, answer.status != 0);
                        // The first success answers at once; a failure has to wait for the last
                        // open question.
                        if (networkAvailable() || --*openQuestions == 0) tell(networkAvailable());
                    }));
    }
    // Not tied to the manager's life, so the caller gets an answer even if the manager is gone by
    // then.
    Timer::after(PATIENCE, [tell] { tell(false); });
}

void NetworkManager::report(size_t service, bool available) {
    // An empty optional equals neither true nor false, so a first report always passes; repeats
    // end here.
    if (_services[service].available == available) return;
    _services[service].available = available;
    if (!isReady() && ++_reports == _services.size()) dispatchEvent(NETWORK_MANAGER_READY);
    dispatchEvent(available ? NETWORK_CONNECTION_GAINED : NETWORK_CONNECTION_LOST);
}

bool NetworkManager::networkAvailable() const {
    for (const Service& service : _services) {
        if (service.available.value_or(false)) return true;
    }
    return false;
}
