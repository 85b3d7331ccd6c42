/*
 * Plays presses, moves and releases into Pointers above a stage with two tiles side by side, and
 * compares what the objects were told, and in which order, as one line of text. The diary listens
 * on the stage and both tiles, so an event that travels up from a tile appears once for each of
 * them. Time stands still unless a test advances it, which makes the border between a swipe and a
 * pan exact.
 */
#include "platform/pointer.h"

#include "platform/clock.h"
#include "platform/stage.h"

#include <gtest/gtest.h>

namespace {

// A square of 100 pixels that can be pressed.
class Tile : public Sprite {
public:
    Tile(const char* name, double x) {
        setName(name);
        setX(x);
    }
    // The point is in the tile's own coordinates, so the tile at x = 100 covers 100 to 200 on the
    // stage.
    bool hits(Point point) override { return Rect{0, 0, 100, 100}.contains(point); }
};

// Writes down who was told what: "a.mouseDown ".
class Diary : public Object {
public:
    void listen(DisplayObject* object, std::initializer_list<const char*> types) {
        for (const char* type : types)
            object->addEventListener(type, on<&Diary::write>(this), false, 0, true);
    }
    // Names the object whose listener is running, not the one that was hit. For gestures the phase
    // and the offset follow, cut to whole numbers.
    void write(Event& event) {
        text += as<DisplayObject>(event.currentTarget)->name() + "." + event.type;
        if (auto* gesture = dynamic_cast<GestureEvent*>(&event)) {
            // Indexed by the phase, so the words must stand in the order of its values.
            static const char* const phases[] = {"begin", "update", "end"};
            text += std::string("(") + phases[gesture->phase] + " " + std::to_string(int(gesture->offset.x)) +
                    "," + std::to_string(int(gesture->offset.y)) + ")";
        }
        text += " ";
    }
    // Empties the text as well, so that each case starts with a blank page.
    std::string take() { return std::exchange(text, {}); }

    std::string text;
};

struct PointerTest : testing::Test {
    PointerTest() {
        Clock::useManual();
        stage->addChild(a);
        stage->addChild(b);
    }
    ~PointerTest() override { Clock::useReal(); }

    void listen(std::initializer_list<const char*> types) {
        // The list's type is spelled out because the pointers are to different classes.
        for (DisplayObject* object : std::initializer_list<DisplayObject*>{stage.get(), a.get(), b.get()}) {
            diary->listen(object, types);
        }
    }

