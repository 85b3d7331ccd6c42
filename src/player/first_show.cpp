/*
 * Reads and sets the flag through member pointers, so one function serves many screens; once the
 * flag is set, a call ends before the metric and the save.
 */
#include "player/first_show.h"

#include "server/data_layer.h"
#include "server/telemetry_manager.h"

void noteFirstShow(bool (SavedGame::*wasShown)() const, void (SavedGame::*setShown)(bool),
                   const char* metric) {
    SavedGame& progress = SavedGame::getInstance();
    if ((progress.*wasShown)()) return;
    (progress.*setShown)(true);
    if (!progress.getLevelScore(1, 1)->isCompleted) TelemetryManager::addData(metric);
    DataLayer::getInstance().save();
}
