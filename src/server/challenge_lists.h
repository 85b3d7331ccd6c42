#pragma once

#include "server/journal.h"
#include "server/server_operations.h"

#include <functional>

// A challenge on the game server: the same place in eight lists of who is challenged, and a level of the
// challenger's.
namespace ChallengeLists {

enum Place {
    CHALLENGER_ID,
    SCORE_TO_BEAT,
    CHALLENGE_TIMESTAMP,
    MAP_NAME,
    MAP_ID,
    REQUEST_ID,
    STORY_CHAPTER,
    STORY_LEVEL,
    LIST_COUNT
};
struct List {
    const char* name;
    bool isText;
};
constexpr List LISTS[LIST_COUNT] = {
    {"challenger_id", true}, {"score_to_beat", false}, {"challenge_timestamp", true}, {"map_name", true},
    {"map_id", false},       {"request_id", true},     {"story_chapter", false},      {"story_level", false}};

// Sends a part for each list, and once more what only some refused: lists of different lengths would mix
// up all challenges that come later.
using AddPart = std::function<void(ServerOperations&, size_t part, CommandStatus)>;
void sendParts(const std::vector<size_t>& parts, const AddPart& add, const std::string& quoted,
               const PacketStatus& done, bool isRepeated = false);

// One that waits in the journal. The status hears of it when the server wouldn't take it.
void send(const Journal::Errand& challenge, ServerOperations& packet, const CommandStatus& status);

}  // namespace ChallengeLists
