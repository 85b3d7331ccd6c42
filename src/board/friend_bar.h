#pragma once

#include "board/friend_button.h"
#include "economy/leaderboard.h"
#include "ui/scrollable_container.h"

// The player among friends, page by page: by the score in the act or by heart level. Free places invite
// friends who don't play yet, and the last place of each page adds one. Without a connection there are only
// such places.
class FriendBar final : public ScrollableContainer {
public:
    enum Mode { MODE_NONE = -1, MODE_SCORE = 0, MODE_HEART = 1, MODE_OFFLINE = 2 };

    FriendBar(const Xml& node, bool offline);

    bool isOffline() const { return _currentMode == MODE_OFFLINE; }
    void updateMode(Mode mode);
    void cleanUp() override;

    // How many places there are beside those of the players.
    struct Places {
        int invites = 0, addFriends = 0;
        bool operator==(const Places&) const = default;
    };
    static Places placesFor(int players, int others, int rows);

private:
    void layOut(int places);
    void addPeople();
    void addPerson(const char* type, User* user);
    Xml description(const std::string& type) const;

    void refreshScores();
    void refreshHearts();
    void order();
    void showOwnPage();
    void showPage();
    void onRest() override;
    void reAlign() override {}  // it stays on its page
    void onFriendsModified(Event& event);

    Mode _currentMode;
    std::vector<Ref<FriendButton>> _people;  // in their order
    std::vector<Ref<FriendButton>> _free;    // places to add a friend
    Places _places;
    Ref<Leaderboard> _leaderboard;
    bool _leaderboardUpdated = false;
};
