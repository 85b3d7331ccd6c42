/*
 * Passes amounts straight on to the shared counters, plain ones by name and mapped ones by map and
 * key, whether or not anybody is signed in.
 */
#include "server/telemetry_transfer.h"

#include "server/telemetry.h"

TelemetryTransfer& TelemetryTransfer::getInstance() {
    static TelemetryTransfer instance;
    return instance;
}

void TelemetryTransfer::addTelemetry(const std::string& name, int amount) {
    Telemetry::getInstance().add(name, amount);
}

void TelemetryTransfer::addTelemetryWithMap(const std::string& map, const std::string& key, int amount) {
    Telemetry::getInstance().addMapped(map, key, amount);
}
