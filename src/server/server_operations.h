/*
 * Declares what the game can ask of its server as one interface, in which the named operations
 * aren't virtual and only add is left for an implementer to supply. That one method decides where
 * a command goes, for example into an open packet. Code such as ServerTransferManager::joinOrSend
 * hands callers a reference to this type, so a loader needn't know whether its commands travel
 * alone or with others. Answers come back through the status callback as the records of
 * server_response.h.
 */
#pragma once

#include "server/command_status.h"

#include <string>
#include <vector>

// A declaration is enough here, since add only names the type; whoever calls or implements add
// needs the full definition.
struct Command;

// A level that somebody built.
struct LevelKey {
    // Both halves are needed to name a level: getFriendsLevel and setLevelRating take the same
    // pair as two arguments.
    std::string ownerId;
    int levelId = 0;
};

// Everything that can be asked of the game server. The server client and a packet
// of commands offer the same, so a caller writes the same call for both.
//
// Each operation adds one command; the callback hears how it ended. An empty name
// throws, and then nothing is added.
class ServerOperations {
public:
    virtual ~ServerOperations() = default;

    // An answer alone doesn't mean success: a SignInResponse may come without a sessionId, and
    // then the player isn't signed in.
    void signIn(const std::string& userName, const std::string& emailAddress, const std::string& platform,
                const std::string& signedRequest, const std::string& applicationId,
                CommandStatus status = {});
    void signOut(CommandStatus status = {});

    // Variables of the player, by category and name.
    void getVariables(const std::vector<unsigned>& categories, CommandStatus status = {});
    void getVariable(unsigned category, const std::string& name, CommandStatus status = {});
    // ServerValue converts implicitly, so a bool, a number, a text or a map can be passed as it
    // is; true becomes the number 1.
    void setVariable(unsigned category, const std::string& name, const ServerValue& value,
                     CommandStatus status = {});
    // The friend comes first, then the variable. Both are plain strings, so swapped arguments
    // would still compile.
    void setFriendsVariable(const std::string& friendName, unsigned category, const std::string& name,
                            const ServerValue& value, CommandStatus status = {});
    // Takes no value because the time isn't the caller's to give: the server writes its own.
    void setTimestampVariable(unsigned category, const std::string& name, CommandStatus status = {});
    void deleteVariable(unsigned category, const std::string& name, CommandStatus status = {});
    // Takes whole categories, where deleteVariable takes one name within a category.
    void deleteVariables(const std::vector<unsigned>& categories, CommandStatus status = {});

    // Counters that several players change at once.
    void getConcurrentVariable(const std::string& name, CommandStatus status = {});
    void incrementConcurrentVariable(const std::string& name, int increment, CommandStatus status = {});
    void incrementFriendConcurrentVariable(const std::string& friendName, const std::string& name,
                                           int increment, CommandStatus status = {});

    // Lists.
    void getVector(const std::string& name, CommandStatus status = {});
    void setIntVector(const std::string& name, const std::vector<int>& values, CommandStatus status = {});
    void setBoolVector(const std::string& name, const std::vector<bool>& values, CommandStatus status = {});
    void setStringVector(const std::string& name, const std::vector<std::string>& values,
                         CommandStatus status = {});
    void addIntVectorValue(const std::string& name, int value, CommandStatus status = {});
    void addStringVectorValue(const std::string& name, const std::string& value, CommandStatus status = {});
    void addTimestampVectorValue(const std::string& name, CommandStatus status = {});
    void addIntVectorValueToFriend(const std::string& friendName, const std::string& name, int value,
                                   CommandStatus status = {});
    void addStringVectorValueToFriend(const std::string& friendName, const std::string& name,
                                      const std::string& value, CommandStatus status = {});
    void addTimestampVectorValueToFriend(const std::string& friendName, const std::string& name,
                                         CommandStatus status = {});
    void deleteVector(const std::string& name, CommandStatus status = {});

    // Results on the levels of the story.
    void getLevels(CommandStatus status = {});
    void setLevelData(int levelId, int numberOfPeppers, int timePlayed, int score, CommandStatus status = {});

    // Levels that players build.
    void getCustomLevels(CommandStatus status = {});
    void getCustomLevelData(int levelId, CommandStatus status = {});
    // clientDefinedValue comes back in CustomLevel and tells what the level was stored for: 2 for
    // one built in the editor, 11 for a challenge.
    void setCustomLevelData(int levelId, const std::string& levelName, int clientDefinedValue,
                            const std::string& levelData, CommandStatus status = {});
    void deleteCustomSavedLevel(int levelId, CommandStatus status = {});
    void getFriendsLevels(const std::string& friendId, const std::string& vectorName,
                          CommandStatus status = {});
    void getFriendsLevel(const std::string& friendId, int levelId, CommandStatus status = {});
    void getLastPlayedCustomLevels(const std::string& friendId, CommandStatus status = {});
    void setLevelRating(const std::string& friendId, int levelId, int rating, CommandStatus status = {});
    // The answer holds bare numbers without level keys, so the caller must remember which levels
    // it asked about, and in what order.
    void getIsRatedLevels(const std::vector<LevelKey>& levels, CommandStatus status = {});

    void addFriend(const std::string& friendId, CommandStatus status = {});
    void removeFriend(const std::string& friendId, CommandStatus status = {});
    void getFriendsExt(int variableCategory, CommandStatus status = {});

    // The soft currency.
    void purchase(int bundleId, CommandStatus status = {});
    // The amount is unsigned: a negative int passed here turns into a huge amount. Whether the
    // spending went through is told by SpendResponse::success.
    void spend(unsigned amount, CommandStatus status = {});

    // Takes the command by value, so an implementer can move it into its own store.
    virtual void add(Command command, CommandStatus status) = 0;
};
