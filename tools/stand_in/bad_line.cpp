/*
 * Sits between the game's HTTP requests and the town and spoils the traffic by chance. Each
 * request first lets the state of the line change if its time is up, then meets that state: no
 * line, a lost answer, a late one or an ordinary delay. Both hooks hold a pointer to this object,
 * so it has to stay where it is.
 */
#include "stand_in/bad_line.h"

#include "platform/clock.h"

namespace StandIn {

namespace {

constexpr double MINUTE = 60'000;
constexpr double SHORTEST = 30, USUAL = 200, SLOW = 8'000;  // milliseconds until an answer is there
constexpr double LATE = 20'000, TIMEOUT = 30'000;

}  // namespace

BadLine::BadLine(Network& town, uint32_t seed) : _town(town), _random(seed) {
    _town.faultOf = [this](const std::string&) {
        return _random.between(1, 100) <= _harmed ? _fault : Fault::None;
    };
    Http::setServer([this](const Http::Request& request) { return carry(request); });
}

Http::Reply BadLine::carry(const Http::Request& request) {
    if (Clock::now() >= _until) change();
    const double delay = SHORTEST + _random.uniform() * (_longest - SHORTEST);
    // Without a line the town is never asked, so the request has no effect there. The error comes
    // either soon or only after the full timeout.
    if (_isGone) return {{.error = "no line"}, _random.between(0, 1) ? delay : TIMEOUT};
    const Network::Reply reply = _town.answer(request);
    if (reply.isLost) return {{.error = "no answer"}, TIMEOUT};
    // A late answer still brings the town's reply, ahead of the point where a lost one gives up.
    return {{.bytes = reply.answer.body, .status = reply.answer.status}, reply.isLate ? LATE : delay};
}

void BadLine::change() {
    // One number picks the whole state: 0 cuts the line, 1 and 2 harm packets, and up to 6 answers
    // may take as long as SLOW. From 7 on the line is good. A fault is drawn each time but counts
    // only while _harmed is above 0.
    const int kind = _random.between(0, 9);
    _until = Clock::now() + (0.2 + _random.uniform() * 3) * MINUTE;
    _isGone = kind == 0;
    _harmed = kind == 1 || kind == 2 ? _random.between(5, 40) : 0;
    _fault = Fault(_random.between(int(Fault::Lost), int(Fault::Partly)));
    _longest = kind <= 6 ? SLOW : USUAL;
}

}  // namespace StandIn
