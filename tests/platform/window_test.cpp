/*
 * Runs the whole App with an offscreen SDL window, pushes SDL events into its queue and lets
 * frames handle them. The picture of a window is compared with the one drawn without it, and
 * presses, fingers and keys are followed from window coordinates to the listeners on the stage. An
 * event takes effect only in a later frame(), so each test pushes first and then runs frames. The
 * tests that need SDL's video are skipped where it can't start.
 */
#include "platform/window.h"

#include "assets/pictures.h"
#include "drawing.h"
#include "platform/app.h"
#include "platform/bitmap.h"
#include "platform/text_field.h"
#include "temporary_folder.h"

#include <SDL.h>
#include <fstream>
#include <gmock/gmock.h>

namespace {

// A window that nobody sees, also where there is a display.
struct WindowTest : testing::Test {
    void SetUp() override {
        // Must be set before SDL starts its video part, which chooses the driver then.
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        // What stays loaded has a name, by which the leak check passes over it.
        static const bool sLoaded =
            SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && SDL_GL_LoadLibrary(nullptr) == 0;
        if (!sLoaded) GTEST_SKIP() << "SDL can't draw without a display here: " << SDL_GetError();
    }
};

// A file that is missing or unreadable gives empty bytes and so no picture, which the caller has
// to check.
Ref<Pixels> readPng(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    return Pixels::decode(std::string(std::istreambuf_iterator<char>(file), {}), 1);
}

// One of everything that is drawn in a way of its own.
void fill(Stage& stage) {
    stage.addChild(rectangle({0, 0, 200, 200}, 0xf4e2c0));
    auto ball = make<Sprite>();
    ball->graphics().lineStyle(3, 0x402010);
    ball->graphics().beginFill(0xff8030);
    ball->graphics().drawCircle(30, 30, 27);
    auto picture = make<Pixels>(60, 60);
    picture->drawObject(ball.get());
    // The same picture at three sizes, at x = 30, 75 and 102, each turned and half transparent.
    for (double scale : {1.0, 0.5, 0.2}) {
        auto small = make<Bitmap>(picture);
        small->setScale(scale);
        small->setRotation(20);
        small->setAlpha(0.7);
        small->setPosition(30 + 90 * (1 - scale), 5);
        stage.addChild(small);
    }
    // Reaches 20 below the picture, which is 60 high, so the lowest rows have to stay empty.
    auto half = make<Bitmap>(picture->part({0, 0, 30, 80}));
    half->setPosition(130, 20);
    stage.addChild(half);

    // The colons are needed because the local variable hides the function of the same name. This
    // picture comes from packed bytes, unlike the drawn one above.
    auto packed = make<Bitmap>(Pixels::decode(::picture(20, 20, 0x208040), 2));
    packed->setPosition(170, 60);
    stage.addChild(packed);

    auto masked = rectangle({0, 0, 80, 80}, 0x3060c0), mask = rectangle({10, 10, 60, 30}, 0);
    masked->setPosition(20, 90);
    mask->setRotation(15);
    // As a child the mask has its place and turn within the object that it cuts.
    masked->addChild(mask);
    masked->setMask(mask.get());
    stage.addChild(masked);

    auto text = make<TextField>(100, 30);
    text->setFormat({.font = "Gomble", .size = 20});
    text->setText("Peppers");
    text->setPosition(100, 110);
    stage.addChild(text);
}

TEST_F(WindowTest, ShowsWhatAPictureOfTheUnseenGameShows) {
    const TemporaryFolder folder;
    for (bool window : {false, true}) {
        // Lives for one round, so the first app is gone before the one with a window starts.
        App app({.stageWidth = 200, .stageHeight = 200, .window = window});
        fill(app.stage());
        app.frame();
        ASSERT_TRUE(app.savePicture(folder.path + (window ? "/window.png" : "/unseen.png")));
    }
    const Ref<Pixels> window = readPng(folder.path + "/window.png"),
                      unseen = readPng(folder.path + "/unseen.png");
    ASSERT_TRUE(window && unseen);
    int different = 0;
    for (int i = 0; i < 200 * 200; ++i) {
        const uint32_t a = window->pixelAt(i % 200, i / 200), b = unseen->pixelAt(i % 200, i / 200);
        for (int shift : {16, 8, 0}) {
            // The shift is done before the "&". A pixel counts once, however many of its colours
            // differ by more than a quarter of the range; opacity isn't compared.
            if (std::abs(int(a >> shift & 0xff) - int(b >> shift & 0xff)) > 64) {
                ++different;
                break;
            }
        }
    }
    // One in a thousand of the 40,000 pixels.
    EXPECT_LT(different, 40);  // edges that are softened in another way
}

struct Presses : Object {
    void hear(Event& event) { places.push_back(static_cast<PointerEvent&>(event).stage); }
    std::vector<Point> places;
};

TEST_F(WindowTest, PressesArriveInStagePixelsWhateverTheWindowsSize) {
    App app({.stageWidth = 200, .stageHeight = 100, .window = true});
    auto presses = make<Presses>();
    app.stage().addEventListener(PointerEvent::DOWN, on<&Presses::hear>(presses.get()));
    // Takes window coordinates, and the frame that follows handles the event.
    const auto press = [&](int x, int y) {
        SDL_Event event{.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = x, .y = y}};
        SDL_PushEvent(&event);
        app.frame();
    };
    press(50, 50);
    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 400, 400);  // twice as large, between black bars
    // Lets the app take in the new size before a press is converted by it.
    app.frame();
    // The stage of 200 x 100 is shown twice as large, 400 x 200, with bars of 100 above and below.
    // So this is 100 / 2 and (200 - 100) / 2, again (50, 50).
    press(100, 200);
    press(100, 50);  // on the upper bar
    EXPECT_THAT(presses->places, testing::ElementsAre(Point{50, 50}, Point{50, 50}));
}

