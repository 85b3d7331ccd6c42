#include "dialogs/friend_selector_popup.h"
#include "dialogs/shops_on_stage.h"
#include "dialogs/staff_blocker_popup.h"
#include "engine/network_manager.h"
#include "engine/settings.h"
#include "server/comm_state.h"
#include "server/login.h"
#include "social/social_network.h"
#include "stand_in/stand_in.h"

namespace {

// Ana has 120 friends, and 40 of them play.
struct FriendSelectorTest : ShopsOnStage {
    FriendSelectorTest() {
        Settings::set("socialNetwork", "http://network.invalid");
        Settings::set("socialPlayer", "ana");
        // Set before the network is initialised, so that its first requests already end up here.
        Http::setServer([this](const Http::Request& request) {
            const std::string target = request.address.substr(request.address.find('/', 7));
            const auto reply = network.answer(request.isPost ? "POST" : "GET", target, request.body);
            return Files::Result{.bytes = reply.answer.body, .status = reply.answer.status};
        });
        SocialNetwork::loadSocialData(packaged("data/social.xml"));
        SocialNetwork::init(&monitor, [](bool) {});
        pass(100);
    }
    ~FriendSelectorTest() override {
        Loop::clear();
        SocialNetwork::socialClient()->resetClient();
        Http::setServer(nullptr);
        for (const char* name : {"socialNetwork", "socialPlayer"}) Settings::set(name, "");
    }

    MultiFriendSelectorPopup& open(const ActionArgs& args = {}) {
        return *as<MultiFriendSelectorPopup>(&show(PopupManager::POPUP_ADD_FRIEND, args));
    }
    // The first button ticks or unticks all, so the friends begin at 1 and the sizes below are one
    // more than the friends shown.
    const std::vector<Ref<UIButton>>& entries(const char* id = PopupManager::POPUP_ADD_FRIEND) {
        return as<FriendList>(popups->getPopup(id)->scrollElement())->buttons();
    }
    static bool isTicked(const UIButton& entry) {
        return const_cast<UIButton&>(entry).findImageObject("addfriend_checkmark")->visible();
    }
    std::string confirmText() {
        return popups->getPopup(PopupManager::POPUP_ADD_FRIEND)
            ->findTextObject("ui_popup_daily_visit_rewards_button")
            ->getText();
    }

    StandIn::Network network{StandIn::newTown({}, 0)};
    NetworkManager monitor{{}};
};

TEST_F(FriendSelectorTest, AsksFiftyAtATimeAndKeepsTheOthersTicked) {
    MultiFriendSelectorPopup& selector = open({Value::List{"SelectAll"}});
    ASSERT_EQ(entries().size(), 1 + MultiFriendSelectorPopup::MAX_DISPLAYABLE_FRIENDS);
    EXPECT_TRUE(isTicked(*entries()[0]));
    // The button names the size of the next batch, not of the whole choice: 99 are ticked, 50 go
    // now and 49 remain.
    EXPECT_TRUE(confirmText().ends_with(" (50)"));

    const auto asked = selector.takeRecipients();
    EXPECT_EQ(asked.size(), 50u);
    EXPECT_EQ(selector.ticked().size(), 49u);
    selector.onAsked(asked);
    // Of 120 friends 50 have been asked, which leaves 70, more than were ticked.
    EXPECT_EQ(entries().size(), 1 + 70u);  // those who haven't been asked
    EXPECT_TRUE(confirmText().ends_with(" (49)"));
}

TEST_F(FriendSelectorTest, KeepsWhoIsTickedInSightWhateverIsLookedFor) {
    MultiFriendSelectorPopup& selector = open();
    EXPECT_FALSE(selector.findButton("ui_popup_button_accept")->mouseEnabled());
    // Kept as a copy of the id, because the search below fills the list anew.
    const std::string chosen = entries()[1]->mUserID;
    entries()[1]->doUIButtonAction();
    EXPECT_TRUE(confirmText().ends_with(" (1)"));

    UIObjectSubType_Text* field = selector.findTextObject("txt_add_friend_search");
    field->changeText("nobody is called that");
    // The change is announced by hand, as it would be after typing, so that the search runs.
    field->textField()->dispatchEvent(Event::CHANGE);
    // The button for all and the ticked friend, whose name doesn't match the search.
    ASSERT_EQ(entries().size(), 2u);
    EXPECT_EQ(entries()[1]->mUserID, chosen);

    // Everybody in sight is ticked, so the button for all clears the choice instead of adding to
    // it.
    entries()[0]->doUIButtonAction();  // all, that is the one: off again
    EXPECT_TRUE(selector.ticked().empty());
    selector.displayFriendList(true);
    // The 40 friends who play, and the button for all.
    EXPECT_EQ(entries().size(), 1 + 40u);
}

TEST_F(FriendSelectorTest, WhoWasAskedAtOneBlockerMayBeAskedAtTheNext) {
    const char* FRIENDS = PopupManager::POPUP_STAFFING_FRIENDS;
    auto* selector = as<MultiFriendSelectorPopup>(popups->getPopup(FRIENDS));
    auto* blocker = as<StaffBlockerPopup>(popups->getPopup(PopupManager::POPUP_STAFF_BLOCKER));
    CommState::getInstance().reset();
    Login::getInstance().signInToServer("100001", SocialNetwork::socialClient()->signedRequest());
    pass(1000);
    ASSERT_TRUE(Login::getInstance().isConnected());
    // Returns the length of the list as it was on opening and asks a batch only afterwards, so a
    // call shows the effect of the ones before it and not its own.
    const auto mayBeAskedAt = [&](const std::string& id) {
        const auto node = make<BlockerNode>(
            Xml::parse("<Node ID='" + id + "'><Button><name>b</name><action>15</action></Button></Node>"));
        blocker->setBlockerNode(node.get());
        blocker->askFriend();
        popups->update();
        EXPECT_TRUE(popups->isShowing(FRIENDS));
        const size_t count = entries(FRIENDS).size();
        selector->onAsked(selector->takeRecipients());
        popups->hideAllPopups();
        return count;
    };
    const size_t all = mayBeAskedAt("cactus");
    EXPECT_LT(mayBeAskedAt("cactus"), all);
    // Another blocker has its own record and starts with the full list; the one for the first
    // blocker is still there when it is opened again.
    EXPECT_EQ(mayBeAskedAt("urchin"), all);
    EXPECT_LT(mayBeAskedAt("cactus"), all) << "there they have been asked";
    // The login is shared by the whole program, so it must not stay connected for the tests that
    // follow.
    Login::getInstance().manualDisconnect();
}

}  // namespace
