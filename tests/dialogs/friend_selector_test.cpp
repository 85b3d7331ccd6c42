#include "dialogs/friend_selector_popup.h"
#include "dialogs/shops_on_stage.h"
#include "engine/network_manager.h"
#include "engine/settings.h"
#include "social/social_network.h"
#include "stand_in/stand_in.h"

namespace {

// Ana has 120 friends, and 40 of them play.
struct FriendSelectorTest : ShopsOnStage {
    FriendSelectorTest() {
        Settings::set("socialNetwork", "http://network.invalid");
        Settings::set("socialPlayer", "ana");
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
    const std::vector<Ref<UIButton>>& entries() {
        return as<FriendList>(popups->getPopup(PopupManager::POPUP_ADD_FRIEND)->scrollElement())->buttons();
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
    EXPECT_TRUE(confirmText().ends_with(" (50)"));

    const auto asked = selector.takeRecipients();
    EXPECT_EQ(asked.size(), 50u);
    EXPECT_EQ(selector.ticked().size(), 49u);
    selector.onAsked(asked);
    EXPECT_EQ(entries().size(), 1 + 70u);  // those who haven't been asked
    EXPECT_TRUE(confirmText().ends_with(" (49)"));
}

TEST_F(FriendSelectorTest, KeepsWhoIsTickedInSightWhateverIsLookedFor) {
    MultiFriendSelectorPopup& selector = open();
    EXPECT_FALSE(selector.findButton("ui_popup_button_accept")->mouseEnabled());
    const std::string chosen = entries()[1]->mUserID;
    entries()[1]->doUIButtonAction();
    EXPECT_TRUE(confirmText().ends_with(" (1)"));

    UIObjectSubType_Text* field = selector.findTextObject("txt_add_friend_search");
    field->changeText("nobody is called that");
    field->textField()->dispatchEvent(Event::CHANGE);
    ASSERT_EQ(entries().size(), 2u);
    EXPECT_EQ(entries()[1]->mUserID, chosen);

    entries()[0]->doUIButtonAction();  // all, that is the one: off again
    EXPECT_TRUE(selector.ticked().empty());
    selector.displayFriendList(true);
    EXPECT_EQ(entries().size(), 1 + 40u);
}

}  // namespace
