/*
 * Holds the pending messages in memory with a timer each, mirrors them in an XML file, and hands
 * them to the desktop's timers when the object ends. At the start the file is read back, and each
 * message that is still to come is called off at the desktop and waited for here, so that it isn't
 * shown twice. Changes go through schedule and cancel; both put off the saving to a posted
 * callback.
 */
#include "platform/notifications.h"

#include "platform/clock.h"
#include "platform/loop.h"
#include "platform/numbers.h"
#include "platform/storage.h"
#include "platform/xml.h"

#include <algorithm>
#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

constexpr const char* FILE_NAME = "notifications.xml";
constexpr double LONGEST_TIMER = 60'000;  // milliseconds

// In a session of its own, so that the game neither waits for the command nor has to clean
// up after it. One that isn't there does nothing.
void run(std::vector<std::string> words) {
    // These pointers lead into the strings of words, which therefore must stay as they are until
    // the spawn. The list has to end with a null.
    std::vector<const char*> command = {"setsid", "--fork"};
    for (const std::string& word : words) command.push_back(word.c_str());
    command.push_back(nullptr);
    posix_spawn_file_actions_t quiet;
    posix_spawn_file_actions_init(&quiet);
    for (int output : {STDOUT_FILENO, STDERR_FILENO})
        posix_spawn_file_actions_addopen(&quiet, output, "/dev/null", O_WRONLY, 0);
    pid_t child = 0;
    const bool started =
        posix_spawnp(&child, command[0], &quiet, nullptr, const_cast<char**>(command.data()), environ) == 0;
    posix_spawn_file_actions_destroy(&quiet);
    // setsid exits as soon as it has forked, so this wait is short and only collects the child.
    if (started) waitpid(child, nullptr, 0);
}

// The -- ends the options, so a title that starts with a dash is still taken as text.
std::vector<std::string> commandFor(const Notifications::Message& message) {
    return {"notify-send", "--app-name=Gomble Mubos", "--", message.title, message.text};
}

std::string timerOf(const std::string& code) {
    return "gomble-mubos-" + code;
}

}  // namespace

Notifications::Desktop Notifications::Desktop::real() {
    // A test or a scripted run bothers nobody.
    if (Clock::isManual())
        return {[](const Message&) {}, [](const std::string&, const Message&) {}, [](const std::string&) {}};
    return {.show = [](const Message& message) { run(commandFor(message)); },
            .showLater =
                [](const std::string& code, const Message& message) {
                    // The @ form counts whole seconds since 1970: a time of 5500 milliseconds
                    // becomes @5.
                    std::vector<std::string> words = {
                        "systemd-run", "--user", "--collect", "--unit=" + timerOf(code),
                        "--on-calendar=@" + std::to_string(message.time / 1000)};
                    for (const std::string& word : commandFor(message)) words.push_back(word);
                    run(words);
                },
            .callOff =
                [](const std::string& code) {
                    // The name is made from the code as in showLater, so a later run of the game
                    // finds the timer that an earlier one left.
                    run({"systemctl", "--user", "stop", timerOf(code) + ".timer"});
                }};
}

Notifications::Notifications(Desktop desktop) : _desktop(std::move(desktop)) {
    for (const Xml& node : Xml::parse(Storage::read(FILE_NAME)).children("notification")) {
        const Message message{node.text("title"), node.text("text"), int64_t(node.number("time"))};
        if (message.time <= Clock::sinceEpoch()) continue;  // the desktop has shown it
        _desktop.callOff(node.text("code"));
        wait(node.text("code"), message);
    }
}

Notifications::~Notifications() {
    // Saved here directly, as the posted save does nothing once its owner is gone.
    if (_isChanged) save();
    for (const auto& [code, pending] : _pending) {
        pending.timer->stop();
        _desktop.showLater(code, pending.message);
    }
}

void Notifications::schedule(const std::string& code, const Message& message) {
    cancel(code);
    wait(code, message);
    saveSoon();
}

void Notifications::cancel(const std::string& code) {
    const auto found = _pending.find(code);
    if (found == _pending.end()) return;
    found->second.timer->stop();
    _pending.erase(found);
    saveSoon();
}

// Looks again and again: a timer stands still while the machine sleeps, and the date may be set.
void Notifications::wait(const std::string& code, const Message& message) {
    // A message 150 seconds away is looked at after 60, 120 and 150 seconds, each time against the
    // clock. When it is due, its entry is removed before it is shown.
    const auto onTime = [this, code, message] {
        if (message.time > Clock::sinceEpoch()) return wait(code, message);
        cancel(code);
        _desktop.show(message);
    };
    const double delay = std::min(double(message.time - Clock::sinceEpoch()), LONGEST_TIMER);
    _pending[code] = {message, Timer::after(delay, whileAlive(this, onTime))};
}

// Once for all changes of a frame.
void Notifications::saveSoon() {
    // The flag stays set until the posted save has run, so further changes until then post
    // nothing.
    if (std::exchange(_isChanged, true)) return;
    Loop::post(whileAlive(this, [this] {
        _isChanged = false;
        save();
    }));
}

// Writes the whole map, so a cancelled message leaves the file by being left out.
void Notifications::save() const {
    Xml file = Xml::create("notifications");
    for (const auto& [code, pending] : _pending) {
        Xml node = file.append("notification");
        node.append("code", code);
        node.append("title", pending.message.title);
        node.append("text", pending.message.text);
        node.append("time", Numbers::toText(double(pending.message.time)));
    }
    Storage::writeLater(FILE_NAME, file.toText());
}
