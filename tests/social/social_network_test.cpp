/*
 * Runs SocialNetwork, its portraits and the PostManager against a network that lives in the test
 * process. Http::setServer hands the requests to the answer() of `network`, while `asked` notes
 * the addresses, `isOpen` cuts the line and `change` rewrites a reply on its way back. Replies
 * come as the loop turns, so a test calls logIn() or turn() before it looks at the results.
 * Settings, server and client are shared by the process, so the fixture clears them at the end.
 */
#include "social/social_network.h"

#include "assets/pictures.h"
#include "engine/loc_manager.h"
#include "engine/network_manager.h"
#include "engine/settings.h"
#include "platform/clock.h"
#include "platform/loop.h"
#include "social/post_manager.h"
#include "social/social_picture_fetcher.h"
#include "stand_in/stand_in.h"

#include <gtest/gtest.h>

namespace {

// Ana Lopez at a social network of the test's own.
struct SocialNetworkTest : testing::Test {
    SocialNetworkTest() {
        Settings::set("socialNetwork", "http://network.invalid");
        Settings::set("socialPlayer", "ana");
        Settings::set("socialApplicationPage", "http://network.invalid/mubos/page");
        Settings::set("staticContent", "http://static.invalid/");
        Http::setServer([this](const Http::Request& request) {
            asked.push_back(request.address);
            // The address has been noted by now, so `asked` counts the tries that fail as well.
            if (!isOpen) return Files::Result{.error = "no answer"};
            const std::string target = request.address.substr(request.address.find('/', 7));
            auto reply = network.answer(request.isPost ? "POST" : "GET", target, request.body);
            if (change) change(reply.answer.body);
            return Files::Result{.bytes = reply.answer.body, .status = reply.answer.status};
        });
        LocManager::getInstance().initialize();
        turn();
        LocManager::getInstance().loadLanguage("english");
        SocialNetwork::loadSocialData(Xml::parse(Files::readNow("data/social.xml").bytes));
    }
    ~SocialNetworkTest() override {
        // What is still queued goes first, so that nothing of this test runs in the next one. The
        // server has to go too, since its lambda holds `this`.
        Loop::clear();
        SocialNetwork::socialClient()->resetClient();
        Http::setServer(nullptr);
        for (const char* name : {"socialNetwork", "socialPlayer", "socialApplicationPage", "staticContent"}) {
            Settings::set(name, "");
        }
    }
    void turn() {
        // One answer can lead to the next request, so a single turn may not be enough for a whole
        // chain.
        for (int i = 0; i < 5; ++i) Loop::turn();
    }
    void logIn() {
        SocialNetwork::init(&monitor, [this](bool loggedIn) { isLoggedIn = loggedIn; });
        turn();
    }

