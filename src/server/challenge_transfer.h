#pragma once

#include "platform/xml.h"

#include <functional>
#include <string>

// Challenges between friends. The challenged friend's account keeps what to beat, the
// challenger's the level; two days later both forget it.
class ChallengeTransfer final {
public:
    using Done = std::function<void()>;
    using Answer = std::function<void(bool ok)>;

    static ChallengeTransfer& getInstance();

    // Fills the challenge manager; calls back at once when the player isn't signed in.
    void loadChallengeLevels(Done done);
    // A level that isn't of the story has no chapter and no level there.
    void saveChallengeLevel(Done done, const std::string& friendId, int score, int mapId,
                            const std::string& mapName, const std::string& document,
                            const std::string& requestId, int storyChapter = -1, int storyLevel = -1);
    // The level is then in mLoadedMapData.
    void loadChallengeLevelData(Answer answer, int mapId, const std::string& challengerId);
    void resignChallenge(Answer answer, const std::string& challengerId, int mapId);
    // Deletes the levels that friends are done with.
    void deleteResignedMaps();

    Xml mLoadedMapData;
};
