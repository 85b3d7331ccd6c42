/*
 * Builds a paged list of the player and friends and keeps it in order by score or by heart level.
 * The constructor counts the places, makes the people's buttons, lets the base container lay
 * itself out and then adds the free places. After that updateMode does the work: it refreshes the
 * values, sorts _people, weaves the free places into _buttons and turns to the player's page. The
 * leaderboard's callback and the FRIENDS_MODIFIED event lead back to updateMode with the current
 * mode.
 */
#include "board/friend_bar.h"

#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/layouts.h"
#include "engine/orvo_event_listener.h"
#include "platform/lower_case.h"
#include "server/data_layer.h"
#include "server/friend_loader.h"
#include "social/social_network.h"
#include "story/level_manager.h"
#include "story/mission_manager.h"

#include <algorithm>
#include <tuple>

namespace {

constexpr int MIN_NUM_INVITE_FRIEND = 3;

// Players first, then friends who wait for a first visit, then those to invite; the better ones above, and
// the player above equals.
auto sortKey(const FriendButton& button, bool byHearts) {
    const int kind = button.buttonType() == FriendButton::TYPE_INVITE_FRIEND      ? 2
                     : button.buttonType() == FriendButton::TYPE_UNVISITED_FRIEND ? 1
                                                                                  : 0;
    // Tuples compare from left to right and the smaller one goes first. Negating turns 300 and 200
    // into -300 and -200, so 300 is above. Among equals !isOwn() is false for the player, and
    // false sorts before true.
    return std::tuple(kind, -(byHearts ? button.heart() : button.score()), !button.isOwn(),
                      lowerCase(button.user()->name));
}

}  // namespace

// The node is copied because layOut edits the description. People are made before layOut, which
// needs their number.
FriendBar::FriendBar(const Xml& node, bool offline)
    : ScrollableContainer(node.copy(), false, true), _currentMode(offline ? MODE_OFFLINE : MODE_NONE) {
    const int rows = std::max(_numOfMaxComponentsShownY, 2);
    if (offline) {
        _places.addFriends = rows;
    } else {
        addPeople();
    }
    layOut(int(_people.size()) + _places.addFriends);
    for (int i = 0; i < _places.addFriends; ++i) {
        _free.push_back(make<FriendButton>(description(FriendButton::TYPE_STATIC_ADD_FRIEND)));
    }
    // Off the stage only the flag is set; the next updateMode in MODE_SCORE then refreshes even if
    // mode and act are the same.
    _leaderboard = make<Leaderboard>(whileAlive(this, [this] {
        _leaderboardUpdated = true;
        if (stage()) updateMode(_currentMode);
    }));
    OrvoEventListener::addEventListener(&DataLayer::getInstance().mEventDispatcher,
                                        FileEventLibrary::FRIENDS_MODIFIED,
                                        on<&FriendBar::onFriendsModified>(this));
}

// One place of each page is kept for adding a friend.
FriendBar::Places FriendBar::placesFor(int players, int others, int rows) {
    const int shown = std::min(players + others, std::max(rows, 2));
    if (shown < 2) return {};
    // Rounded up, as a page has shown - 1 places for people. With 4 players, 10 others and 5 rows
    // this gives 1 page and 0 invites.
    int pages = (players + shown - 2) / (shown - 1);
    int invites = pages * (shown - 1) - players;
    if (others < MIN_NUM_INVITE_FRIEND) return {others, pages};
    // Too few invites call for another page if there are others enough to fill it. In the example
    // 0 < 3 and 10 >= 5, so there are 2 pages and 4 invites: 4 + 4 + 2 places fill 2 pages of 5.
    if (invites < MIN_NUM_INVITE_FRIEND && others >= invites + shown) {
        ++pages;
        invites += shown - 1;
    }
    return {std::min(invites, others), pages};
}

void FriendBar::layOut(int places) {
    // Removed first, or the description would hold two counts.
    _XML.remove(_XML.child("numOfComponents"));
    _XML.append("numOfComponents", std::to_string(places));
    init();
    _buttons.clear();  // the list makes one of each description
}

Xml FriendBar::description(const std::string& type) const {
    for (const Xml& node : _XML.children("Button")) {
        if (node.attribute("TYPE") == type) return node;
    }
    return {};
}

void FriendBar::addPeople() {
    const SocialNetwork::Users friends = SocialNetwork::playingFriendUsers();
    SocialNetwork::Users others = SocialNetwork::notPlayingFriendUsers();
    _places = placesFor(int(friends.size()) + 1, int(others.size()), _numOfMaxComponentsShownY);
    for (const Ref<User>& user : friends) {
        if (user->isPlayer && user->isInDB) addPerson(FriendButton::TYPE_ACCESS_FRIEND_PROFILE, user.get());
    }
    engine().RandomizerClass().shuffle(others);
    // placesFor never gives more invites than there are others, so this only cuts the list; the
    // shuffle before it varies who is left.
    others.resize(size_t(_places.invites));
    for (const Ref<User>& user : others) addPerson(FriendButton::TYPE_INVITE_FRIEND, user.get());
    addPerson(FriendButton::TYPE_ACCESS_OWN_PROFILE, SocialNetwork::currentPlayer());
}