    StandIn::Network network{StandIn::newTown({}, 0)};
    NetworkManager monitor{{}};
    std::vector<std::string> asked;
    std::function<void(std::string& reply)> change;
    bool isOpen = true;
    bool isLoggedIn = false;
};

TEST_F(SocialNetworkTest, KnowsThePlayerAndTheFriendsSoonAfterTheLogin) {
    logIn();
    EXPECT_TRUE(isLoggedIn);
    ASSERT_TRUE(SocialNetwork::isFacebookUsersReady());
    EXPECT_FALSE(SocialNetwork::isConnectedToFacebook());  // the monitor knows of no network
    EXPECT_EQ(SocialNetwork::currentPlayer()->name, "Ana Lopez");
    EXPECT_EQ(SocialNetwork::friendUsers()->size(), 120u);
    EXPECT_EQ(SocialNetwork::playingFriendUsers().size(), 40u);
    EXPECT_EQ(SocialNetwork::getFriendFirstName("100002"), "Zoe");
    EXPECT_EQ(SocialNetwork::getFriendLastName("100002"), "Baker");
    EXPECT_EQ(SocialNetwork::getFriendName("7"), "NAME NOT FOUND");
    EXPECT_TRUE(network.social.isSigned("100001", SocialNetwork::socialClient()->signedRequest()));
}

TEST_F(SocialNetworkTest, DoesWithoutANetworkThatDoesntAnswer) {
    isOpen = false;
    logIn();
    EXPECT_FALSE(isLoggedIn);
    EXPECT_FALSE(SocialNetwork::currentPlayer());
    EXPECT_TRUE(SocialNetwork::playingFriendUsers().empty());
}

TEST_F(SocialNetworkTest, NobodyIsLoggedInWhoHasClosedThePageMeanwhile) {
    SocialNetwork::init(&monitor, [](bool) {});
    // init() has asked, but the loop hasn't turned yet, so the player leaves before the answers
    // are dealt with. They mustn't log anybody in, and a later login must still work.
    SocialNetwork::closeFBScreen();
    turn();
    EXPECT_FALSE(SocialNetwork::isLoggedInToFacebook());
    EXPECT_FALSE(SocialNetwork::currentPlayer());
    logIn();
    EXPECT_TRUE(isLoggedIn);
}

TEST_F(SocialNetworkTest, KnowsNobodyWithoutAnId) {
    change = [](std::string& reply) {
        // The whole body is compared, so just the answer about the player loses its id.
        if (reply == R"({"id":"100001","name":"Ana Lopez"})") reply = R"({"name":"Ana Lopez"})";
    };
    logIn();
    EXPECT_FALSE(SocialNetwork::currentPlayer());
    EXPECT_FALSE(SocialNetwork::isFacebookUsersReady());
}

TEST_F(SocialNetworkTest, HasNoFriendsWhereTheAnswerIsNestedWithoutEnd) {
    change = [](std::string& reply) {
        // The word "installed" picks out the answer about the friends. Its replacement is nested
        // 100,000 deep, which could exhaust the stack of code that calls itself for each level;
        // the login must survive it and leave the list empty.
        if (reply.find("installed") != reply.npos)
            reply = std::string(100'000, '[') + std::string(100'000, ']');
    };
    logIn();
    EXPECT_TRUE(isLoggedIn);
    EXPECT_TRUE(SocialNetwork::playingFriendUsers().empty());
}

TEST_F(SocialNetworkTest, ShowsNoPortraitThatWouldFillTheMemory) {
    logIn();
    User friendOfAna(User::FACEBOOK, "100777", "Big Bob");
    friendOfAna.pictureUrl = FBSite::pictureAddress("100002");
    const auto portrait = [&](int size) {
        bool isAnswered = false;
        Ref<Pixels> shown;
        // `size` is captured by value because `change` stays set after this call has returned.
        change = [size](std::string& reply) { reply = picture(size, size); };
        friendOfAna.id += "7";  // each is fetched once
        SocialNetwork::getUserPicture(
            [&](const Ref<Bitmap>& bitmap) {
                isAnswered = true;
                shown = bitmap->pixels();
            },
            &friendOfAna);
        turnUntil([&] { return isAnswered; });
        return bool(shown);
    };
    EXPECT_TRUE(portrait(400));  // twice as many stored ones
    EXPECT_FALSE(portrait(600));
}

TEST_F(SocialNetworkTest, PostsInTheLanguageOfTheMoment) {
    logIn();
    for (const auto& [language, part] :
         {std::pair{"english", "act 3 of FISH with 450 points and 12 peppers"},
          std::pair{"german", "Akt 3 von FISCH mit 450 Punkten und 12 Chilis"}}) {
        LocManager::getInstance().loadLanguage(language);
        PostManager::getInstance().shareActComplete(2, 3, 450, 12);
        turn();
        const auto& posts = network.state["posts"];
        // One call leaves two posts, the text for the wall and then the action, so the last two
        // entries belong to the current language.
        const auto &text = posts[posts.size() - 2], &action = posts.back();
        EXPECT_EQ(text["path"], "/me/feed");
        EXPECT_NE(text["description"].get<std::string>().find(part), std::string::npos)
            << text["description"];
        EXPECT_EQ(text["picture"], "http://static.invalid/fbicons/share.png");
        EXPECT_EQ(action["path"], "/me/mubos:complete");
        EXPECT_TRUE(action.contains("acts"));
    }
    LocManager::getInstance().loadLanguage("english");

    SocialNetwork::closeFBScreen();
    const size_t count = network.state["posts"].size();
    PostManager::getInstance().shareMomUnlocked();
    turn();
    EXPECT_EQ(network.state["posts"].size(), count);
}

TEST_F(SocialNetworkTest, FetchesAPortraitOnceForAllWhoAsk) {
    logIn();
    // Drops the requests of the login, so that `asked` counts nothing but portraits later.
    asked.clear();
    std::vector<Ref<Bitmap>> pictures;
    const auto collect = [&](const Ref<Bitmap>& picture) { pictures.push_back(picture); };
    User* friendUser = SocialNetwork::friendUsers()->front().get();
    for (User* user : {friendUser, friendUser, static_cast<User*>(nullptr)})
        SocialNetwork::getUserPicture(collect, user);
    // The call without a user is answered at once, with a bitmap that has no pixels. The two for
    // the same friend wait for a single request and then share its pixels.
    ASSERT_EQ(pictures.size(), 1u);
    EXPECT_FALSE(pictures[0]->pixels());
    while (pictures.size() < 3) Loop::turn();
    EXPECT_EQ(asked.size(), 1u);
    EXPECT_EQ(pictures[1]->pixels(), pictures[2]->pixels());
    EXPECT_EQ(pictures[1]->pixels()->width(), 50);
}

TEST_F(SocialNetworkTest, APortraitThatDidntComeIsAskedForAgainAfterAWhile) {
    logIn();
    // From here on time moves through advance() alone, so the pause can't run out by itself.
    Clock::useManual();
    const auto isShown = [] {
        // Empty means no answer yet, false an answer without a picture; a plain bool would mix up
        // the two.
        std::optional<bool> shown;
        SocialNetwork::getUserPicture(
            [&](const Ref<Bitmap>& picture) { shown = picture->pixels() != nullptr; },
            SocialNetwork::friendUsers()->front().get());
        EXPECT_TRUE(turnUntil([&] { return shown.has_value(); }));
        return shown == true;
    };
    isOpen = false;
    EXPECT_FALSE(isShown());
    asked.clear();
    EXPECT_FALSE(isShown());
    EXPECT_TRUE(asked.empty()) << "the line has only just been tried";
    isOpen = true;
    Clock::advance(SocialPictureFetcher::PAUSE);
    EXPECT_TRUE(isShown());
    // The clock is shared with the other tests. EXPECT goes on after a failure, so this line is
    // still reached then.
    Clock::useReal();
}

}  // namespace
