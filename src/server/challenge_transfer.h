#pragma once

#include "platform/xml.h"
#include "server/challenge_lists.h"

#include <array>
#include <functional>
#include <string>
#include <vector>

// Challenges between friends. The challenged friend's account keeps what to beat, the
// challenger's the level; two days later both forget it.
class ChallengeTransfer final {
public:
    using Done = std::function<void()>;
    using Answer = std::function<void(bool ok)>;

    static ChallengeTransfer& getInstance();

    // Fills the challenge manager; calls back at once when the player isn't signed in.
    void loadChallengeLevels(Done done);
    // Waits for the line if need be: it is done once the game can't forget it. A level that isn't of the
    // story has no chapter and no level there.
    void saveChallengeLevel(Done done, const std::string& friendId, int score, int mapId,
                            const std::string& mapName, const std::string& document,
                            const std::string& requestId, int storyChapter = -1, int storyLevel = -1);
    // The level is then in mLoadedMapData.
    void loadChallengeLevelData(Answer answer, int mapId, const std::string& challengerId);
    // It comes no more, though the server may name it for a while. The challenger's game may delete the level
    // then.
    void resignChallenge(Answer answer, const std::string& challengerId, int mapId);
    // Deletes the levels that friends are done with.
    void deleteResignedMaps();

    Xml mLoadedMapData;

private:
    // Those on the player's account.
    using Lists = std::array<std::vector<ServerValue>, ChallengeLists::LIST_COUNT>;

    struct Resignation {
        std::string challengerId;
        int mapId;
        Answer answer;
    };

    void addChallenges(const Lists& lists);
    bool isSettled(const std::string& challengerId, int mapId) const;
    void settleAgain(const Lists& lists);
    void removeFromLists(Answer answer, const std::string& challengerId, int mapId);
    void rewriteLists();
    void writeLists(Lists lists, std::vector<Resignation> resignations);
    void onRewritten(const std::vector<Resignation>& resignations, bool isDone);
    void forgetDeletedMaps(const std::vector<int>& deleted);

    std::vector<int> _resignedMaps;
    std::vector<Resignation> _resignations;  // that wait for the lists
    bool _isRewriting = false;
};
