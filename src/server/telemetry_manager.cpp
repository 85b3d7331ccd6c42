/*
 * Builds the names of counters and hands the amounts on; nothing is kept here. A level's counters
 * are grouped under a key of chapter and level, such as "03_012".
 */
#include "server/telemetry_manager.h"

#include "player/progress.h"
#include "server/telemetry_transfer.h"

namespace {

constexpr size_t CHAPTER_PRECISION = 2;
constexpr size_t LEVEL_PRECISION = 3;

// Pads with zeros at the front. A number longer than asked for stays whole: without the min, the
// unsigned difference would wrap round to a huge count.
std::string withDigits(int number, size_t digits) {
    const std::string text = std::to_string(number);
    return std::string(digits - std::min(digits, text.size()), '0') + text;
}

}  // namespace

void TelemetryManager::addData(const std::string& metric, int amount) {
    TelemetryTransfer::getInstance().addTelemetry(metric, amount);
}

void TelemetryManager::addLevelData(const std::string& metric, int chapter, int level, int amount) {
    if (chapter > Progress::CHAPTERS || level > Progress::LEVELS) return;
    const std::string key = formatChapter(chapter) + "_" + withDigits(level, LEVEL_PRECISION);
    TelemetryTransfer::getInstance().addTelemetryWithMap(key, metric, amount);
}

std::string TelemetryManager::formatChapter(int chapter) {
    return withDigits(chapter, CHAPTER_PRECISION);
}
