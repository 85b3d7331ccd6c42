#include "level/stretch_house.h"

#include "level/stretcher.h"

bool StretchHouse::canAngleEditor(double radians) const {
    const Stretcher* bar = houseTop();
    if (!bar) return true;
    const Point way = bar->wayToHouse(radians);
    return isInboundsAtPositionAndAngle(position(), radians) &&
           bar->isInboundsAtPositionAndAngle(position() - way, radians) &&
           (!bar->houseGap() ||
            bar->houseGap()->isInboundsAtPositionAndAngle(position() - way * 0.2, radians));
}

void StretchHouse::angleEditor(double radians) {
    if (houseTop()) houseTop()->setAngleAboutHouse(radians);
}
