// The part of Journal that reads and writes what the progress file keeps of it.

#include "platform/numbers.h"
#include "platform/storage.h"
#include "player/map_data.h"
#include "server/journal.h"

#include <iterator>
#include <sstream>

namespace {

using Errand = Journal::Errand;

constexpr const char* ROOT = "journal";

std::string listOf(const std::vector<int>& numbers) {
    std::string text;
    for (const int number : numbers) text += (text.empty() ? "" : " ") + std::to_string(number);
    return text;
}

std::vector<int> readNumbers(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<int>(words), {}};
}

Errand readErrand(const Xml& element) {
    const auto number = [&](const char* name) { return Numbers::toInteger(element.attribute(name)); };
    Errand errand{.kind = element.attribute("kind"),
                  .player = element.attribute("player"),
                  .about = element.attribute("about"),
                  .amount = number("amount"),
                  .level = number("level"),
                  .slot = number("slot"),
                  .replaced = readNumbers(element.attribute("replaced")),
                  .gains = readAmounts(element.attribute("gains")),
                  .name = element.attribute("name"),
                  .packet = number("packet")};
    for (const Xml& word : element.children("word")) errand.record[word.attribute("name")] = word.text();
    if (!element.attribute("level").empty()) return errand;
    // An older game kept a level's id where there was room.
    if (errand.kind == Journal::STORE_LEVEL) errand.level = std::exchange(errand.amount, 0);
    if (errand.kind == Journal::RATE_LEVEL) errand.level = std::exchange(errand.slot, 0);
    std::erase(errand.replaced, MapData::EMPTY);
    return errand;
}

void writeErrand(const Errand& errand, Xml element) {
    for (const auto& [name, text] : {std::pair{"kind", errand.kind},
                                     {"player", errand.player},
                                     {"about", errand.about},
                                     {"replaced", listOf(errand.replaced)},
                                     {"gains", textOf(errand.gains)},
                                     {"name", errand.name}})
        if (!text.empty()) element.setAttribute(name, text);
    for (const auto& [name, number] : {std::pair{"amount", errand.amount},
                                       {"level", errand.level},
                                       {"slot", errand.slot},
                                       {"packet", errand.packet}})
        element.setAttribute(name, std::to_string(number));
    for (const auto& [name, text] : errand.record) element.append("word", text).setAttribute("name", name);
}

}  // namespace

void Journal::read(const Xml& document) {
    const Xml journal = document.child(ROOT);
    _errands.clear();
    _opened.clear();
    for (const Xml& errand : journal.children("errand")) keep(readErrand(errand));
    std::istringstream stamps(journal.text("opened"));
    for (int64_t stamp; stamps >> stamp;) _opened.push_back(stamp);

    const auto readState = [](const Xml& state) {
        return State{Numbers::toInteger(state.attribute("number")), readAmounts(state.text())};
    };
    _number = Numbers::toInteger(journal.attribute("number"));
    _player = journal.attribute("player");
    _folder = journal.attribute("folder");
    _told = readState(journal.child("told"));
    const Xml sent = journal.child("sent");
    _sent = sent ? std::optional(readState(sent)) : std::nullopt;
}

void Journal::write(Xml document) const {
    document.remove(document.child(ROOT));
    Xml journal = document.append(ROOT);
    journal.setAttribute("number", std::to_string(_number));
    journal.setAttribute("player", _player);
    journal.setAttribute("folder", _folder);
    const auto writeState = [&](const char* name, const State& state) {
        journal.append(name, textOf(state.amounts)).setAttribute("number", std::to_string(state.number));
    };
    writeState("told", _told);
    if (_sent) writeState("sent", *_sent);
    for (const Errand& errand : _errands) writeErrand(errand, journal.append("errand"));
    std::string stamps;
    for (const int64_t stamp : _opened) stamps += std::to_string(stamp) + " ";
    if (!stamps.empty()) journal.append("opened", stamps);
}

// One line each. Hearts that were collected were counted as soon as the server answered.
bool Journal::readOlderFiles() {
    std::istringstream opened(Storage::read("openedGifts.txt")), given(Storage::read("givenHearts.txt")),
        rating(Storage::read("openRating.txt"));
    for (int64_t stamp; opened >> stamp;) noteOpened(stamp);
    std::string moment;
    for (Errand gift{.kind = GIVE_HEARTS}; given >> gift.player >> gift.about >> moment >> gift.amount;)
        _errands.push_back(gift);
    Errand rated{.kind = RATE_LEVEL};
    if (rating >> rated.player >> rated.about >> rated.level >> rated.amount) _errands.push_back(rated);
    return !_errands.empty() || !_opened.empty();
}

void Journal::removeOlderFiles() {
    for (const char* file : {"openedGifts.txt", "givenHearts.txt", "openRating.txt", "collectedHearts.txt"})
        if (Storage::exists(file)) Storage::remove(file);
}
