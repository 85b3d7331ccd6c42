/*
 * Sends requests through Http::send and Files::read to small servers on this machine, or to a
 * function set in the network's place. Answers come back through the callbacks made by collect and
 * pile up in results while waitForAnswers turns the loop. The tests show where the two ways
 * differ: send hands over any status with its body, while read follows a redirect and turns a 404
 * into an error.
 */
#include "platform/http.h"

#include "local_server.h"
#include "turn_until.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using testing::HasSubstr;

std::string response(const std::string& status, const std::string& body) {
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) +
           "\r\nConnection: close\r\n\r\n" + body;
}

// Requests are collected with their answers while the loop turns.
struct HttpTest : testing::Test {
    // Keeps a proxy named in the environment from standing between the tests and their local
    // servers.
    HttpTest() { setenv("no_proxy", "127.0.0.1", 1); }
    ~HttpTest() override {
        // Callbacks still waiting hold this fixture, so they have to be dealt with while results
        // exists.
        Loop::clear();
        Http::setTimeout(30'000);
    }

    Files::Done collect(const std::string& name) {
        return [this, name](const Files::Result& result) { results.emplace(name, result); };
    }
    // The count is the total since the test began, not the number of new answers. The ten further
    // turns give a surplus answer time to show up.
    void waitForAnswers(size_t count) {
        turnUntil([&] { return results.size() >= count; });
        for (int turn = 0; turn < 10; ++turn) Loop::turn();
        if (results.size() != count)  // ends the test
            throw std::runtime_error(std::to_string(results.size()) + " answers");
    }

    // A multimap, so that a second answer under the same name raises the size instead of being
    // dropped.
    std::multimap<std::string, Files::Result> results;
};

TEST_F(HttpTest, PostsHandOverWhateverTheServerSays) {
    LocalServer server([](const std::string& request) {
        // The request itself is the body of the answer, which lets the test read what was really
        // sent.
        return response(request.find("broken") == std::string::npos ? "200 OK" : "500 Oops", request);
    });
    for (int i = 0; i < 30; ++i) {
        const std::string name = i == 7 ? "broken" : std::to_string(i);
        Http::send({.address = server.address + "/game",
                    .isPost = true,
                    .body = "simRequest=" + name,
                    .headers = {{"Content-Type", "text/plain"}, {"pragma", "no-cache\r\nevil: yes"}}},
                   collect(name));
    }
    EXPECT_TRUE(results.empty());
    waitForAnswers(30);
    for (const auto& [name, result] : results) {
        SCOPED_TRACE(name);
        EXPECT_TRUE(result.ok()) << result.error;
        EXPECT_EQ(result.status, name == "broken" ? 500 : 200);
        EXPECT_THAT(result.bytes, HasSubstr("POST /game HTTP"));
        EXPECT_THAT(result.bytes, HasSubstr("pragma: no-cacheevil: yes\r\n"));
        EXPECT_THAT(result.bytes, HasSubstr("Content-Type: text/plain\r\n"));
        EXPECT_TRUE(result.bytes.ends_with("\r\n\r\nsimRequest=" + name));
    }
}

TEST_F(HttpTest, APostThatIsNotAnsweredIsNotSentAgain) {
    std::atomic<int> heard = 0;
    LocalServer server([&heard](const std::string&) {
        // Counts what reaches the server, since a repeated post would not show in the answers.
        ++heard;
        return std::string("HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: keep-alive\r\n\r\nok");
    });
    for (size_t i = 1; i <= 3; ++i) {
        Http::send({.address = server.address, .isPost = true, .body = "buy"}, collect("answer"));
        // Waits before the next post, so that a later one may meet a connection the earlier answer
        // offered to keep open.
        waitForAnswers(i);
    }
    EXPECT_EQ(heard, 3);
}

TEST_F(HttpTest, WhatCannotBeReadIsAnErrorThatKeepsTheKeysOfItsAddress) {
    LocalServer server([](const std::string& request) {
        if (request.starts_with("GET /silent")) return std::string();
        if (request.starts_with("GET /moved"))
            return std::string("HTTP/1.1 302 Found\r\nLocation: /here\r\n\r\n");
        return request.starts_with("GET /here") ? response("200 OK", "text")
                                                : response("404 Not Found", "sorry");
    });
    struct Case {
        std::string address;
        const char* bytes;
        // Empty where the read should succeed. Otherwise it is the part of the message that names
        // the path without its query, where the key stands.
        const char* error;
    };
    const std::vector<Case> cases = {
        {server.address + "/here?key=secret", "text", ""},
        {server.address + "/moved?key=secret", "text", ""},
        {server.address + "/gone?key=secret", "", "/gone: status 404"},
        {server.address + "/silent?key=secret", "", "/silent: Timeout"},
        {"http://127.0.0.1:1/closed?key=secret", "", "/closed: Couldn't connect"}};
    for (const Case& c : cases) {
        // Set anew before each read, although the requests then run together: the test relies on a
        // request keeping the timeout that held when it was made.
        Http::setTimeout(c.address.find("/silent") == std::string::npos ? 30'000 : 300);
        Files::read(c.address, collect(c.address));
    }
    waitForAnswers(cases.size());
    for (const Case& c : cases) {
        SCOPED_TRACE(c.address);
        const Files::Result& result = results.find(c.address)->second;
        EXPECT_EQ(result.bytes, c.bytes);
        EXPECT_EQ(result.ok(), !*c.error);
        EXPECT_THAT(result.error, HasSubstr(c.error));
        EXPECT_THAT(result.error, Not(HasSubstr("secret")));
    }
}

TEST_F(HttpTest, AnAnswerWithoutEndIsCutOff) {
    LocalServer server([](const std::string& request) {
        const bool isTooLong = request.starts_with("GET /long");
        // The bool adds 0 or 1, so one answer has exactly the greatest allowed size and the other
        // is a single byte longer. The longer one must yield no bytes at all, not its beginning.
        return response("200 OK", std::string(Http::MAXIMUM_ANSWER + isTooLong, ' '));
    });
    Files::read(server.address + "/just", collect("just"));
    Files::read(server.address + "/long", collect("long"));
    waitForAnswers(2);
    EXPECT_EQ(results.find("just")->second.bytes.size(), Http::MAXIMUM_ANSWER);
    EXPECT_FALSE(results.find("long")->second.ok());
    EXPECT_EQ(results.find("long")->second.bytes, "");
}

TEST_F(HttpTest, HeadersGoToNobodyElse) {
    std::string second;
    LocalServer elsewhere([&](const std::string& request) { return response("200 OK", second = request); });
    LocalServer server([&](const std::string&) {
        // Points to the other server. As send does not follow, the 302 itself is the result and
        // the key never reaches elsewhere.
        return "HTTP/1.1 302 Found\r\nContent-Length: 0\r\nLocation: " + elsewhere.address + "/\r\n\r\n";
    });
    Http::send({.address = server.address, .headers = {{"key", "secret"}}}, collect("one"));
    waitForAnswers(1);
    EXPECT_EQ(results.begin()->second.status, 302);
    EXPECT_EQ(second, "");
}

TEST_F(HttpTest, ATestAnswersInTheNetworksPlace) {
    Http::setServer(
        [](const Http::Request& request) { return Files::Result{.bytes = request.body, .status = 200}; });
    Http::send({.address = "http://game.invalid/", .isPost = true, .body = "hello"}, collect("one"));
    EXPECT_TRUE(results.empty());
    Loop::turn();
    Http::setServer(nullptr);
    ASSERT_EQ(results.size(), 1u);
    EXPECT_EQ(results.begin()->second.bytes, "hello");
}

}  // namespace