void FriendBar::addPerson(const char* type, User* user) {
    _people.push_back(make<FriendButton>(description(type), user));
}

void FriendBar::updateMode(Mode mode) {
    const bool isNew = std::exchange(_currentMode, mode) != mode;
    if (_background) _background->setY(-y());
    if (mode == MODE_SCORE) {
        const auto [chapter, act] = MissionManager::shownAct();
        const bool isSameAct = _leaderboard->chapter() == chapter && _leaderboard->act() == act;
        // Refreshing and sorting are skipped while mode, act and scores are unchanged; the
        // player's page is shown again in either case.
        if (isNew || _leaderboardUpdated || !isSameAct || _leaderboard->checkPlayerForNewScore()) {
            _leaderboardUpdated = false;
            _leaderboard->changeScores(chapter, act);
            refreshScores();
            order();
        }
    } else {
        if (mode == MODE_HEART) refreshHearts();
        order();
    }
    showOwnPage();
    setPageVisibility(false);
    setPageVisibility(true, _pageCount);
}

void FriendBar::refreshScores() {
    for (const auto& person : _people) {
        if (person->buttonType() == FriendButton::TYPE_INVITE_FRIEND) continue;
        // Someone who plays but has no entry in this act gets 0, which is shown; -1 hides the
        // score.
        int score = person->user()->isPlayer ? 0 : -1;
        for (const auto& entry : _leaderboard->scores()) {
            if (entry->id() == person->mUserID) score = entry->score();
        }
        person->setScore(score);
        person->setNotificationHeart();
    }
}

void FriendBar::refreshHearts() {
    for (const auto& person : _people) {
        if (person->buttonType() == FriendButton::TYPE_INVITE_FRIEND || !person->visited()) continue;
        const FriendLoader::Friend* known = FriendLoader::getInstance().find(person->mUserID);
        // The player's level comes from the level manager, a friend's from the loader; a friend it
        // can't find counts as 0.
        const int level = person->isOwn() ? engine().EngineLevelManager()->getHeartLevel()
                          : known         ? known->heartLevel
                                          : 0;
        person->setHeart(person->user()->isPlayer ? level : -1);
        person->setNotificationHeart();
    }
}

void FriendBar::order() {
    const bool byHearts = _currentMode == MODE_HEART;
    std::stable_sort(_people.begin(), _people.end(), [&](const auto& a, const auto& b) {
        return sortKey(*a, byHearts) < sortKey(*b, byHearts);
    });
    for (size_t i = 0; i < _people.size(); ++i) _people[i]->setRank(int(i) + 1);

    _buttons.assign(_people.begin(), _people.end());
    // The last place of the first page, then one page further each time: 4, 9, 14 with 5 rows.
    // These indexes already count the free places inserted before, so the insertions must run from
    // front to back. In a short list the place goes to the end.
    size_t place = size_t(std::max(_numOfMaxComponentsShownY, 2) - 1);
    for (const auto& free : _free) {
        _buttons.insert(_buttons.begin() + ptrdiff_t(std::min(place, _buttons.size())), free);
        place += size_t(std::max(_numOfComponentsShownY, 1));
    }
    _containerPanel->removeChildren();
    Layouts::layoutByGrid({_buttons.begin(), _buttons.end()}, *_containerPanel, _gridCoordinates);
}

void FriendBar::showOwnPage() {
    const auto own = std::find_if(_buttons.begin(), _buttons.end(), [](const Ref<UIButton>& button) {
        return as<FriendButton>(button)->isOwn();
    });
    // Offline there is no own button, and the page stays as it is.
    if (own == _buttons.end()) return;
    rest();
    // Whole division: index 7 with 5 rows is on page 1, counted from 0.
    _pageCount = int(own - _buttons.begin()) / std::max(_numOfComponentsShownY, 1);
    setPanelPosition(-_pageCount * pageStep());
    showPage();
}

// Pictures are asked for only when they can be seen.
void FriendBar::showPage() {
    const size_t rows = size_t(_numOfComponentsShownY), first = size_t(_pageCount) * rows;
    for (size_t i = first; i < std::min(first + rows, _buttons.size()); ++i)
        as<FriendButton>(_buttons[i])->onDisplay();
}

void FriendBar::onRest() {
    ScrollableContainer::onRest();
    showPage();
}

void FriendBar::onFriendsModified(Event&) {
    _leaderboard->update();
    updateMode(_currentMode);
}

void FriendBar::cleanUp() {
    _people.clear();
    _free.clear();
    ScrollableContainer::cleanUp();
}
