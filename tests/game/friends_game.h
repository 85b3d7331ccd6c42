#pragma once

#include "engine/game_clock.h"
#include "engine/settings.h"
#include "game/played_game.h"
#include "platform/files.h"
#include "server/comm_state.h"
#include "server/login.h"
#include "social/social_network.h"
#include "stand_in/stand_in.h"

// The whole game in a town of friends, all of whom can come and play on a device of their own.
struct FriendsGame : PlayedGame {
    FriendsGame() {
        network.install();
        for (const char* name : ADDRESSES) Settings::set(name, "http://network.invalid/login");
        Settings::set("socialNetwork", "http://network.invalid");
    }
    ~FriendsGame() override {
        leave();
        for (const char* name : ADDRESSES) Settings::set(name, "");
        Settings::set("socialPlayer", "");
        StandIn::Network::uninstall();
    }

    // To the offer to sign in. Without a name the player chooses one on the login page.
    void open(const std::string& player = "") {
        leave();
        std::filesystem::create_directories(folder.path + "/" + player);
        Storage::setFolder(folder.path + "/" + player);
        Settings::set("socialPlayer", player);
        // It outlives a game, but its timer stopped with that one: nothing would be sent.
        CommState::getInstance().reset();
        preloader = make<GomblePreloader>();
        ASSERT_TRUE(waitFor("popup_pre_facebook")) << Log::lastError();
        // The client outlives a game, and asks the network manager of the first one.
        SocialNetwork::init(GombleEngine::getInstance()->EngineNetworkManager(), [](bool) {});
    }
    // To the popup that tells what friends have sent.
    void startAs(const std::string& player) {
        ASSERT_NO_FATAL_FAILURE(open(player));
        press("ui_pre_facebook_button_green");
        ASSERT_TRUE(waitFor("popup_gifting")) << Log::lastError();
    }
    void toChapterMenu() {
        press("ui_popup_close");
        ASSERT_TRUE(waitFor("chapterMenuScreen"));
        passOffer();
    }
    // Chance may bring one after the presents.
    void passOffer() {
        frames(60);
        WholeGame::waitFor([] { return GombleEngine::getInstance()->inputEnabled(); });
        if (popups().isShowing(PopupManager::POPUP_BUY_PROMO_BUNDLE)) press("ui_popup_close");
    }
    // Loses the line in the menus, and signs in again.
    void reconnectAs(const std::string& playerId) {
        Login::getInstance().onConnectionLost();
        ASSERT_TRUE(waitFor("popup_server_disconnect"));
        press("ui_popup_reconnect_button");
        ASSERT_TRUE(waitFor("ui_pre_facebook_button_green"));
        press("ui_pre_facebook_button_green");
        ASSERT_TRUE(waitFor(playerId));
        press(playerId);
    }
    // What is still to be told travels before.
    void leave() {
        if (preloader) frames(300);
        Login::getInstance().manualDisconnect();
        if (SocialNetwork::socialClient()) SocialNetwork::socialClient()->resetClient();
        end();
        Storage::finish();
        GameClock::serverOffset = 0;
    }

    static constexpr const char* ADDRESSES[] = {"socialNetwork", "socialNetworkProbe", "generalProbe"};
    StandIn::Network network{
        StandIn::newTown({{"Kitchen", Files::readNow("data/map/level_1_1.xml").bytes}}, 1'700'000'000'000)};
};
