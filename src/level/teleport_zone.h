#pragma once

#include "level/handled_area.h"

// A zone that the character touches. By its category it takes the character to the
// zone that it is linked to, gives it out, or kills it. Only death zones have a handle.
class TeleportZone final : public HandledArea {
public:
    static constexpr int COUNTER_MAX = 12;  // touches in one try

    using HandledArea::HandledArea;
    void initialize() override;

    bool onCollision() { return ++_counter > COUNTER_MAX; }  // true: once too often
    void resetCounter() { _counter = 0; }

    bool deletable() const override { return !isDeathZone(); }
    void recalculateZoneSize();  // after the handle was dragged

protected:
    void writeSettings(LevelElement& element) const override;

private:
    bool isDeathZone() const;
    void drawZone() { drawArea(0x7CFC00); }

    int _counter = 0;
};
