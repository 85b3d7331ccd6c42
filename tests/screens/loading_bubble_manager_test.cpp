/*
 * Follows the speech bubble of the loading screen in the display list: attach puts it up at the
 * first line, a pause follows each line before the last, and detach takes it away. The manager is
 * a singleton that outlives a test's room, so each test ends with detach.
 */
#include "screens/loading_bubble_manager.h"

#include "engine/loc_manager.h"
#include "ui/game_on_stage.h"

namespace {

struct LoadingBubbles : GameOnStage {
    // Who speaks, by the line; nothing between two of them.
    std::string line() const {
        const DisplayObject* bubble = room->getChildByName("loadingbubble");
        if (!bubble || !bubble->visible()) return "";
        return as<TextField>(as<Sprite>(const_cast<DisplayObject*>(bubble))->getChildAt(1))->text();
    }

    const Ref<Sprite> room = show(make<Sprite>());
    LoadingBubbleManager& bubbles = LoadingBubbleManager::getInstance();
};

TEST_F(LoadingBubbles, SpeakOneAfterTheOtherWithAPauseAfterEach) {
    bubbles.attach(room.get());
    EXPECT_EQ(line(), "Mmmh, peppers.");
    pass(1500);
    EXPECT_EQ(line(), "");
    pass(1500);
    EXPECT_EQ(line(), "Stand up straight!");

    bubbles.detach();
    EXPECT_EQ(room->numChildren(), 0);
    // A timer that went on after detach would show here, as the next line falls due within this
    // time.
    pass(3000);
    EXPECT_EQ(room->numChildren(), 0);

    bubbles.attach(room.get());
    EXPECT_EQ(line(), "Mmmh, peppers.");
    pass(3 * 60'000);
    EXPECT_EQ(line(), "Loading the fun!");  // the last one stays
    bubbles.detach();
}

TEST_F(LoadingBubbles, SpeakThePlayersLanguageAsSoonAsItIsThere) {
    LocManager& texts = LocManager::getInstance();
    texts.initialize();
    pass(10);
    bubbles.attach(room.get());
    EXPECT_EQ(line(), "Mmmh, peppers.");
    texts.loadLanguage("german");
    // The line on show changes at once; its place in the order stays, so the second line comes
    // next.
    EXPECT_EQ(line(), "Mmmh, Chilis.");
    pass(3000);
    EXPECT_EQ(line(), "Steh gerade!");
    bubbles.detach();
}

}  // namespace
