/*
 * Gives each test a game engine, a manual clock and a server that lives in the same process. A
 * request of the game arrives in answer(), which passes it to the network, notes the packet and
 * turns lost or late replies into errors. Tests name faults in advance or replace network.faultOf,
 * then move time with pass(), which also runs the loop that delivers answers. Much of the state
 * sits in singletons, so both constructor and destructor reset it.
 */
#pragma once

#include "engine/gomble_engine.h"
#include "engine/network_manager.h"
#include "engine/settings.h"
#include "game/sign_in.h"
#include "platform/clock.h"
#include "platform/loop.h"
#include "server/comm_state.h"
#include "server/data_layer.h"
#include "server/journal.h"
#include "server/login.h"
#include "server/server_comm.h"
#include "server/telemetry.h"
#include "social/social_network.h"
#include "stand_in/stand_in.h"

#include <gtest/gtest.h>

class FinishedStart final : public SignIn {
public:
    // Code that asks whether the initial loading is over gets yes at once.
    bool isInitialLoadingCompleted() const override { return true; }
};

// A game with a server of its own, in which time passes only when a test says so.
struct ServerTest : testing::Test {
    static constexpr const char* ANA = "100001";
    static constexpr const char* ZOE = "100002";

    ServerTest() {
        Clock::useManual();
        Telemetry::getInstance().clear();
        Settings::set("socialNetwork", "http://network.invalid");
        CommState::getInstance().reset();
        Journal::getInstance().clear();
        Http::setServer([this](const Http::Request& request) { return answer(request); });
        network.faultOf = [this](const std::string& packet) {
            const auto fault = std::ranges::find_if(faults, [&](const auto& entry) {
                // The quotes keep a command's name from matching inside a longer one.
                return packet.find('"' + entry.first + '"') != packet.npos;
            });
            // extract() takes the entry out of the map, so a fault strikes one packet and a
            // repeated attempt gets through.
            return fault == faults.end() ? StandIn::Fault::None : faults.extract(fault).mapped();
        };
        engine->install(make<NetworkManager>(std::vector<std::string>()));
        engine->install<SignIn>(make<FinishedStart>());
    }
    ~ServerTest() override {
        Login::getInstance().manualDisconnect();
        if (SocialNetwork::socialClient()) SocialNetwork::socialClient()->resetClient();
        Settings::set("socialNetwork", "");
        Settings::set("socialPlayer", "");
        // Cleared before and after the reset, so that neither older work nor anything the reset
        // may queue is left for the next test. The server goes last, as its function refers to
        // this fixture.
        Loop::clear();
        CommState::getInstance().reset();
        Loop::clear();
        Http::setServer(nullptr);
        Clock::useReal();
    }

    // Tenths of a second. What was asked in the last one is answered.
    void pass(int ticks) {
        // One tick moves the clock by one timer interval and turns the loop once. settle() then
        // turns it further without moving time, for work that leads to more work.
        for (int i = 0; i < ticks; ++i) {
            Clock::advance(CommState::TIMER_UPDATE_INTERVAL);
            Loop::turn();
        }
        settle();
    }
    void settle() {
        for (int i = 0; i < 5; ++i) Loop::turn();
    }

    // At the social network and the game server.
    void signIn(const std::string& player) {
        Settings::set("socialPlayer", player);
        SocialNetwork::init(engine->EngineNetworkManager(), [](bool) {});
        settle();
        // A failed ASSERT leaves this helper and not the test that called it, which then runs on
        // signed out.
        ASSERT_TRUE(SocialNetwork::isFacebookUsersReady());
        Login::getInstance().signInToServer(player, SocialNetwork::socialClient()->signedRequest());
        pass(1);
        ASSERT_TRUE(Login::getInstance().isConnected());
    }

    // At the game server alone, whatever it answers.
    void askToSignIn(const std::string& player) {
        // Fetches the signed request straight from the simulated social network, past the game's
        // own client. It neither waits nor checks, so the caller has to pass time and look at
        // isConnected().
        const std::string token = network.social.login(player);
        Login::getInstance().signInToServer(player, network.social.loginOf(token).signedRequest);
    }

    // Begins the game as the player does, signed in or not.
    void start(const std::string& player = "") {
        Login::getInstance().manualDisconnect();
        CommState::getInstance().reset();
        // Without a name the game starts signed out, and load() has to do without a connection.
        if (!player.empty()) signIn(player);
        DataLayer::getInstance().load();
        pass(30);
    }

    // Writes down how each command ended.
    CommandStatus note(const std::string& name) {
        // An ok result adds the name and a space, any other puts an exclamation mark between them:
        // "save " or "save! ".
        return [this, name](const CommandResult& result) { diary += name + (result.ok ? " " : "! "); };
    }

    Files::Result answer(const Http::Request& request) {
        const std::string target = request.address.substr(request.address.find('/', 7));
        const auto reply = network.answer(request.isPost ? "POST" : "GET", target, request.body);
        std::map<std::string, std::string> form;
        StandIn::readForm(request.body, form);
        // Noted before the reply is looked at, so packets whose answer gets lost are listed too.
        if (form.contains("simRequest")) packets.push_back(nlohmann::json::parse(form["simRequest"]));
        // The game is told of a failure now, while the body is kept for a test that wants to hand
        // it in later.
        if (reply.isLate) lateAnswers.push_back(reply.answer.body);
        if (reply.isLost || reply.isLate) return {.error = "no answer"};
        return {.bytes = reply.answer.body, .status = reply.answer.status};
    }

    Ref<GombleEngine> engine = make<GombleEngine>();
    StandIn::Network network{StandIn::newTown({{"Kitchen", "<World/>"}}, 1'700'000'000'000)};
    std::vector<nlohmann::json> packets;           // as they left
    std::map<std::string, StandIn::Fault> faults;  // of the next packet with that command
    std::vector<std::string> lateAnswers;
    std::string diary;
};
