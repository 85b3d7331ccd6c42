/*
 * Checks Graphics in two ways: by asking hits about points, and by painting sprites into Pixels
 * and measuring colour or opacity. Covered are fills with holes and round corners, hairlines,
 * fading lines and tiled bitmaps.
 */
#include "platform/graphics.h"

#include "drawing.h"

namespace {

TEST(Graphics, FillsAreHitExactlyAlsoInvisibleOnes) {
    Graphics shapes;
    shapes.lineStyle(10, 0);
    shapes.moveTo(0, 200);
    shapes.lineTo(100, 200);
    shapes.noLine();
    shapes.beginFill(0xff0000, 0);
    shapes.drawCircle(50, 50, 50);
    shapes.drawCircle(50, 50, 20);  // a hole
    shapes.endFill();
    shapes.beginFill(0xff0000);
    // The 40 is the corner's diameter. With radius 20 around {120, 20}, the point {102, 2} is
    // about 25 away and outside, {120, 2} is 18 away and inside.
    shapes.drawRoundRect(100, 0, 100, 100, 40);
    struct Case {
        const char* where;
        Point place;
        bool hit;
    };
    for (const Case& c : {Case{"on the ring", {50, 10}, true},
                          {"in its hole", {50, 50}, false},
                          {"in the corner beside the ring", {5, 5}, false},
                          {"on a line", {50, 200}, false},
                          {"in the rounded corner", {102, 2}, false},
                          {"beside the corner", {120, 2}, true}}) {
        SCOPED_TRACE(c.where);
        EXPECT_EQ(shapes.hits(c.place), c.hit);
    }
}

TEST(Graphics, AHairlineIsOnePixelWideOnEveryScreen) {
    for (double density : {1, 2, 4}) {
        SCOPED_TRACE(density);
        auto line = make<Sprite>();
        line->graphics().lineStyle(0, 0);
        line->graphics().moveTo(5, 0);
        line->graphics().lineTo(5, 20);
        Pixels picture(10, 20, density);
        picture.drawObject(line.get());
        double ink = 0;
        // Adds up the opacity of one row, sampled at the middle of each device pixel. The sum
        // stays 1 even if the line is spread as two halves over neighbouring pixels; a line one
        // unit wide would give 4 at density 4.
        for (int i = 0; i < 10 * density; ++i)
            ink += (picture.pixelAt((i + 0.5) / density, 10) >> 24) / 255.0;
        EXPECT_NEAR(ink, 1, 0.05);
    }
}

TEST(Graphics, AGradientFadesAlongTheLine) {
    auto line = make<Sprite>();
    // Opacity falls from 1 at x = 0 to 0 at x = 100 while the red stays: near 98 about 2% of 255
    // is left, 4 or 5.
    line->graphics().lineGradient(10, 0xff0000, {0, 10}, 1, {100, 10}, 0);
    line->graphics().moveTo(0, 10);
    line->graphics().lineTo(100, 10);
    Pixels picture(100, 20);
    picture.drawObject(line.get());
    expectColor(picture, {1, 10}, 0xfcff0000);
    expectColor(picture, {50, 10}, 0x80ff0000);
    expectColor(picture, {98, 10}, 0x04ff0000);
}

TEST(Graphics, ATiledFillBeginsAtTheOriginAndRepeats) {
    auto tile = make<Pixels>(10, 10);
    tile->drawObject(rectangle({0, 0, 5, 10}, 0x00ff00).get());
    auto shape = make<Sprite>();
    shape->graphics().beginBitmapFill(tile.get());
    shape->graphics().drawRect(0, 0, 40, 20);
    Pixels picture(50, 20);
    picture.drawObject(shape.get());
    // Each x lies 2 into a tile, in its green half; y = 15 is already in the second row of tiles.
    for (double x : {2, 12, 32}) expectColor(picture, {x, 15}, 0xff00ff00);
    // 7 and 37 fall into the empty half of a tile. 42 would be green again, but the shape ends at
    // 40.
    for (double x : {7, 37, 42}) expectColor(picture, {x, 15}, 0);
}

}  // namespace