    Ref<Stage> stage = make<Stage>(1024, 768);
    Ref<Tile> a = make<Tile>("a", 0), b = make<Tile>("b", 100);
    Ref<Diary> diary = make<Diary>();
    // Declared after the stage that it refers to, and therefore destroyed before it.
    Pointers pointers{*stage};
    const Point onA{50, 50}, onB{150, 50}, onNothing{500, 500};
};

TEST_F(PointerTest, AClickIsAPressAndAReleaseOnTheSameObject) {
    pointers.setMode(Pointers::Mode::TouchPoints);  // so that no drag becomes a gesture
    listen({PointerEvent::CLICK});
    struct Case {
        const char* what;
        Point press, release;
        const char* heard;
    };
    // The first release is 40 pixels away in both directions but still on the same tile. With two
    // tiles not even the stage hears a click, though it lies below both points.
    for (const Case& c : {Case{"one object", onA, {90, 90}, "a.click stage.click "},
                          {"two objects", onA, onB, ""},
                          {"nothing below: the stage itself", onNothing, onNothing, "stage.click "}}) {
        SCOPED_TRACE(c.what);
        pointers.press(c.press);
        pointers.release(c.release);
        EXPECT_EQ(diary->take(), c.heard);
    }
}

TEST_F(PointerTest, AnObjectTakenAwayUnderTheFingerIsNotClicked) {
    listen({PointerEvent::UP, PointerEvent::CLICK});
    pointers.press(onA);
    // The release now finds the bare stage, which was not what the finger pressed, so there is an
    // up but no click.
    stage->removeChild(a.get());
    pointers.release(onA);
    EXPECT_EQ(diary->take(), "stage.mouseUp ");
}

TEST_F(PointerTest, ASpriteWithoutMouseChildrenIsPressedOnAnyOfItsParts) {
    auto label = make<Tile>("label", 60);  // sticks out on the right, over the neighbour
    label->setMouseEnabled(false);
    b->addChild(label);
    listen({PointerEvent::DOWN});
    // The label covers 160 to 260 on the stage and its parent 100 to 200, so x = 250 is on the
    // label alone.
    const Point onLabelOnly = onB + Point{100, 0};
    const auto press = [&] {
        pointers.press(onLabelOnly);
        pointers.release(onLabelOnly);
        return diary->take();
    };
    EXPECT_EQ(press(), "stage.mouseDown ");
    // Now the children count as parts of b, even the label that takes no mouse itself.
    b->setMouseChildren(false);
    EXPECT_EQ(press(), "b.mouseDown stage.mouseDown ");
    b->setMouseEnabled(false);
    EXPECT_EQ(press(), "stage.mouseDown ");
}

TEST_F(PointerTest, RollingTellsOnlyWhoIsEnteredOrLeft) {
    auto child = make<Tile>("child", 0);
    a->addChild(child);
    listen({PointerEvent::OVER, PointerEvent::OUT});
    // The fixture's listen() covers the stage and the two tiles, not this child.
    diary->listen(child.get(), {PointerEvent::OVER, PointerEvent::OUT});
    pointers.move(onA);
    EXPECT_EQ(diary->take(), "stage.rollOver a.rollOver child.rollOver ");
    // The child hears that it was left although it is no longer on the stage, and the tile below
    // it hears nothing new.
    a->removeChild(child.get());
    pointers.move(onA);
    EXPECT_EQ(diary->take(), "child.rollOut ");
    pointers.move(onB);
    EXPECT_EQ(diary->take(), "a.rollOut b.rollOver ");
    // Whoever is left is told from the inside out, the reverse of entering.
    pointers.leaveStage();
    EXPECT_EQ(diary->take(), "b.rollOut stage.rollOut ");
}

TEST_F(PointerTest, ADragIsEitherASwipeOrAPanAndNeverAClick) {
    diary->listen(stage.get(), {GestureEvent::SWIPE, GestureEvent::PAN, PointerEvent::CLICK});
    struct Case {
        const char* what;
        double milliseconds;
        Point first, second;
        const char* heard;
    };
    // Six pixels each way are still a click. At 120 milliseconds a drag is a swipe, at 121 a pan.
    // A swipe gives directions: 5 down on a way of 50 counts as 0, 15 up on the same way as -1. A
    // pan's updates carry the step of each move, not the sum.
    for (const Case& c : {
             Case{"a tremble", 50, {6, 0}, {0, 6}, "stage.click "},
             {"quick to the right", 100, {30, 5}, {20, 0}, "stage.gestureSwipe(end 1,0) "},
             {"quick and slanted", 120, {-30, -15}, {-20, 0}, "stage.gestureSwipe(end -1,-1) "},
             {"slow",
              121,
              {30, 5},
              {20, 0},
              "stage.gesturePan(begin 0,0) stage.gesturePan(update 30,5) stage.gesturePan(update 20,0) "
              "stage.gesturePan(end 0,0) "},
         }) {
        SCOPED_TRACE(c.what);
        pointers.press(onA);
        // The time passes before the first move, so both moves happen at the same moment.
        Clock::advance(c.milliseconds);
        pointers.move(onA + c.first);
        pointers.move(onA + c.first + c.second);
        pointers.release(onA + c.first + c.second);
        EXPECT_EQ(diary->take(), c.heard);
    }
}

TEST_F(PointerTest, FurtherFingersCountOnlyAmongTouchPoints) {
    listen(
        {PointerEvent::DOWN, PointerEvent::TOUCH_BEGIN, PointerEvent::TOUCH_MOVE, PointerEvent::TOUCH_END});
    // The finger without a number comes first and acts as the mouse; finger 1 comes and goes while
    // it is down. Both are lifted at the end, so the next call starts afresh.
    const auto twoFingers = [&] {
        pointers.press(onNothing);
        pointers.press(onA, 1);
        pointers.move(onB, 1);
        pointers.release(onB, 1);
        pointers.release(onNothing);
        return diary->take();
    };
    EXPECT_EQ(twoFingers(), "stage.mouseDown ");
    pointers.setMode(Pointers::Mode::TouchPoints);
    // The first finger stays a mouse and sends no touch events. The move and the end go to the
    // tile under the finger at that moment, not to the one where it began.
    EXPECT_EQ(twoFingers(),
              "stage.mouseDown a.touchBegin stage.touchBegin b.touchMove stage.touchMove b.touchEnd "
              "stage.touchEnd ");
}

}  // namespace
