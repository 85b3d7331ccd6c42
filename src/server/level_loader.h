#pragma once

#include "server/command_status.h"
#include "server/custom_level_data.h"

#include <functional>
#include <vector>

// The levels that players build: the player's own on the server, those of friends,
// and what they are rated. DataLayer's dispatcher tells when a friend's levels are there.
class LevelLoader final {
public:
    using Done = std::function<void()>;
    using Levels = std::vector<CustomLevelData>;

    static constexpr const char* VECTOR_LEVEL_IDS_POSITION = "level_ids_position";

    // Told on the data layer's dispatcher: the server has taken a rating, which may be long after it was
    // given.
    static constexpr const char* LEVEL_RATED = "friends_level_rated";

    static LevelLoader& getInstance();

    // Lists the player's levels and where they stand in the editor's slots. The callback hears whether all
    // went well; nobody is called when the player isn't signed in.
    void loadCustomLevels(std::function<void(bool ok)> done);
    // The level gets the new id of the progress and replaces another one, or none (-1). The old
    // one goes only when the new one and its slot are stored.
    void saveCustomLevelData(PacketStatus status, int replacedId, const std::string& name,
                             const std::string& document);
    // The document is then in mCurrentCustomLevelData, which is empty when there was none.
    void loadCustomLevelData(Done done, int levelId);
    // The same for another player's level, in mCurrentFriendsLevelData.
    void loadFriendsLevelData(Done done, int levelId, const std::string& ownerId);

    // A friend's levels, and those that the friend rated last.
    void loadFriendsMaps(const std::string& friendId);
    // The player gets a heart, the owner as many as the rating. A level that can't be rated is
    // closed, and then nobody is called. Whether a rating without an answer has arrived is found
    // out when the player's own levels are loaded again.
    void setLevelRating(const std::string& ownerId, int levelId, int rating, Done done);
    bool isFriendLevelRatable(const std::string& ownerId, int levelId);

    void forgetLevels() { *this = {}; }  // all of them, for another player

    // The best levels of the week, kept for the whole run.
    void addTopWeeklydCustomLevel(const CustomLevelData& level);
    CustomLevelData* getTopWeeklyLevelData(const std::string& ownerId, int levelId);
    bool isTopWeeklyLevelRatable(const std::string& ownerId, int levelId);
    Levels& topWeeklyCustomLevels() { return _topWeekly; }

    Levels mLevels;  // the player's own
    static bool holds(const Levels& levels, int levelId);
    bool hasOwnLevel(int levelId) const { return holds(mLevels, levelId); }
    void listOwnLevel(int levelId, const std::string& name);  // once the server has it
    void removeOwnLevels(const std::vector<int>& ids);        // once their next version has their place
    std::string mCurrentFriendID;
    Levels mFriendsLevels;
    Levels mFriendsLastRatedLevels;
    std::string mCurrentCustomLevelData;
    std::string mCurrentFriendsLevelData;

private:
    void settleRatings();
    void saveSlots(PacketStatus status, int levelId, int replacedId);
    struct Rating {
        std::string ownerId;
        int levelId = 0, hearts = 0;
    };
    static std::vector<Rating> openRatings();
    void rate(const Rating& rating, CommandStatus status);
    void onLevelRated(const Rating& rating);

    Levels _topWeekly;
};
