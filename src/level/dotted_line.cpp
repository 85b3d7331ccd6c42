#include "level/dotted_line.h"

#include "assets/asset_manager.h"

namespace {

constexpr double SPACING = 20;  // pixels between two dots
constexpr int MOST_DOTS = 250;  // of a trail: a flight may last for minutes

}  // namespace

void DottedLine::draw(Point start, Point end, const Look& look) {
    removeChildren();
    graphics().clear();
    graphics().beginFill(look.color, look.alpha);
    const int dots = int((end - start).length() / SPACING);
    for (int i = 0; i < dots - 1; ++i) {
        const Point dot = start + (end - start) * (double(i) / dots);
        graphics().drawCircle(dot.x, dot.y, 5);
    }
    const Ref<Bitmap> finger = AssetManager::getInstance().ImportAsset(look.finger);
    finger->setPosition(end.x - finger->width() / 2, end.y - finger->height() / 2);
    addChild(finger);
}

// Each dot is a picture of its own: a long way is never drawn as a whole.
void DottedTrail::follow(Point pixels) {
    if ((pixels - _last).length() <= SPACING) return;
    if (numChildren() == MOST_DOTS) removeChildAt(0);
    const auto dot = make<Sprite>();
    dot->graphics().beginFill(_color, _alpha);
    dot->graphics().drawCircle(0, 0, 3);
    dot->setPosition(_last.x, _last.y);
    addChild(dot);
    _last = pixels;
}
