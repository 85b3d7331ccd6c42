#include "stand_in/kept_town.h"

#include "platform/clock.h"

#include <cstdio>
#include <fstream>

namespace StandIn {

namespace {

// The first levels of the story serve as those that people there have built.
std::vector<TownLevel> levels() {
    constexpr const char* NAMES[] = {"Salsa slide", "Pan flip",  "Hot hop",     "Lime lane", "Bean bounce",
                                     "Fork in it",  "Taco toss", "Spice alley", "Dip dive",  "Crumb run"};
    std::vector<TownLevel> levels;
    for (const char* name : NAMES) {
        const std::string number = std::to_string(levels.size() + 1);
        Xml level = Xml::parse(Files::readNow("data/map/level_1_" + number + ".xml").bytes);
        if (!level) break;
        level.remove(level.child("LevelName"));
        level.append("LevelName").append("name", name);
        levels.push_back({name, level.toText()});
    }
    return levels;
}

// As an earlier run has left it, or a new one.
nlohmann::json read(const std::string& file) {
    std::ifstream stream(file);
    nlohmann::json state = stream ? nlohmann::json::parse(stream, nullptr, false) : nlohmann::json();
    return state.is_object() ? state : newTown(levels(), Clock::sinceEpoch());
}

}  // namespace

KeptTown::KeptTown(std::string file) : Network(read(file)), _file(std::move(file)) {
    game.readPrices(Xml::parse(Files::readNow("server/monetization.xml").bytes));
    game.neighboursHelp = true;
}

void KeptTown::keep() const {
    if (_file.empty()) return;
    std::ofstream(_file + ".new") << state.dump(1);
    std::rename((_file + ".new").c_str(), _file.c_str());
}

}  // namespace StandIn
