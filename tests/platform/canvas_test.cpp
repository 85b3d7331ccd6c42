/*
 * Paints small sprite trees into a Pixels picture and compares single pixels with expected
 * colours. One test multiplies opacities down three levels. The other draws the scene that
 * maskedScene builds and probes points on both sides of two nested masks.
 */
#include "drawing.h"

namespace {

TEST(Canvas, OpacityIsMultipliedDownTheTreeAndCutOnlyAtTheEnd) {
    auto half = make<Sprite>(), outer = make<Sprite>();
    half->setAlpha(0.5);
    outer->addChild(half);
    struct Case {
        double own;
        uint32_t seen;
    };
    // Own alpha 2 under a parent of 0.5 gives 1, so full ff; cut to 1 before multiplying, it would
    // end as 80. Likewise -1 gives -0.5, cut to 0.
    for (const Case& c :
         {Case{1, 0x80ff0000}, {2, 0xffff0000}, {4, 0xffff0000}, {0.5, 0x40ff0000}, {-1, 0}}) {
        SCOPED_TRACE(c.own);
        auto square = rectangle({0, 0, 10, 10}, 0xff0000);
        square->setAlpha(c.own);
        half->removeChildren();
        half->addChild(square);
        Pixels picture(10, 10);
        picture.drawObject(outer.get());
        expectColor(picture, {5, 5}, c.seen);
    }
}

// A red square behind a turned mask, and in it a blue one behind a mask of its own.
Ref<Sprite> maskedScene() {
    auto group = rectangle({0, 0, 100, 100}, 0xff0000), scene = make<Sprite>();
    // Centred on its own origin, the square turns in place into a diamond reaching 30 * sqrt(2),
    // about 42, from {50, 50}. So {12, 50} is inside and {12, 12} is not.
    auto turned = rectangle({-30, -30, 60, 60}, 0);
    turned->setPosition(50, 50);
    turned->setRotation(45);
    group->addChild(turned);
    group->setMask(turned.get());

    auto blue = rectangle({0, 0, 100, 100}, 0x0000ff), right = rectangle({50, 0, 50, 100}, 0);
    group->addChild(blue);
    group->addChild(right);
    blue->setMask(right.get());
    scene->addChild(group);
    return scene;
}

TEST(Canvas, MasksCutAlsoWhenTheyAreTurnedAndStandInEachOther) {
    Pixels picture(100, 100);
    picture.drawObject(maskedScene().get());
    struct Case {
        const char* where;
        Point place;
        uint32_t color;
    };
    for (const Case& c : {Case{"the left corner of the turned mask", {12, 50}, 0xffff0000},
                          {"left of the middle", {45, 50}, 0xffff0000},
                          {"inside both masks", {55, 50}, 0xff0000ff},
                          {"inside the inner mask only", {90, 15}, 0},
                          {"outside the turned mask, inside its bounds", {12, 12}, 0}}) {
        SCOPED_TRACE(c.where);
        expectColor(picture, c.place, c.color);
    }
}

}  // namespace
