/*
 * Keeps a town in a JSON file between runs and translates what it holds of a player into the
 * game's own progress. The constructor takes up the state from the file or makes a new town, then
 * adds prices and helpful neighbours. After that, keep writes the state back whenever it is
 * called, and readProgress only reads it.
 */
#include "stand_in/kept_town.h"

#include "platform/clock.h"
#include "server/server_variable_library.h"
#include "server/shared_constants.h"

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
        // The first level that can't be read ends the list, so there may be fewer levels than
        // names.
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
    // A file that is missing, broken or without an object at its top leads to a new town, which
    // the next keep writes over it.
    return state.is_object() ? state : newTown(levels(), Clock::sinceEpoch());
}

const nlohmann::json& partOf(const nlohmann::json& whole, const std::string& name) {
    // Static, because a reference to it is returned. Missing and null parts both come out as this
    // empty object, so lookups can be chained without a check at each step.
    static const nlohmann::json nothing = nlohmann::json::object();
    const auto found = whole.find(name);
    return found == whole.end() || found->is_null() ? nothing : *found;
}

}  // namespace

// The base is built before the member, so the name is read from before it is moved away.
KeptTown::KeptTown(std::string file) : Network(read(file)), _file(std::move(file)) {
    game.readPrices(Xml::parse(Files::readNow("server/monetization.xml").bytes));
    game.neighboursHelp = true;
}

void KeptTown::keep() const {
    if (_file.empty()) return;
    // The stream is closed at the end of this statement, so the new file is written out before it
    // takes the old one's name. A run that ends halfway through writing leaves the old file as it
    // was.
    std::ofstream(_file + ".new") << state.dump(1);
    std::rename((_file + ".new").c_str(), _file.c_str());
}

void KeptTown::readProgress(const std::string& id, Progress& progress) const {
    using namespace SharedConstants;
    using namespace ServerVariableLibrary;
    const nlohmann::json& player = partOf(state["players"], id);
    const auto variables = [&](unsigned category) -> const nlohmann::json& {
        return partOf(partOf(player, "variables"), std::to_string(category));
    };
    Amounts amounts = {{NUMBER_DEDAZIR, partOf(player, "counters").value(PREMIUM_CURRENCY, 0)}};
    for (const unsigned category : {PLAYER_DATA_CATEGORY, ABILITIES_CATEGORY})
        for (const auto& [name, held] : variables(category).items())
            if (held["value"].is_number()) amounts[name] = held["value"];
    // Acts are counted through all chapters. A bonus level is held as text in one map for each
    // act, and anything but "true" counts as not won.
    for (size_t act = 0; act < Progress::CHAPTERS * Progress::ACTS; ++act)
        for (size_t i = 0; i < MetagameData::BONUS_LEVELS.size(); ++i)
            amounts[nameOfBonusLevel(act, i)] =
                partOf(partOf(variables(PLAYER_DATA_CATEGORY), ofAct(BONUS_LEVELS, act)), "value")
                    .value(MetagameData::BONUS_LEVELS[i], "") == "true";
    progress.player.numberEnergy = 0;
    progress.player.numberDedazir = 0;
    addAmounts(progress, amounts);
    // Scores are filed under level numbers from 1, the levels from 0: "12" goes to index 11. A
    // number beyond the last level throws.
    for (const auto& [level, won] : partOf(player, "scores").items())
        progress.levels.at(size_t(std::stoi(level)) - 1).score = won["score"].get<int>();
}

}  // namespace StandIn
