#include "popups/popup_manager.h"

#include "engine/file_event_library.h"
#include "server/login.h"
#include "ui/game_on_stage.h"

namespace {

struct Popups : GameOnStage {
    Popups() {
        engine->install(popups);
        popups->start();
        pass(500);  // their pictures come
    }

    // What is on screen a frame later: nothing, or the short name of a popup.
    std::string next() {
        popups->update();
        const Popup* shown = popups->getCurrentPopupDisplayed();
        if (!shown) return "";
        EXPECT_TRUE(engine->contains(shown));
        EXPECT_TRUE(shown->findButton(shown->buttonArray().front()->name())->stage());
        return shown->name().substr(std::string("popup_").size());
    }
    std::string afterHiding() {
        popups->hidePopup();
        return next();
    }

    Ref<PopupManager> popups = make<PopupManager>();
};

TEST_F(Popups, OfOneFrameComeOneAfterTheOther) {
    popups->showPopup("popup_pre_facebook");
    popups->showPopup("popup_facebook");
    popups->showPopup("popup_facebook");
    popups->showPopup("popup_that_nobody_has_defined");
    EXPECT_EQ(next(), "pre_facebook");
    EXPECT_EQ(next(), "pre_facebook");
    EXPECT_EQ(afterHiding(), "facebook");
    EXPECT_EQ(afterHiding(), "");
    EXPECT_FALSE(popups->isPopupShown());
}

TEST_F(Popups, LieOverTheOneThatIsUpWhichComesBack) {
    popups->showPopup("popup_pre_facebook");
    EXPECT_EQ(next(), "pre_facebook");
    popups->showPopup("popup_server_disconnect", {}, true);  // has time
    popups->showPopup("popup_facebook");
    popups->showPopup("popup_progression_loss");  // both in one frame: the later one first
    EXPECT_EQ(next(), "progression_loss");
    EXPECT_EQ(afterHiding(), "facebook");
    EXPECT_EQ(afterHiding(), "pre_facebook");
    EXPECT_EQ(afterHiding(), "server_disconnect");
    EXPECT_EQ(afterHiding(), "");
}

// However they are closed: by their button, by the back key, or with all others at the end of a film.
TEST_F(Popups, TellWhatTheServerHasToSayOnceUntilTheyAreClosed) {
    for (const auto& [news, popup] : {std::pair{FileEventLibrary::SERVER_DISCONNECTED, "server_disconnect"},
                                      {FileEventLibrary::SERVER_ERROR, "server_error"},
                                      {FileEventLibrary::SERVER_UPDATE, "update_required"}}) {
        SCOPED_TRACE(popup);
        const auto tell = [news] { Login::getInstance().eventDispatcher()->dispatchEvent(news); };
        for (int time = 0; time < 2; ++time) {
            tell();
            tell();
            EXPECT_EQ(next(), popup);
            tell();
            EXPECT_EQ(afterHiding(), "");
        }
    }
}

TEST_F(Popups, ComeBackAsTheyLayAfterAnInterruption) {
    popups->showPopup("popup_update_required");
    next();
    popups->showPopup("popup_pre_facebook");
    next();
    popups->interruptWith("popup_server_error");
    EXPECT_EQ(next(), "server_error");
    popups->showPopup("popup_exit_application");
    EXPECT_EQ(next(), "exit_application");
    for (const char* covered : {"popup_pre_facebook", "popup_server_error"}) popups->showPopup(covered);
    for (const char* below : {"server_error", "pre_facebook", "update_required", ""})
        EXPECT_EQ(afterHiding(), below);
}

// What lies below them goes without a trace.
TEST_F(Popups, GoAlsoWhileAnotherLiesOverThem) {
    for (const char* popup : {"popup_update_required", "popup_pre_facebook", "popup_server_error"}) {
        popups->showPopup(popup);
        next();
    }
    popups->dismiss("popup_pre_facebook");
    EXPECT_EQ(next(), "server_error");
    popups->dismiss("popup_update_required");
    EXPECT_EQ(next(), "server_error");
    EXPECT_EQ(afterHiding(), "");
    EXPECT_FALSE(popups->isPopupShown());
}

// Whatever waits is shown some time: a won level ends with its popup.
TEST_F(Popups, GetLostNeitherInALongQueueNorBehindAClosedOne) {
    std::vector<std::string> names = popups->popupNames();
    ASSERT_GT(names.size(), 5u);
    for (const std::string& name : names) popups->showPopup(name);
    for (const std::string& name : names) {
        EXPECT_EQ("popup_" + next(), name);
        popups->hidePopup();
    }

    popups->showPopup("popup_pre_facebook");
    next();
    popups->showPopup("popup_facebook");
    popups->hidePopup();  // as a button that asks for another popup and closes its own
    EXPECT_EQ(next(), "facebook");
    popups->hideAllPopups();
    EXPECT_EQ(next(), "");
    EXPECT_FALSE(popups->isPopupShown());
}

// Their pictures pop up and fade, in which nothing else is held up.
TEST_F(Popups, LeaveNothingBehind) {
    const int before = engine->contentSprite()->numChildren();
    for (const double shown : {0, 50, 500}) {
        SCOPED_TRACE(shown);
        popups->showPopup("popup_exit_application");
        EXPECT_EQ(next(), "exit_application");
        for (double time = 0; time < shown; time += 10) pass(10), popups->update();
        EXPECT_EQ(afterHiding(), "");
        for (int i = 0; i < 12; ++i) pass(10), popups->update();
        EXPECT_EQ(engine->contentSprite()->numChildren(), before);
    }
}

// Whatever the game wants to tell waits until the finger's press has done its work.
TEST_F(Popups, AreClosedByTheirOwnButtonAlsoWhenOthersComeMeanwhile) {
    popups->showPopup("popup_exit_application");
    next();
    const Rect place = popups->mCurrentPopup->findButton("ui_pre_facebook_button_green")->boundsIn(nullptr);
    tap({place.x + place.width / 2, place.y + place.height / 2});
    pass(50);
    popups->interruptWith("popup_server_error");
    popups->showPopup("popup_pre_facebook");
    popups->interruptWith("popup_update_required");
    popups->dismiss("popup_update_required");  // what it was about has gone
    EXPECT_EQ(next(), "exit_application");
    pass(300);
    EXPECT_EQ(next(), "server_error");
    EXPECT_EQ(afterHiding(), "pre_facebook");
    EXPECT_EQ(afterHiding(), "");
}

// A button of the popup manager's own, pressed as a player does.
TEST_F(Popups, CloseByTheirButtonsAlsoUnderTheBusySign) {
    struct Case {
        const char *popup, *button;
        bool closes;
    };
    for (const Case& c : {Case{"popup_server_error", "ui_server_button_close", true},
                          {"popup_exit_application", "ui_pre_facebook_button_green", true},
                          {"popup_update_required", "ui_popup_reconnect_button", false}}) {
        SCOPED_TRACE(c.button);
        popups->showPopup(c.popup);
        next();
        engine->setInputEnabled(false);
        PopupButton* button = popups->getPopup(c.popup)->findButton(c.button);
        const Rect place = button->boundsIn(nullptr);
        tap({place.x + place.width / 2, place.y + place.height / 2});
        pass(300);
        EXPECT_EQ(popups->isPopupShown(), !c.closes);
        engine->setInputEnabled(true);
        popups->hideAllPopups();
    }
}

}  // namespace
