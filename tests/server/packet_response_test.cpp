/*
 * Checks how the text of a server's answer becomes a PacketResponse with typed records, and that
 * unusable text ends in an exception rather than a crash. Most tests hand their records to the
 * local parse(), which wraps them in a valid envelope, so that a failure there comes from the
 * records. Others damage or replace the whole text. The last one covers the hexadecimal numbers of
 * HexLong by themselves.
 */
#include "server/packet_response.h"

#include "platform/random.h"

#include <gtest/gtest.h>

namespace {

// Returns the records by value, since the response they were read from is gone at the end of the
// statement.
PacketResponse::Results parse(const std::string& data) {
    return *PacketResponse::parse(
                R"({"type":"PacketResponse","sessionId":"1f","packetId":2,"completeCode":849,"data":[)" +
                data + "]}")
                .data;
}

TEST(PacketResponse, ReadsValuesAsTheyAreMeant) {
    const auto results = parse(R"({"type":"GetVarsResponse","vars":[
        {"type":"GetVarResponse","VarName":"time","Value":1400000000123,"Category":2},
        {"type":"GetVarResponse","VarName":"gift","Value":{"friendID":100001,"openState":"sent"},"var_type":2},
        {"type":"GetVarResponse","VarName":"flag","Value":true},
        {"type":"GetVarResponse","VarName":"none"}]}, null)");
    ASSERT_EQ(results.size(), 2u);
    // An empty record keeps its place in the list, so that later ones don't move up to another
    // command's position.
    EXPECT_EQ(results[1], nullptr);
    const auto& vars = dynamic_cast<const GetVarsResponse&>(*results[0]).vars;
    // The number needs more than 32 bits, and must come back exactly.
    EXPECT_EQ(vars[0].Value.number(), 1400000000123);
    // A JSON number can also be read as text.
    EXPECT_EQ(vars[1].Value.text("friendID"), "100001");
    EXPECT_TRUE(vars[2].Value.flag());
    EXPECT_TRUE(vars[3].Value.isNothing());
}

TEST(PacketResponse, ANameThatWasCutWithinALetterCostsOnlyThatLetter) {
    // C3 begins a letter of two bytes in UTF-8, and its second byte is missing. It becomes the
    // replacement character U+FFFD, and the record after it is read as usual.
    const auto results = parse(
        "{\"type\":\"GetVarsResponse\",\"vars\":["
        "{\"type\":\"GetVarResponse\",\"VarName\":\"a\",\"Value\":\"Zo\xC3\"},"
        "{\"type\":\"GetVarResponse\",\"VarName\":\"b\",\"Value\":7}]}");
    const auto& vars = dynamic_cast<const GetVarsResponse&>(*results[0]).vars;
    EXPECT_EQ(vars[0].Value.text(), "Zo\uFFFD");
    EXPECT_EQ(vars[1].Value.integer(), 7);
}

TEST(PacketResponse, RefusesWhatIsNoAnswer) {
    // Nested so deep that a reader which calls itself for each bracket without a limit would run
    // out of stack.
    const std::string deep = std::string(100'000, '[') + std::string(100'000, ']');
    // Besides text that is no object, this covers an envelope without a session, a session of 17
    // hexadecimal digits, one more than 64 bits can hold, and a session that isn't text.
    for (const std::string& text :
         {std::string(), std::string("hello"), std::string("[]"), std::string("12"), deep,
          std::string(R"({"type":"PacketResponse"})"),
          std::string(R"({"type":"PacketResponse","sessionId":"12345678901234567"})"),
          std::string(R"({"type":"PacketResponse","sessionId":12})")}) {
        EXPECT_ANY_THROW(PacketResponse::parse(text)) << text.substr(0, 80);
    }
    // A record must be an object of a known type, and a list takes only records of its own type,
    // so a Level among vars is refused.
    for (const char* data : {"\"text\"", "12", R"({"type":"Unknown"})", R"({"VarName":"a"})",
                             R"({"type":"GetVarsResponse","vars":[{"VarName":"a"}]})",
                             R"({"type":"GetVarsResponse","vars":[{"type":"Level"}]})",
                             R"({"type":"SignInResponse","sessionId":"1","ServerTime":123})"}) {
        EXPECT_ANY_THROW(parse(data)) << data;
    }
}

TEST(PacketResponse, RefusesRecordsInsideEachOtherWithoutEnd) {
    std::string records = "null";
    for (const char* part : {R"({"type":"GetFriendsExtResponse","friends":[)", "]}"}) {
        std::string all;
        for (int i = 0; i < 50'000; ++i) all += part;
        // The opening parts go before the null and the closing ones after it. With two instead of
        // 50,000 this would give two friend lists, one inside the other, around a null.
        records = part[0] == '{' ? all + records : records + all;
    }
    EXPECT_ANY_THROW(parse(records));
    EXPECT_ANY_THROW(parse(std::string(100'000, '[') + std::string(100'000, ']')));
}

TEST(PacketResponse, SurvivesWhateverALineDoesToAnAnswer) {
    const std::string answer =
        R"({"type":"PacketResponse","sessionId":"1f","packetId":2,"completeCode":849,"errorString":"","data":[)"
        R"({"type":"GetFriendsExtResponse","friends":[{"type":"FriendInfo","friendId":"12","vars":[]}]},)"
        R"({"type":"GetLevelsResponse","levels":[{"type":"Level","levelId":1,"score":99999999999999999999}]}]})";
    // The fixed start value repeats the same damage in each run, so that a failure can be found
    // again.
    Random random(5);
    int readable = 0;
    for (int i = 0; i < 3000; ++i) {
        std::string damaged = answer;
        for (int faults = random.between(1, 4); faults > 0; --faults) {
            damaged[size_t(random.between(0, int(answer.size()) - 1))] = char(random.between(0, 255));
        }
        // A refusal is fine if it is a std::exception; anything else thrown, or a crash, ends the
        // test.
        try {
            PacketResponse::parse(damaged);
            ++readable;
        } catch (const std::exception&) {
        }
    }
    // If nearly every answer were refused, the loop would say little about reading damaged ones.
    EXPECT_GT(readable, 50);
}

TEST(PacketResponse, HexadecimalNumbersKeepAll64Bits) {
    struct Case {
        const char* text;
        uint64_t value;
        const char* shortest;
    };
    // 100000005 is 4294967296 + 5, and would shrink to 5 in 32 bits. "00FF" is read as 255 and
    // written as "ff", without leading zeros and in small letters.
    for (const Case& c :
         {Case{"0", 0, "0"}, Case{"00FF", 255, "ff"}, Case{"1a2b3c4d5e", 112394521950, "1a2b3c4d5e"},
          Case{"100000005", 4294967301, "100000005"},
          Case{"ffffffffffffffff", ~uint64_t(), "ffffffffffffffff"}}) {
        EXPECT_EQ(HexLong::parse(c.text)->value, c.value) << c.text;
        EXPECT_EQ(HexLong{c.value}.toText(), c.shortest);
    }
    // An empty text gives no number, which is different from 0.
    EXPECT_FALSE(HexLong::parse(""));
}

}  // namespace
