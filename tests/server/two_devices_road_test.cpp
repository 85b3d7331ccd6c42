/*
 * Takes random walks through the actions of TwoDevicesTest and keeps a ledger of what the player
 * should own. Each step does one thing and lets some ticks pass, while the line or one server
 * command may be broken. At the end everything is repaired, each device is started twice, and the
 * ledger is compared with the client's progress and the server's state. The road number seeds the
 * random numbers, so a road that failed can be walked again.
 */
#include "platform/random.h"
#include "server/challenge_transfer.h"
#include "server/hearts_transfer.h"
#include "server/staffing_transfer.h"
#include "server/two_devices.h"

#include <cstdlib>
#include <numeric>
#include <set>

namespace {

// A player who does something by chance, sixty times, on two devices and a bad line. What he wins and builds
// is noted, and must be there at the end of the road: once.
struct TwoDevicesRoadTest : TwoDevicesTest {
    static constexpr int LONGEST_PAUSE = 320;  // until a silent server is lost

    void walk(uint32_t road) {
        // Ledger and devices must start over together, or the sums of the last road would be
        // expected on this one.
        random = Random{road};
        kept = {};
        beginRoad();
        for (int step = 0; step < 60; ++step) {
            doSomething(step);
            // About one pause in four is long enough for a silent server to be given up; the
            // others leave answers under way when the next step comes.
            pass(random.between(0, 3) ? random.between(0, 12) : LONGEST_PAUSE);
        }
        repairAll();
        // The first visit to each brings what it still holds to the server; the second shows it
        // what the other brought. The checks afterwards see the tablet.
        for (const char* name : {"phone", "tablet", "phone", "tablet"}) {
            take(name);
            openPresents();
            pass(60);
        }
    }

    void doSomething(int step) {
        switch (random.between(0, 17)) {
            case 0:
            case 1:
            case 2: {
                const int level = random.between(0, 119), score = random.between(100, 999);
                win(level, score);
                // The best score counts, so 700 and then 400 stays 700; a level not yet played
                // starts from 0. Peppers add up with each win.
                kept.scores[level] = std::max(kept.scores[level], score);
                kept.peppers += 2;
                return;
            }
            case 3:
            case 4:
                // Purchases aren't noted in the ledger, as worth() must stay at WEALTH whether
                // they succeed or not.
                return buy(false);
            case 5:
                return buy(true);
            case 6:
                return buildSomething("level " + std::to_string(step));
            case 7:
                // The count is also the offset in the present's key, which keeps keys apart when
                // the clock hasn't moved.
                return receivePresent(++kept.presents);
            case 8:
                return openPresents();
            case 9:
                // Added to what the server still holds, since hearts not yet collected must not be
                // overwritten.
                network.state["players"][ANA]["counters"]["numHeartsReceived"] = heartsFor(ANA) + 5;
                kept.hearts += 5;
                return;
            case 10:
                return breakSomething();
            case 11:
                HeartsTransfer::getInstance().sendHearts(ZOE, 2);
                kept.heartsOfZoe += 2;
                return;
            case 12:
                rate(1000 + ++kept.ratings);
                kept.heartsOfZoe += 3;
                ++kept.hearts;
                return;
            case 13:
                // Runs through three kinds, then four chapters, then the next act: number 7 gives
                // chapter 3, act 1, BONUS_LEVELS[1]. Thus no place is set twice and the final
                // count can match.
                game.setBonusLevelPlayed(kept.bonusLevels / 3 % 4 + 1, kept.bonusLevels / 12 + 1,
                                         MetagameData::BONUS_LEVELS[size_t(kept.bonusLevels % 3)], true);
                ++kept.bonusLevels;
                return data.save();
            case 14:
                Clock::advance(1);  // each is named after its moment
                StaffingTransfer::getInstance().askStaffing(ZOE, "cactus", "0");
                ChallengeTransfer::getInstance().saveChallengeLevel({}, ZOE, 500, ++kept.challenges, "Dare",
                                                                    "<World><Entity/></World>", "0");
                return;
            case 15:
                return buyTable();
            case 16:
                return reconnect();
            default:
                // Without these repairs a broken line would last until breakSomething() is drawn
                // again. One start in four is offline.
                if (random.between(0, 1)) repairAll();
                take(random.between(0, 1) ? "phone" : "tablet", random.between(0, 3) != 0);
        }
    }

