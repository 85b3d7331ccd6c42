/*
 * Adds to counters through TelemetryManager and reads the sums back from Telemetry, for the whole
 * game and for single story levels.
 */
#include "server/telemetry_manager.h"

#include "server/telemetry.h"

#include <gmock/gmock.h>

namespace {

using testing::Pair;
using testing::UnorderedElementsAre;

TEST(TelemetryManager, SumsTheGameAndEveryStoryLevel) {
    Telemetry& counters = Telemetry::getInstance();
    counters = {};
    TelemetryManager::addData(TelemetryMetric::ENERGY_SPENT, 5);
    // Without an amount one is added, so 5 + 1 gives 6.
    TelemetryManager::addData(TelemetryMetric::ENERGY_SPENT);
    EXPECT_THAT(counters.getKeyValueData(), UnorderedElementsAre(Pair("energySpent", 6)));

    // Keys have two digits for the chapter and three for the level: 1 and 7 give "01_007". Chapter
    // -1 still gets a key, whereas {99, 1} and {1, 31} leave none.
    for (const auto& [chapter, level] : {std::pair{1, 7}, {4, 30}, {0, 0}, {-1, 5}, {99, 1}, {1, 31}}) {
        TelemetryManager::addLevelData(TelemetryMetric::LEVEL_NUMBER_PLAYS, chapter, level);
    }
    const Telemetry::Counters once = {{"numberPlays", 1}};
    EXPECT_THAT(counters.getMapValueData(), UnorderedElementsAre(Pair("01_007", once), Pair("04_030", once),
                                                                 Pair("00_000", once), Pair("-1_005", once)));
}

}  // namespace
