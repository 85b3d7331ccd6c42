/*
 * Builds the JSON state of a new town from a list of levels and the present time. Everything
 * follows from a person's number by arithmetic, so the same input gives the same town. newTown
 * first enters the people, then makes each player with newPlayer, adds past play with playSome and
 * hangs up built levels with shared. Ratings are written into the levels first, and
 * rememberRatings copies them to the raters at the end, when all players exist.
 */
#include "stand_in/town.h"

#include "server/shared_constants.h"

namespace StandIn {

using nlohmann::json;
using namespace SharedConstants;

namespace {

constexpr int FIRST_ID = 100'001;
constexpr int PEOPLE = 121;
// As many as there are first names, which nameOf relies on: it uses this count both to pick a
// first name and to move on to other last names.
constexpr int PLAYERS = 41;
constexpr int LEVELS_PER_CHAPTER = 30, LEVELS_PER_ACT = 10, BLOCKED_LEVEL = 4;
constexpr int64_t HOUR = 3'600'000;    // milliseconds
constexpr int CHALLENGE_LEVEL = 1000;  // beyond the ids of what is built in the editor

constexpr const char* FIRST_NAMES[] = {
    "Ana",   "Zoe",   "Ben",   "Mia",   "Leo",   "Ida",   "Tom",   "Eva",    "Max",  "Lia",  "Sam",
    "Noa",   "Jon",   "Amy",   "Kai",   "Uma",   "Ravi",  "Nina",  "Omar",   "Lucy", "Hugo", "Rosa",
    "Finn",  "Tara",  "Emil",  "Vera",  "Joel",  "Maya",  "Otto",  "Ella",   "Ivan", "Yuki", "Paul",
    "Greta", "Diego", "Sofia", "Aaron", "Wanda", "Felix", "Clara", "Quentin"};
constexpr const char* LAST_NAMES[] = {"Lopez",  "Baker", "Novak",   "Silva",    "Weber",  "Moreau", "Okafor",
                                      "Rossi",  "Costa", "Jensen",  "Kowalski", "Tanaka", "Murphy", "Petrov",
                                      "Duarte", "Lund",  "Fischer", "Marino",   "Singh",  "Dubois", "Ortega"};

std::string idOf(int person) {
    return std::to_string(FIRST_ID + person);
}

// The first name of each player is no other player's, and nobody has both names of somebody else.
std::string nameOf(int person) {
    // People with the same first name are 41 or 82 apart, and each round of 41 has seven last
    // names to itself. Persons 2, 43 and 84 are Ben Novak, Ben Costa and Ben Duarte. The 21 last
    // names last for three rounds, so PEOPLE may not go beyond 123.
    const int family = person % 7 + person / PLAYERS * 7;
    return std::string(FIRST_NAMES[person % PLAYERS]) + " " + LAST_NAMES[family];
}

json number(int value) {
    return {{"value", value}, {"type", var_type_int}};
}
json map(json value) {
    return {{"value", std::move(value)}, {"type", var_type_map}};
}
// JSON objects have text for keys, so a category number has to be written out.
std::string key(unsigned category) {
    return std::to_string(category);
}

// The one who plays for the first time: the game itself brings what a new player has.
json newPlayer(int person, int64_t now) {
    // Two hours ago plus the person's id number in milliseconds, about 100 seconds: still in the
    // past, and different for each player.
    const std::string present = std::to_string(now - 2 * HOUR + FIRST_ID + person);
    // The next player and the one after, going round at the end: player 40 has a present from
    // player 0 and a challenge from player 1.
    const std::string giver = idOf((person + 1) % PLAYERS), rival = idOf((person + 2) % PLAYERS);
    json player = {{"friends", json::array()},
                   {"counters", {{PREMIUM_CURRENCY, 20}}},
                   {"scores", json::object()},
                   {"levels", json::object()},
                   {"rated", json::array()}};
    // Indexing creates "variables" and the category on the way, as neither is there yet.
    player["variables"][key(GIFTING_CATEGORY)][present] =
        map({{"friendID", giver}, {"openState", "closed"}, {"requestID", "0"}});

    // The map_id is the key under which newTown gives each player, and so the rival too, a
    // challenge level when there are levels to share.
    const std::pair<const char*, json> challenge[] = {{"challenger_id", rival},
                                                      {"score_to_beat", 900},
                                                      {"challenge_timestamp", std::to_string(now - HOUR)},
                                                      {"map_name", "Dare"},
                                                      {"map_id", CHALLENGE_LEVEL},
                                                      {"request_id", "0"},
                                                      {"story_chapter", -1},
                                                      {"story_level", -1}};
    for (const auto& [name, value] : challenge) {
        // Each field is a list of its own, so one challenge is the first entry of every list. The
        // type follows from the JSON value: the timestamp is text and is marked as a string.
        player["vectors"][name] = {{"values", json::array({value})},
                                   {"type", value.is_string() ? var_type_string : var_type_int}};
    }
    return player;
}

// Everybody has their own luck.
void playSome(json& player, int person) {
    // Between 5 and 64 levels and 0 to 39 hearts; player 2 has 26 + 5 = 31 levels and 22 hearts.
    const int levels = person * 13 % 60 + 5, hearts = person * 11 % 40;
    int peppers = 0;
    std::map<std::string, int> actScores;
    for (int level = 1; level <= levels; ++level) {
        const int caught = 3 + (level + person) % 3, score = 600 + (level * 37 + person * 101) % 700;
        peppers += caught;
        player["scores"][std::to_string(level)] = {{"type", "Level"},
                                                   {"levelId", level},
                                                   {"numPeppers", caught},
                                                   {"timePlayed", 20},
                                                   {"score", score}};
        // Levels count from 1, so one is taken off before dividing: level 30 is chapter 1, act 3,
        // and level 31 is chapter 2, act 1.
        const int chapter = (level - 1) / LEVELS_PER_CHAPTER + 1;
        const int act = (level - 1) % LEVELS_PER_CHAPTER / LEVELS_PER_ACT + 1;
        actScores["actScore" + std::to_string(chapter) + "_" + std::to_string(act)] += score;
    }
    json& variables = player["variables"];
    for (const auto& [name, score] : actScores) variables[key(SCORE_CATEGORY)][name] = number(score);
    // Here acts count from 0 and run on through the chapters, one for each ten levels played: 31
    // levels give act00, act01 and act02.
    for (int act = 0; act < levels / LEVELS_PER_ACT; ++act) {
        variables[key(UNLOCKS_CATEGORY)][(act < 10 ? "act0" : "act") + std::to_string(act)] = number(1);
    }
    json& own = variables[key(PLAYER_DATA_CATEGORY)];
    for (const char* lock : {"dadCharacter", "momCharacter", "buildEditorLock", "featuredMapsLock",
                             "topWeeklyLock", "challengeModeLock"}) {
        own[lock] = number(0);
    }
    // Who buys somebody opens a lock that has to be there.
    for (const char* lock : {"sisCharacter", "brosCharacter", "gpopCharacter"}) own[lock] = number(1);
    own["numPeppers"] = number(peppers);
    own["numHearts"] = number(hearts);
    own["numEnergy"] = number(20);
    own["numTimePlayed"] = number(12);
    // What is left over after the full acts: 1 for 31 levels, which is not beyond BLOCKED_LEVEL,
    // so the blocker below is 0. With 57 levels it is 7, and the blocker is 1.
    own["storyNodePosition"] = number(levels % LEVELS_PER_ACT);
    own["actBlockerUnlocked"] = number(levels % LEVELS_PER_ACT > BLOCKED_LEVEL);
    for (const char* seen : {"StoryScreenFlag", "firstHeartsReceived", "builderTutorialPlayed"}) {
        own[seen] = number(1);
    }
    variables[key(FRIENDS_DATA_CATEGORY)]["hasMap"] = {{"value", "true"}, {"type", var_type_string}};
}

json shared(const TownLevel& level, unsigned category, int person) {
    json ratings = json::object();
    // The raters are 7, 14 and 21 places further on, so with 41 players they are three different
    // people and never the owner. Player 2 gets 4, 5 and 1 from players 9, 16 and 23. A challenge
    // level goes without ratings.
    for (int i = 1; i < 4; ++i) ratings[idOf((person + i * 7) % PLAYERS)] = 1 + (person + i) % 5;
    return {{"levelName", level.name},
            {"clientDefinedValue", category},
            {"data", level.document},
            {"downloads", 10 + person},
            {"ratings", category == CHALLENGE_CATEGORY ? json::object() : ratings}};
}

// Whoever has rated a level remembers it.
void rememberRatings(json& players) {
    for (auto& [owner, player] : players.items()) {
        for (auto& [id, level] : player["levels"].items()) {
            for (auto& [rater, rating] : level["ratings"].items()) {
                // Every rater must already be among the players: indexing an unknown id would add
                // a player to the very object that the outer loop walks through.
                players[rater]["rated"].push_back({{"owner", owner}, {"level", id}});
            }
        }
    }
}

}  // namespace

json newTown(const std::vector<TownLevel>& levels, int64_t now) {
    json town = {{"people", json::object()}, {"players", json::object()}, {"posts", json::array()}};
    for (int person = 0; person < PEOPLE; ++person) {
        town["people"][idOf(person)] = {{"name", nameOf(person)}, {"installed", person < PLAYERS}};
    }
    for (int person = 0; person < PLAYERS; ++person) {
        json player = newPlayer(person, now);
        for (int other = 0; other < PLAYERS; ++other) {
            // Only players are listed here, 40 for each; the social network's own list of friends
            // holds all the other people.
            if (other != person) player["friends"].push_back(idOf(other));
        }
        // Ana and Zoe are for those who try the game out: they begin at its beginning.
        if (person > 1) playSome(player, person);
        if (!levels.empty()) {
            // The list starts again when there are fewer levels than players.
            const TownLevel& level = levels[person % levels.size()];
            player["levels"][std::to_string(CHALLENGE_LEVEL)] = shared(level, CHALLENGE_CATEGORY, person);
            // Players from number 2 on have one to three levels with the ids "1" to "3": player 2
            // has three, player 3 has one. The store looks for "1", so the first two players have
            // nothing in it.
            for (int i = 0; person > 1 && i <= person % 3; ++i) {
                player["levels"][std::to_string(i + 1)] =
                    shared(levels[(person + i) % levels.size()], PLAYER_DATA_CATEGORY, person);
            }
        }
        town["players"][idOf(person)] = std::move(player);
    }
    // This has to wait until the last player is in, since levels are also rated by players who
    // come later in the loop.
    rememberRatings(town["players"]);
    return town;
}

}  // namespace StandIn