TEST_F(WindowTest, AThumbOnTheBlackBarIsNoFinger) {
    App app({.stageWidth = 200, .stageHeight = 100, .window = true});
    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 400, 400);
    app.frame();
    auto presses = make<Presses>();
    app.stage().addEventListener(PointerEvent::DOWN, on<&Presses::hear>(presses.get()));
    app.stage().setTouchArea({20, 0, 180, 100});  // the game has a bar of its own
    // Each finger has its own number and none is lifted. If one of the first two counted, the
    // third would be a further finger and send no mouseDown.
    int id = 7;
    // SDL gives fingers as fractions of the window. The first is at (100, 40), on the upper bar;
    // the second at (20, 200), which is x = 10 on the stage and left of the touch area; the third
    // lands on (50, 50).
    for (const Point place : {Point{0.25, 0.1}, Point{0.05, 0.5}, Point{0.25, 0.5}}) {
        SDL_Event event{
            .tfinger = {.type = SDL_FINGERDOWN, .fingerId = id++, .x = float(place.x), .y = float(place.y)}};
        SDL_PushEvent(&event);
    }
    app.frame();
    EXPECT_THAT(presses->places, testing::ElementsAre(Point{50, 50}));
}

// Needs no window, since fitInto only calculates. It answers whether the wished size fits and
// otherwise reduces it in place.
TEST(Window, OpensMaximisedWhereItsTitleOrItsLowestStripWouldBeOutOfReach) {
    struct Case {
        SDL_Point desktop, restored;
        bool fits;
    };
    // Where it doesn't fit, the height becomes the desktop's less 40: 768 gives 728. A desktop of
    // 773 could hold 768 but leaves just 5 pixels, so it gets 733. The width shrinks only if the
    // desktop is narrower, as with 800.
    for (const Case& c : {Case{{1920, 1053}, {1024, 768}, true},
                          {{1366, 768}, {1024, 728}, false},
                          {{1280, 773}, {1024, 733}, false},
                          {{800, 600}, {800, 560}, false}}) {
        SCOPED_TRACE(std::to_string(c.desktop.x) + " x " + std::to_string(c.desktop.y));
        SDL_Point size{1024, 768};
        EXPECT_EQ(Window::fitInto(c.desktop, size), c.fits);
        EXPECT_EQ(size.x, c.restored.x);
        EXPECT_EQ(size.y, c.restored.y);
    }
}

struct Picture : DisplayObject {
    void draw(Canvas&) override { ++timesDrawn; }
    int timesDrawn = 0;
};

TEST_F(WindowTest, DrawsNothingWhileItIsMinimised) {
    App app({.window = true});
    auto picture = make<Picture>();
    app.stage().addChild(picture);
    // The change is handled in the first of the three frames, and before that frame draws:
    // otherwise minimising would count 1 and coming back 2.
    const auto framesDrawnAfter = [&](SDL_WindowEventID change) {
        SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = uint8_t(change)}};
        SDL_PushEvent(&event);
        picture->timesDrawn = 0;
        for (int i = 0; i < 3; ++i) app.frame();
        return picture->timesDrawn;
    };
    // A minimised window can come back in either way, and both must start the drawing again.
    for (const SDL_WindowEventID back : {SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_MAXIMIZED}) {
        EXPECT_EQ(framesDrawnAfter(SDL_WINDOWEVENT_MINIMIZED), 0);
        EXPECT_EQ(framesDrawnAfter(back), 3);
    }
    EXPECT_EQ(framesDrawnAfter(SDL_WINDOWEVENT_FOCUS_LOST), 3) << "it may still be seen";
}

struct Keys : Object {
    void hear(Event& event) { pressed += static_cast<KeyEvent&>(event).key + " "; }
    std::string pressed;
};

TEST_F(WindowTest, AHeldKeyIsPressedOnceButErasesLetterByLetter) {
    App app({.window = true});
    auto keys = make<Keys>();
    app.stage().addEventListener(KeyEvent::DOWN, on<&Keys::hear>(keys.get()));
    auto field = make<TextField>();
    field->setEditable(true);
    // Typed, not set: a text that was set would be a proposal, which the first Backspace erases
    // whole.
    field->type("chili");
    app.stage().addChild(field);
    app.stage().setFocus(field.get());
    for (SDL_Keycode key : {SDLK_ESCAPE, SDLK_BACKSPACE}) {
        // One real press and two repeats, as SDL sends them for a key that is held.
        for (uint8_t repeat : {0, 1, 1}) {
            SDL_Event event{.key = {.type = SDL_KEYDOWN, .repeat = repeat, .keysym = {.sym = key}}};
            SDL_PushEvent(&event);
        }
    }
    app.frame();
    // The listener hears each key once, without the repeats. The field erases for all three
    // events, which leaves two of the five letters.
    EXPECT_EQ(keys->pressed, "back Backspace ");
    EXPECT_EQ(field->text(), "ch");
}

}  // namespace
