#pragma once

#include "player/telemetry_metric.h"

#include <string>

// Counts what players do. The server client sums it up and reports it.
namespace TelemetryManager {

void addData(const std::string& metric, int amount = 1);
// Levels outside the story aren't counted.
void addLevelData(const std::string& metric, int chapter, int level, int amount = 1);

// "03": how the names of counters write a chapter.
std::string formatChapter(int chapter);

}  // namespace TelemetryManager
