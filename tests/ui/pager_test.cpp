/*
 * Drives paged lists and button grids on a stage without a window, by finger or by their arrow
 * functions, and checks which page they end on and where their panel lies. Small subclasses open
 * up the protected position and window. Pages slide over time, so most checks first let 320
 * milliseconds pass; some look on purpose while the slide is still running. The last test does the
 * same for the turning busy sign, frame by frame.
 */
#include "game_on_stage.h"
#include "ui/loading_animation.h"
#include "ui/scrollable_container.h"
#include "ui/scrollable_element.h"

namespace {

// Cards of 100 × 50 pixels.
class Cards final : public ScrollableElement {
public:
    using ScrollableElement::ScrollableElement;
    void createFromTemplate() override {
        for (int i = 0; i < count; ++i) {
            auto card = make<Sprite>();
            card->graphics().beginFill(0);
            card->graphics().drawRect(0, 0, 100, 50);
            addElement(card);
        }
    }
    double position() const { return panelPosition(); }
    // Seven cards at three a page make pages 0, 1 and 2, the last with a single card. A test that
    // changes the number must call updateList(true) for it to show.
    int count = 7;
};

constexpr const char* ARROWS =
    "<ArrowPrevious><name>p</name><w>40</w><h>40</h><x>0</x><y>200</y></ArrowPrevious>"
    "<ArrowNext><name>n</name><w>40</w><h>40</h><x>400</x><y>200</y></ArrowNext>";
// A page is three cards with their gaps of 10, which makes 330 and matches the ViewableWidth given
// below.
constexpr double STEP = 3 * (100 + 10);
// The middle of the first card and the middles of the two arrows, which lie at y 200 to 240, below
// the visible cards.
const Point onCards{50, 25}, onNext{420, 220}, onPrevious{20, 220};

struct Lists : GameOnStage {
    Ref<Cards> build(const std::string& keys = "", bool horizontal = true) {
        auto list = make<Cards>(
            Xml::parse(
                "<ScrollableElement><componentSpacingX>10</componentSpacingX><componentSpacingY>10"
                "</componentSpacingY><ViewableWidth>330</ViewableWidth><ViewableHeight>190</ViewableHeight>" +
                std::string(ARROWS) + keys + "</ScrollableElement>"),
            horizontal, !horizontal);
        list->init();
        show(list);
        list->updateList();
        return list;
    }
};

TEST_F(Lists, TurnOnePageAtATime) {
    const auto list = build();
    struct Case {
        const char* what;
        std::function<void()> act;
        int page;
    };
    // The cases share one list and build on each other: each starts on the page where the one
    // before ended, so their order matters.
    for (const Case& c : {
             Case{"a press on the arrow", [&] { tap(onNext); }, 1},
             {"two quick presses", [&] { tap(onNext), tap(onNext); }, 2},
             {"at the last page", [&] { tap(onNext); }, 2},
             {"a drag to the right",
              [&] {
                  drag(onCards, {40, 0});
              },
              1},
             {"a drag to the left",
              [&] {
                  drag(onCards, {-40, 0});
              },
              2},
             {"a flick to the right",
              [&] {
                  flick(onCards, {60, 0});
              },
              1},
             {"a flick upwards",
              [&] {
                  flick(onCards, {0, -20});
              },
              1},
             {"back by the arrow", [&] { tap(onPrevious); }, 0},
             {"at the first page",
              [&] {
                  flick(onCards, {60, 0});
              },
              0},
             {"a drag beyond the edge",
              [&] {
                  drag(onCards, {60, 0});
              },
              0},
         }) {
        SCOPED_TRACE(c.what);
        c.act();
        pass(320);
        // Despite its name, pageCount() gives the page now shown, counted from 0.
        EXPECT_EQ(list->pageCount(), c.page);
        EXPECT_EQ(list->position(), -c.page * STEP);
        // A drag switches off the input of the cards; it must be back once the movement is over.
        EXPECT_TRUE(list->mouseChildren());
    }
}

TEST_F(Lists, KeepTheirPageWhenTheyChangeIfItIsStillThere) {
    const auto list = build();
    list->pressNextArrow();
    pass(320);
    list->updateList(true);
    EXPECT_EQ(list->position(), -STEP);
    // With one card or none, page 1 no longer exists, so the list falls back to the first page.
    for (int count : {1, 0}) {
        list->count = count;
        list->updateList(true);
        EXPECT_EQ(list->pageCount(), 0);
        EXPECT_EQ(list->position(), 0);
    }
    list->count = 7;
    list->updateList(true);
    // The earlier page is not remembered: with seven cards again, the list stays at the start.
    EXPECT_EQ(list->position(), 0);
}

TEST_F(Lists, MakePagesAsTheirNodeSays) {
    struct Case {
        const char* keys;
        bool horizontal;
        double step;
    };
    // A vertical step is a card of 50 with its gap of 10, three to a page by default. Four
    // elements asked for by the node make 240, more than the visible height. A width of 200 in the
    // node replaces the real 100 of the cards: 2 × 210 = 420.
    for (const Case& c : {Case{"", true, STEP},
                          {"", false, 3 * 60},
                          {"<ViewableVerticalElements>4</ViewableVerticalElements>", false, 4 * 60},
                          {"<ViewableHorizontalElements>2</ViewableHorizontalElements>"
                           "<overrideElementWidth>200</overrideElementWidth>",
                           true, 2 * 210}}) {
        const auto list = build(c.keys, c.horizontal);
        // Called directly and not tapped, since the lists of the earlier cases have not been taken
        // off the stage.
        list->pressNextArrow();
        pass(320);
        EXPECT_EQ(list->position(), -c.step);
    }
}

TEST_F(Lists, TakenAwayDuringADragReactAgainWhenTheyComeBack) {
    const auto list = build();
    app.pointers().press(onCards);
    pass(200);
    app.pointers().move(onCards + Point{-50, 0});
    EXPECT_FALSE(list->mouseChildren());
    engine->removeChild(list.get());
    // The finger lifts while the list is off the stage, so the list cannot count on seeing the
    // release to end its drag.
    app.pointers().release(onCards);
    show(list);
    EXPECT_TRUE(list->mouseChildren());
    EXPECT_EQ(list->position(), 0);
}

TEST_F(Lists, NameTheirPictures) {
    const auto files = ScrollableElement::getAssetBundle(Xml::parse(
        "<List><assetPath>own</assetPath><Template><Button><name>a</name><assetPath>a.png</assetPath>"
        "<subasset><name>b</name><assetPath>b.png</assetPath></subasset></Button></Template></List>"));
    // Just the button and its subasset inside the template count; the list's own assetPath is left
    // out.
    ASSERT_EQ(files.size(), 2u);
    EXPECT_EQ(files[0].name + files[1].name, "ab");
}

class Grid final : public ScrollableContainer {
public:
    using ScrollableContainer::ScrollableContainer;
    double position() const { return panelPosition(); }
    // Where the visible part lies and how large its mask is, for checking the computed width.
    Rect window() {
        return {_viewablePanel->x(), _viewablePanel->y(), double(_maskWidth), double(_maskHeight)};
    }
    int shownButtons() const {
        return int(
            std::count_if(_buttons.begin(), _buttons.end(), [](const auto& b) { return b->visible(); }));
    }
};

struct Grids : GameOnStage {
    // Cells of 90 × 40 with gaps of 10, two rows, room for three columns.
    Ref<Grid> build(int buttons) {
        std::string node =
            "<ScrollableContainer><name>grid</name><x>512</x><y>300</y><marginX>350</marginX><frameWidth>20</"
            "frameWidth>"
            "<componentWidth>90</componentWidth><componentHeight>40</componentHeight><componentSpacingX>10"
            "</componentSpacingX><componentSpacingY>10</componentSpacingY><maskHeight>110</maskHeight>"
            "<subasset TYPE='frame-list'/><numOfComponents>" +
            std::to_string(buttons) +
            "</numOfComponents>"
            "<Button TYPE='arrow-previous'><name>p</name><w>40</w><h>40</h></Button>"
            "<Button TYPE='arrow-next'><name>n</name><w>40</w><h>40</h></Button>";
        for (int i = 0; i < buttons; ++i) node += "<Button><name>b</name><w>90</w><h>40</h></Button>";
        return show(make<Grid>(Xml::parse(node + "</ScrollableContainer>"), true));
    }
};

TEST_F(Grids, ShowTheButtonsOfOnePage) {
    const auto grid = build(10);
    EXPECT_EQ(grid->window().width, 300);
    grid->setVisible(true);
    // Two rows of three columns show 6 of the 10 buttons, which leaves 4 for the second page.
    EXPECT_EQ(grid->shownButtons(), 6);
    grid->pressNextArrow();
    // While the page slides, both the old and the new buttons must be visible; those out of view
    // are hidden again at the end.
    EXPECT_EQ(grid->shownButtons(), 10);
    // The flag is set for the length of the slide and cleared after it.
    EXPECT_TRUE(grid->buttonArray()[0]->isDragged);
    grid->pressNextArrow();
    pass(320);
    EXPECT_EQ(grid->pageCount(), 1);
    EXPECT_EQ(grid->position(), -300);
    EXPECT_EQ(grid->shownButtons(), 4);
    EXPECT_FALSE(grid->buttonArray()[0]->isDragged);

    const auto busySign = make<BusySign>(engine->contentSprite());
    // As long as a busy sign is up, the arrow does nothing and the page stays at 1.
    grid->pressPreviousArrow();
    EXPECT_EQ(grid->pageCount(), 1);
    busySign->end();

    engine->removeChild(grid.get());
    show(grid);
    // A grid that returns to the stage begins at its first page again.
    EXPECT_EQ(grid->pageCount(), 0);
}

TEST_F(Grids, GetAWindowAsWideAsTheyNeed) {
    // Four buttons in two rows need two columns of 100. The window shrinks to 200 and starts at
    // -100, so it stays centred.
    EXPECT_EQ(build(4)->window().width, 200);
    EXPECT_EQ(build(4)->window().x, -100);
    const auto grid = build(0);
    grid->pressNextArrow();
    EXPECT_EQ(grid->pageCount(), 0);
}

TEST_F(Grids, CanBeBuiltAgain) {
    const auto grid = build(4);
    // Counted before the repeats: each further init() must replace the buttons, children and
    // anchor bindings and not add to them.
    const int children = grid->numChildren(), bindings = GombleEngine::sUIAnchorManager->numElements();
    for (int i = 0; i < 5; ++i) grid->init();
    EXPECT_EQ(grid->buttonArray().size(), 4u);
    EXPECT_EQ(grid->numChildren(), children);
    EXPECT_EQ(GombleEngine::sUIAnchorManager->numElements(), bindings);
}

using Spinner = GameOnStage;

TEST_F(Spinner, TurnsAboutItsCentreOnEverySecondFrame) {
    const auto busySign = make<BusySign>(engine->contentSprite());
    // Looked up anew at each call, so that it gives null once the sign has been taken away.
    const auto picture = [&] { return engine->getChildByName("loadinganim"); };
    EXPECT_EQ(picture()->x(), 916);
    EXPECT_EQ(picture()->y(), 634);
    const Rect before = picture()->boundsIn(nullptr);
    app.frame(30);
    const double begin = picture()->rotation();
    for (int i = 0; i < 12; ++i) app.frame(1000.0 / 60);
    // Twelve frames give six turns of 15 degrees, 90 in all. The remainder ignores full circles,
    // in case the rotation wraps around in between.
    EXPECT_NEAR(std::remainder(picture()->rotation() - begin, 360), 6 * 15, 1e-6);
    const Rect after = picture()->boundsIn(nullptr);
    // The bounds of a turned picture change in size, so the middle is compared, to within a pixel.
    EXPECT_NEAR(after.x + after.width / 2, before.x + before.width / 2, 1);
    busySign->end();
    EXPECT_EQ(picture(), nullptr);
}

}  // namespace
