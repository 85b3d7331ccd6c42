/*
 * Holds the one shared set of counters and empties it.
 */
#include "server/telemetry.h"

Telemetry& Telemetry::getInstance() {
    static Telemetry instance;
    return instance;
}

void Telemetry::clear() {
    _counters.clear();
    _maps.clear();
}
