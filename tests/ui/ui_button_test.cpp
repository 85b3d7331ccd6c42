/*
 * Presses buttons on a stage and checks when they act, how they move and what they leave behind. A
 * press shrinks the button at once; the release turns the engine's input off and starts an
 * animation that is over within 210 ms, and at its end the action is called and the input comes
 * back. The fake manager installed in the engine records the calls, so the tests tap, let time
 * pass and then count them. The state is looked at again when the animation ends, so things that
 * happen in between can still stop the action.
 */
#include "ui/ui_button.h"

#include "fake_manager.h"
#include "engine/visit.h"
#include "fake_popups.h"
#include "game_on_stage.h"

namespace {

struct Buttons : GameOnStage {
    Buttons() { engine->install(manager); }

    // 100 pixels wide, 50 high, at 200, 100.
    Ref<UIButton> build(const std::string& keys) {
        return make<UIButton>(
            Xml::parse("<Button><name>button</name><x>200</x><y>100</y><w>100</w><h>50</h>"
                       "<manager>EngineResizeManager</manager>" +
                       keys + "</Button>"));
    }
    // Scaling about the centre also moves x and y, so the centre is taken from the bounds and not
    // from the position.
    static Point centreOf(UIButton& button) {
        const Rect bounds = button.boundsIn(nullptr);
        return {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
    }

    static constexpr const char* COUNT = "<buttonFunction>count</buttonFunction>";
    // The first is the button's centre, 200 + 100 / 2 and 100 + 50 / 2; the other is well outside
    // it.
    const Point onButton{250, 125}, besideButton{500, 500};
    Ref<ResizeManager> manager = make<ResizeManager>();
};

TEST_F(Buttons, GrowAndShrinkAboutTheirCentreAndActOnce) {
    const auto button =
        show(build(std::string(COUNT) + "<action>3</action><action>abc</action><action>2.9</action>"));
    button->actionArgs().push_back("added by the owner");
    app.pointers().press(onButton);
    EXPECT_LT(button->scaleX(), 1);  // it gives at once
    app.pointers().release(onButton);
    EXPECT_EQ(button->scaleX(), 1);
    // The input is off from the release on, which is why the second tap below isn't heard and the
    // action runs once.
    EXPECT_FALSE(engine->inputEnabled());
    tap(onButton);  // the second of a double press

    pass(100);
    // Halfway through, the button is at its largest tested size, while its centre hasn't moved and
    // the action is still to come.
    EXPECT_NEAR(button->scaleX(), 1.05, 1e-9);
    EXPECT_NEAR(centreOf(*button).x, onButton.x, 1e-9);
    EXPECT_NEAR(centreOf(*button).y, onButton.y, 1e-9);
    EXPECT_TRUE(manager->calls.empty());
    pass(110);
    EXPECT_NEAR(button->scaleX(), 1, 1e-9);
    EXPECT_NEAR(button->x(), 200, 1e-9);
    EXPECT_TRUE(engine->inputEnabled());

    ASSERT_EQ(manager->calls.size(), 1u);
    const ActionArgs& args = manager->calls[0];
    EXPECT_EQ(args[0].object<UIButton>(), button.get());
    // The button itself comes first and is left out here. The actions of the node follow as whole
    // numbers: abc counts as 0 and 2.9 loses its fraction. What was pushed onto actionArgs later
    // comes last.
    EXPECT_EQ(Value(ActionArgs(args.begin() + 1, args.end())).text(), "3,0,2,added by the owner");
    manager->calls.clear();  // the arguments hold the button
}

TEST_F(Buttons, ActOnlyWhenTheyMay) {
    struct Case {
        const char* when;
        const char* keys;
        std::function<void(UIButton&)> arrange;
        size_t calls;
    };
    const auto nothing = [](UIButton&) {};
    const auto popups = make<FakePopups>();
    engine->install<PopupManager>(popups);
    // Takes the manager's field by reference, so the popup is made and stored there only when the
    // case is arranged. The button then moves from the engine into that popup.
    const auto inPopup = [&](Ref<Popup>& popup) {
        return [&](UIButton& button) {
            popups->isShown = true;
            popup = show(make<Popup>());
            popup->addChild(&button);
        };
    };
    // A touch area takes the tap for its button even after the button has moved to 700, but not
    // while the button is hidden. With a popup shown, a button acts if it is inside the current
    // popup or the one over it, and stays still behind them. A misspelt screen leads to no action,
    // whereas the right one does.
    for (const Case& c : {
             Case{"ordinarily", "", nothing, 1},
             {"on another object of the manager", "<screen>screen</screen>", nothing, 1},
             {"without feedback", "<animateButton>false</animateButton>", nothing, 1},
             {"on a touch area",
              "<touchArea><width>100</width><height>50</height><x>200</x><y>100</y></touchArea>",
              [](UIButton& button) { button.setX(700); }, 1},
             {"in the popup", "", inPopup(popups->mCurrentPopup), 1},
             {"in the popup over it", "", inPopup(popups->mCurrentChildPopup), 1},
             {"behind a popup", "", [&](UIButton&) { popups->isShown = true; }, 0},
             {"while its list moves", "", [](UIButton& button) { button.isDragged = true; }, 0},
             {"while input is off", "", [&](UIButton&) { engine->setInputEnabled(false); }, 0},
             {"not for the mouse", "<mouseEnabled>no</mouseEnabled>", nothing, 0},
             {"switched off", "<active>false</active>", nothing, 0},
             {"hidden", "<touchArea><width>100</width><height>50</height><x>200</x><y>100</y></touchArea>",
              [](UIButton& button) { button.setVisible(false); }, 0},
             {"without an action", "<noFunction>true</noFunction>", nothing, 0},
             {"with a misspelt screen", "<screen>scren</screen>", nothing, 0},
         }) {
        SCOPED_TRACE(c.when);
        const auto button = show(build(COUNT + std::string(c.keys)));
        c.arrange(*button);
        tap(onButton);
        // Longer than the whole animation, so a call that is due has come and one that isn't would
        // show up.
        pass(250);
        EXPECT_EQ(manager->calls.size(), c.calls);

        // The engine, the manager and the popups serve all cases, so what a case changed is put
        // back before the next one.
        manager->calls.clear();
        popups->isShown = false;
        popups->mCurrentPopup = popups->mCurrentChildPopup = nullptr;
        engine->setInputEnabled(true);
        button->cleanUp();
        engine->removeChildren();
    }
}

TEST_F(Buttons, HearAStillTapAtTheirVeryEdge) {
    const auto button = show(build(COUNT));
    // One pixel inside the corner. The press draws the edges in, so the finger may be beside the
    // smaller button when it lifts; the tap has to count all the same.
    tap({201, 101});
    pass(250);
    EXPECT_EQ(manager->calls.size(), 1u);
    manager->calls.clear();
}

TEST_F(Buttons, LeaveTheInputOffUnderABusySignThatCameMeanwhile) {
    const auto button = show(build(COUNT));
    tap(onButton);
    pass(50);
    // Put up while the animation runs and kept until the end of the test. The button still acts,
    // but its end must not turn on the input that the sign holds off.
    const BusySign busySign(engine->contentSprite());
    pass(250);
    EXPECT_FALSE(engine->inputEnabled());
    EXPECT_EQ(manager->calls.size(), 1u);
    manager->calls.clear();
}

TEST_F(Buttons, LetGoWhenTheFingerSlidesOff) {
    const auto button = show(build(COUNT));
    // A scale other than 1 shows that letting go brings back the earlier scale and doesn't simply
    // set 1.
    button->setScaleY(1.5);
    app.pointers().press(onButton);
    app.pointers().move(besideButton);
    EXPECT_EQ(button->scaleX(), 1);
    EXPECT_EQ(button->scaleY(), 1.5);
    app.pointers().release(besideButton);
    pass(250);
    EXPECT_TRUE(manager->calls.empty());
}

TEST_F(Buttons, ThatEndDuringTheirPressGiveTheInputBackAndDontAct) {
    // Once with cleanUp before the removal and once with the removal alone.
    for (bool cleanedUp : {true, false}) {
        auto button = show(build(COUNT));
        tap(onButton);
        pass(50);
        if (cleanedUp) button->cleanUp();
        engine->removeChild(button.get());
        app.pointers().move(besideButton);
        // Drops the test's own reference in the middle of the animation. The tap had turned the
        // input off, so it has to come back without the button reaching its normal end.
        button.reset();
        pass(250);
        EXPECT_TRUE(engine->inputEnabled());
        EXPECT_TRUE(manager->calls.empty());
    }
}

TEST_F(Buttons, DontActOnceTheirPlaceIsAnother) {
    const auto popups = make<FakePopups>();
    engine->install<PopupManager>(popups);
    struct Case {
        const char* what;
        std::function<void()> happens;
    };
    for (const Case& c : {Case{"a popup has come", [&] { popups->isShown = true; }},
                          Case{"the player has gone on", [] { Visit::begin(); }}}) {
        SCOPED_TRACE(c.what);
        popups->isShown = false;
        const auto button = show(build(COUNT));
        tap(onButton);
        pass(50);
        // The tap was accepted 50 ms ago and the action is still pending. It is dropped when the
        // animation ends, but the input is given back.
        c.happens();
        pass(250);
        EXPECT_TRUE(engine->inputEnabled());
        EXPECT_TRUE(manager->calls.empty());
        engine->removeChild(button.get());
    }
}

TEST_F(Buttons, MayStartAWaitThatKeepsTheOthersStill) {
    const auto button = show(build("<buttonFunction>showSpinner</buttonFunction>"));
    tap(onButton);
    pass(250);
    EXPECT_TRUE(LoadingAnimation::getInstance().isShown());
    EXPECT_FALSE(engine->inputEnabled());
    // The action left its busy sign with the manager. The input returns when that sign is
    // released, not at the end of the button's animation.
    manager->busySign = nullptr;
    EXPECT_TRUE(engine->inputEnabled());
}

TEST_F(Buttons, ShowTheirTooltipUnderThePointer) {
    const auto button = build(
        "<tooltip><tooltipType>tooltipright</tooltipType><y>60</y>"
        "<TextField><width>80</width><height>20</height></TextField>"
        "<subasset><type>frameleft</type><name>l</name></subasset>"
        "<subasset><type>frameright</type><name>r</name></subasset></tooltip>");
    show(button);
    button->enableInteractions(true);
    // The tooltip is the button's last child. It starts hidden and appears while the pointer is
    // over the button.
    DisplayObject* tip = button->getChildAt(button->numChildren() - 1);
    EXPECT_FALSE(tip->visible());
    app.pointers().move(onButton);
    EXPECT_TRUE(tip->visible());
    app.pointers().move(besideButton);
    EXPECT_FALSE(tip->visible());
    app.pointers().move(onButton);
    button->isDragged = true;
    tap(onButton);  // refused, but hides it
    EXPECT_FALSE(tip->visible());
}

}  // namespace
