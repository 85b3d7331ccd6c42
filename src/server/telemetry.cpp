#include "server/telemetry.h"

Telemetry& Telemetry::getInstance() {
    static Telemetry instance;
    return instance;
}
