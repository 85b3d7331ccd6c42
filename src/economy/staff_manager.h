#pragma once

#include "platform/object.h"

#include <map>
#include <string>
#include <utility>
#include <vector>

// A blocker that opens once five stand behind it, friends or family.
class StaffBlocker final : public Object {
public:
    static constexpr int MAX_STAFF = 5;

    StaffBlocker(int chapter, int level, int staffRequirement, std::string blockerID);

    int chapter() const { return _chapter; }
    int act() const;
    int level() const { return _level; }
    int staffRequirement() const { return _staffRequirement; }  // friends that it wants
    const std::string& blockerID() const { return _blockerID; }

    // Names of the family and the social ids of friends.
    const std::vector<std::string>& staffList() const { return _staffList; }
    void addStaff(const std::string& id);
    bool isFriendPresent(const std::string& id) const;
    bool checkStaffComplete() const { return int(_staffList.size()) == MAX_STAFF; }

private:
    int _chapter, _level, _staffRequirement;
    std::string _blockerID;
    std::vector<std::string> _staffList;
};

// A friend asks the player to stand behind a blocker.
class StaffRequest final : public Object {
public:
    StaffRequest(std::string friendID, std::string blockerID, std::string requestID, std::string timestamp);

    const std::string& friendID() const { return _friendID; }
    const std::string& blockerID() const { return _blockerID; }
    const std::string& requestID() const { return _requestID; }  // on the social network
    const std::string& timestamp() const { return _timestamp; }  // names it on the game server
    bool acceptStaffRequest() { return !std::exchange(_accepted, true); }

private:
    std::string _friendID, _blockerID, _requestID, _timestamp;
    bool _accepted = false;
};

class UnlockManager;

// Who stands behind which blocker, and what friends ask.
class StaffManager final : public Object {
public:
    static StaffManager& getInstance();

    void clear();                                    // another player signs in
    void placeBlockers(const UnlockManager& rules);  // anew, with nobody behind them
    Ref<StaffBlocker> createStaffBlocker(int level, int chapter, int staffRequirement,
                                         const std::string& blockerID);
    StaffBlocker* getStaffBlockerWithID(const std::string& blockerID) const;

    // The family fills the places that ask for no friend, and those that have been paid for.
    void createDefaultStaffMembers();
    // To be called before a blocker is shown: the rest of the family comes to help a player
    // who could do nothing else.
    void helpStaffBlocker(const std::string& blockerID);
    void fillStaffPosition(const std::string& id, const std::string& blockerID, double time);
    // The player has paid for a member of the family. Saving is the caller's.
    void fillPaidStaffPosition(const std::string& member, const std::string& blockerID);
    static bool isFriendIDFamily(const std::string& id);
    // A friend has helped since the player was last here, at a blocker that he hasn't passed.
    bool isNewStaffing() const;

    void askStaffing(const std::string& friendID, const std::string& blockerID, const std::string& requestID);
    // Whom the player has asked in this run of the game, and who hasn't come yet.
    std::vector<std::string> awaitedAt(const StaffBlocker& blocker) const;
    void createNewStaffRequest(const std::string& friendID, const std::string& blockerID,
                               const std::string& requestID, const std::string& timestamp);
    void acceptStaffRequest(const std::string& friendID, const std::string& blockerID);
    const std::vector<Ref<StaffRequest>>& staffRequestList() const { return _requests; }

private:
    void fillFamilyPosition(const std::string& member, const std::string& blockerID, int blockerIndex);

    std::vector<Ref<StaffBlocker>> _blockers;
    std::vector<Ref<StaffRequest>> _requests;
    std::vector<std::pair<std::string, std::string>> _asked;  // blocker and friend
    std::map<std::string, double> _lastHelp;                  // when a friend came, by the blocker
};