    // In a free slot, or the next version of what stands there. That one may have come in though it was lost
    // here.
    void buildSomething(const std::string& name) {
        // Two times in three a free slot, otherwise one up to and including the free one, so this
        // may be a new level too.
        const int slot = random.between(0, 2) ? freeSlot() : random.between(0, freeSlot());
        if (isWaiting || slot >= 14) return;
        const int before = levelIn(slot);
        const bool isSaved = build(name, slot);
        // Noted even when the save failed, because a later build may find this number in the slot
        // and has to know its name.
        names[game.getMapData().newGeneratedLevelID] = name;
        if (before != MapData::EMPTY) kept.versions[names[before]].push_back(name);
        // The old name is dropped only when the new version was surely saved. Otherwise it stays
        // wanted, and isKept() accepts either it or a successor.
        if (before != MapData::EMPTY && isSaved) kept.levels.erase(names[before]);
        if (isSaved) kept.levels.insert(name);
    }
    // If "level 4" was replaced by "level 9" and only that reached the shelf, "level 4" counts as
    // kept. Names carry the step number, so versions lead only forward and the recursion ends.
    bool isKept(const std::string& level) {
        return isOnShelf(level) || std::ranges::any_of(kept.versions[level], [this](const std::string& next) {
                   return isKept(next);
               });
    }

    // The line, or what the server does for one kind of command.
    void breakSomething() {
        constexpr const char* COMMANDS[] = {"GetVarCmd",
                                            "GetVarsCmd",
                                            "SetTimestampVarCmd",
                                            "DeleteVarCmd",
                                            "SetVectorCmd",
                                            "GetVectorCmd",
                                            "PurchaseCmd",
                                            "IncConcurrentVarCmd",
                                            "GetConcurrentVarCmd",
                                            "SetLevelParamsCmd",
                                            "GetLevelsCmd",
                                            "GetCustomLevelsCmd",
                                            "SetCustomLevelDataCmd"};
        // Mends the last damage first, so that either the line or one command is broken, not both.
        repairAll();
        if (random.between(0, 1)) {
            network.game.outOfOrder = COMMANDS[random.between(0, int(std::size(COMMANDS)) - 1)];
        } else {
            // Relies on the order in which Fault lists its members: a kind added after Partly
            // would not be drawn.
            lineFault = Fault(random.between(1, int(Fault::Partly)));
            loseLine();
        }
    }

    // What must be there at the end, written down apart from client and server. The maps go by
    // level number, level name, and older name to newer names.
    struct Kept {
        std::map<int, int> scores;
        std::set<std::string> levels;
        std::map<std::string, std::vector<std::string>> versions;
        int peppers = 0, hearts = 0, presents = 0, heartsOfZoe = 0, ratings = 0, bonusLevels = 0,
            challenges = 0;
    };
    Kept kept;
    std::map<int, std::string> names;  // of levels, by their numbers
    Random random{0};
};

// Seeds 1 to 5 are walked unless the environment says otherwise; FIRST_ROAD=42 with ROADS=1
// repeats road 42 alone.
TEST_F(TwoDevicesRoadTest, EndsWithAllThatWasWonOnEither) {
    const char* wanted = std::getenv("ROADS");
    const char* first = std::getenv("FIRST_ROAD");
    const int begin = first ? std::atoi(first) : 1, roads = wanted ? std::atoi(wanted) : 5;
    for (int road = begin; road < begin + roads; ++road) {
        SCOPED_TRACE("road " + std::to_string(road));
        walk(uint32_t(road));
        for (const auto& [level, score] : kept.scores)
            EXPECT_EQ(game.progress().levels[size_t(level)].score.value(), score) << level;
        for (const std::string& level : kept.levels) EXPECT_TRUE(isKept(level)) << level;
        EXPECT_EQ(game.getPeppers(), kept.peppers);
        EXPECT_EQ(game.getHearts(), kept.hearts);
        EXPECT_EQ(game.getStopAbility(), kept.presents);
        EXPECT_EQ(worth(), WEALTH);
        EXPECT_EQ(heartsFor(ZOE), kept.heartsOfZoe);
        nlohmann::json& zoe = network.state["players"][ZOE];
        EXPECT_EQ(zoe["variables"]["12"].size(), size_t(kept.challenges));
        std::vector<int> challenges;
        for (const nlohmann::json& id : zoe["vectors"]["map_id"]["values"]) challenges.push_back(id);
        // The order of arrival may differ after faults. Compared with 1 to n, the sorted list
        // shows a lost challenge as well as a doubled one.
        std::ranges::sort(challenges);
        std::vector<int> sent(size_t(kept.challenges));
        std::iota(sent.begin(), sent.end(), 1);
        EXPECT_EQ(challenges, sent);
        int waiting = 0;
        for (const MetagameData& act : game.progress().acts)
            for (const auto& isWaiting : act.bonusLevelsPlayed) waiting += isWaiting.value();
        EXPECT_EQ(waiting, kept.bonusLevels);
    }
}

}  // namespace
