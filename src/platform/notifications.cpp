#include "platform/notifications.h"

#include "platform/clock.h"
#include "platform/numbers.h"
#include "platform/storage.h"
#include "platform/xml.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr const char* FILE_NAME = "notifications.xml";

}  // namespace

Notifications::Notifications(Show show) : _show(std::move(show)) {
    for (const Xml& node : Xml::parse(Storage::read(FILE_NAME)).children("notification")) {
        const Message message{node.text("title"), node.text("text"), int64_t(node.number("time"))};
        // What came due while the game was closed is no news any more.
        if (message.time > Clock::sinceEpoch()) wait(node.text("code"), message);
    }
}

Notifications::~Notifications() {
    for (const auto& [code, pending] : _pending) pending.timer->stop();
}

void Notifications::schedule(const std::string& code, const Message& message) {
    cancel(code);
    wait(code, message);
    save();
}

void Notifications::cancel(const std::string& code) {
    const auto found = _pending.find(code);
    if (found == _pending.end()) return;
    found->second.timer->stop();
    _pending.erase(found);
    save();
}

void Notifications::wait(const std::string& code, const Message& message) {
    const auto onTime = [this, code, message] {
        cancel(code);
        _show(message);
    };
    const double delay = double(message.time - Clock::sinceEpoch());
    _pending[code] = {message, Timer::after(delay, whileAlive(this, onTime))};
}

void Notifications::save() const {
    Xml file = Xml::create("notifications");
    for (const auto& [code, pending] : _pending) {
        Xml node = file.append("notification");
        node.append("code", code);
        node.append("title", pending.message.title);
        node.append("text", pending.message.text);
        node.append("time", Numbers::toText(double(pending.message.time)));
    }
    Storage::write(FILE_NAME, file.toText());
}

void Notifications::showOnDesktop(const Message& message) {
    // In a session of its own, so that the game neither waits for the desktop nor has to
    // clean up after it.
    const char* command[] = {"setsid",
                             "--fork",
                             "notify-send",
                             "--app-name=Gomble Mubos",
                             "--",
                             message.title.c_str(),
                             message.text.c_str(),
                             nullptr};
    pid_t child = 0;
    const bool started =
        posix_spawnp(&child, command[0], nullptr, nullptr, const_cast<char**>(command), environ) == 0;
    if (started) waitpid(child, nullptr, 0);
}
