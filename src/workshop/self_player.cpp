/*
 * Turns a script into a list of steps, each a list of words, and carries them out on the game's
 * clock. An update runs one step after another until one has to wait; that one is asked again in
 * the next update, with the start time and starting place it was given at first. The first
 * finger's last place is kept between steps, so moves and releases go on from there. A push runs
 * beside the steps with a finger of its own, and a failure stops the script where it is.
 */
#include "workshop/self_player.h"

#include "platform/app.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/numbers.h"
#include "platform/text_field.h"

#include <filesystem>
#include <sstream>

namespace {

constexpr double PATIENCE = 120'000;  // milliseconds of the game until something must have come true
constexpr int SECOND_FINGER = 1;

// Looks only at the characters: "+120" and "-0.5" pass, "entrance" doesn't. An empty word would
// pass too, but words read from a stream are never empty.
bool isNumber(const std::string& word) {
    return word.find_first_not_of("+-.0123456789") == std::string::npos;
}

}  // namespace

SelfPlayer::SelfPlayer(const std::string& script, std::string pictureFolder, Game game)
    : _pictureFolder(std::move(pictureFolder)), _game(std::move(game)) {
    std::istringstream lines(script);
    for (std::string line; std::getline(lines, line);) {
        // Cuts a note off behind a step as well: "wait 500 # land" leaves "wait 500". No word can
        // therefore contain the sign itself.
        std::istringstream stream(line.substr(0, line.find('#')));
        Words words;
        for (std::string word; stream >> word;) words.push_back(word);
        // Lines without words make no step, so run can rely on a first word.
        if (!words.empty()) _steps.push_back(words);
    }
}

void SelfPlayer::update() {
    // Stands before the loop, so that the second finger moves on even while the current step
    // waits.
    goOnPushing();
    while (!isOver()) {
        // Set once for each step. If a waiting step took them anew in every frame, its time would
        // never run out and a move by a distance would never arrive.
        if (!_begun) {
            _begun = true;
            _stepStart = Clock::now();
            _moveFrom = _pointer;
        }
        // Steps that fail may still return true, so the failure is asked for, too; the step number
        // then stays at the one that failed.
        if (!run(_steps[_step]) || _failed) return;
        _begun = false;
        ++_step;
    }
}

bool SelfPlayer::run(const Words& words) {
    const std::string& verb = words[0];
    const std::string object = words.size() > 1 ? words[1] : "";
    if (verb == "until") return hasComeTrue(object);
    if (verb == "wait") return Clock::now() - _stepStart >= Numbers::toNumber(object);
    if (verb == "move") return moveTo(words);

    if (verb == "press" || verb == "tap") {
        press(words);
    } else if (verb == "push") {
        beginPush(words);
    } else if (verb == "key") {
        KeyEvent key(object);
        App::get().stage().dispatchEvent(key);
    } else if (verb == "type") {
        type(words);
    } else if (verb == "picture") {
        savePicture(object);
    } else if (verb == "note") {
        note(words);
    } else if (verb != "release") {
        fail("unknown step '" + verb + "'");
    }
    // A release names no place: it happens where the last press or move left the pointer. A tap is
    // pressed and released within one update.
    if (verb == "tap" || verb == "release") App::get().pointers().release(_pointer);
    return true;
}

bool SelfPlayer::hasComeTrue(const std::string& fact) {
    // Asked before the time is checked, so a fact that comes true late still counts.
    if (_game.holds(fact)) return true;
    if (Clock::now() - _stepStart > PATIENCE) fail("'" + fact + "' never came true");
    return false;
}

void SelfPlayer::press(const Words& words) {
    const std::optional<Point> point = place(words);
    if (!point) return;
    _pointer = *point;
    App::get().pointers().move(_pointer);
    App::get().pointers().press(_pointer);
}

void SelfPlayer::type(const Words& words) {
    auto* field = as<TextField>(App::get().stage().focus());
    if (!field || !field->isEditable()) return fail("nothing is written anywhere");
    std::string text;
    for (size_t i = 1; i < words.size(); ++i) text += (i > 1 ? " " : "") + words[i];
    field->type(text);
}

void SelfPlayer::savePicture(const std::string& name) {
    std::error_code refused;  // then the picture can't be written either
    std::filesystem::create_directories(_pictureFolder, refused);
    const std::string path = _pictureFolder + "/" + name + ".png";
    if (!App::get().savePicture(path)) fail("could not write " + path);
}

void SelfPlayer::note(const Words& words) {
    std::string text;
    for (size_t i = 1; i < words.size(); ++i) text += words[i] + " ";
    const double now = Clock::now();
    // The exchange gives the time of the note before and keeps this one: notes at 4000 and 6500
    // milliseconds are 2.5 seconds apart. The first counts from the clock's zero.
    Log::info("note", text + "after " + Numbers::toText((now - std::exchange(_noted, now)) / 1000) + " s");
}

bool SelfPlayer::moveTo(const Words& words) {
    // Looked up anew in each frame, so a known place that moves is followed.
    const std::optional<Point> target = place(words);
    if (!target) return false;
    const double duration = Numbers::toNumber(words.back());
    const double travelled = duration > 0 ? std::min(1.0, (Clock::now() - _stepStart) / duration) : 1;
    // Counted from where the step began, not from the last frame. From 512, 384 by +0 +120 in 400
    // milliseconds, the pointer is at 512, 414 after 100.
    _pointer = _moveFrom + (*target - _moveFrom) * travelled;
    App::get().pointers().move(_pointer);
    return travelled >= 1;
}

void SelfPlayer::beginPush(const Words& words) {
    if (words.size() != 6 || !std::all_of(words.begin() + 1, words.end(), isNumber))
        return fail("a push is two places and a time, in numbers");
    const auto number = [&](size_t word) { return Numbers::toNumber(words[word]); };
    // Both places are in stage pixels; a sign doesn't make them distances here, as it does in
    // place.
    _push = {{number(1), number(2)}, {number(3), number(4)}, Clock::now(), number(5)};
    App::get().pointers().press(_push->from, SECOND_FINGER);
}

void SelfPlayer::goOnPushing() {
    if (!_push) return;
    // A push without duration is at its end at once, which also avoids dividing by zero. The limit
    // of 1 makes the finger let go exactly at its goal.
    const double share =
        _push->duration > 0 ? std::min(1.0, (Clock::now() - _push->start) / _push->duration) : 1;
    const Point place = _push->from + (_push->to - _push->from) * share;
    App::get().pointers().move(place, SECOND_FINGER);
    if (share < 1) return;
    App::get().pointers().release(place, SECOND_FINGER);
    _push.reset();
}

// A known place, or two numbers; numbers with a sign are counted from where the step began.
std::optional<Point> SelfPlayer::place(const Words& words) {
    const std::string name = words.size() > 1 ? words[1] : "";
    if (words.size() > 2 && isNumber(name)) {
        const Point point{Numbers::toNumber(name), Numbers::toNumber(words[2])};
        // The sign of the first number decides for both: "+0 120" is a distance, "10 -20" is a
        // place.
        return name.find_first_of("+-") == 0 ? _moveFrom + point : point;
    }
    const std::optional<Point> known = _game.find(name);
    if (!known) fail("there is no place '" + name + "'");
    return known;
}

void SelfPlayer::fail(const std::string& reason) {
    _failed = true;
    // Counts steps from 1, without the empty lines and notes of the script.
    Log::error("step " + std::to_string(_step + 1), reason);
}
