/*
 * Checks when the network manager calls itself ready and which changes of the connection it
 * reports. Requests are answered by a function in the fixture that knows one reachable address,
 * and a diary writes down the events in their order. Time is manual, so each test moves the clock
 * and then turns the loop to let timers and answers through.
 */
#include "engine/network_manager.h"

#include "local_server.h"
#include "platform/clock.h"
#include "platform/http.h"
#include "platform/loop.h"

#include <gtest/gtest.h>

namespace {

struct Diary : Object {
    void write(Event& event) { text += event.type + " "; }
    std::string text;
};

struct NetworkManagerTest : testing::Test {
    NetworkManagerTest() {
        Clock::useManual();
        Http::setServer([this](const Http::Request& request) {
            const bool isUp = request.address == up;
            // Even a 404 proves that somebody answered, so it counts as a connection; only an
            // error means there is none.
            return isUp ? Files::Result{.status = 404} : Files::Result{.error = "no route"};
        });
        for (const char* type :
             {NetworkManager::NETWORK_MANAGER_READY, NetworkManager::NETWORK_CONNECTION_LOST,
              NetworkManager::NETWORK_CONNECTION_GAINED}) {
            network->addEventListener(type, on<&Diary::write>(diary.get()));
        }
    }
    ~NetworkManagerTest() override {
        // Waiting callbacks and the server function refer to this fixture, so both must go before
        // it does.
        Loop::clear();
        Http::setServer(nullptr);
        Clock::useReal();
    }

    std::string up;
    Ref<Diary> diary = make<Diary>();
    Ref<NetworkManager> network =
        make<NetworkManager>(std::vector<std::string>{"http://social", "http://any"});
};

TEST_F(NetworkManagerTest, IsReadyAfterTwoReportsThenTellsOfChangesOnly) {
    network->start();
    EXPECT_EQ(diary->text, "");
    Loop::turn();
    EXPECT_EQ(diary->text, "connection_lost ready connection_lost ");
    EXPECT_FALSE(network->networkAvailable());

    up = "http://any";
    // Five minutes with the same good answer add a single connection_gained to the diary.
    for (int minute = 0; minute < 5; ++minute) {
        Clock::advance(60'000);
        Loop::turn();
        Loop::turn();
    }
    EXPECT_EQ(diary->text, "connection_lost ready connection_lost connection_gained ");
    EXPECT_TRUE(network->facebookAvailable());
}

TEST_F(NetworkManagerTest, ASilentNetworkDoesNotHoldUpTheStart) {
    Http::setServer(nullptr);
    const LocalServer silent([](const std::string&) { return ""; });
    // The diary listens to the former manager only, so this test asks the new one directly.
    network = make<NetworkManager>(std::vector<std::string>{silent.address, silent.address});
    network->start();
    Loop::turn();
    EXPECT_FALSE(network->isReady());
    // After two seconds without a report the manager gives up waiting. It is ready then, but still
    // without a network.
    Clock::advance(2'000);
    Loop::turn();
    EXPECT_TRUE(network->isReady());
    EXPECT_FALSE(network->networkAvailable());
}

}  // namespace
