#pragma once

#include "popups/popup.h"
#include "social/user.h"
#include "ui/scrollable_element.h"

#include <functional>
#include <set>

struct SocialResponse;

// Friends to tick, and before them an entry for all of them.
class FriendList final : public ScrollableElement {
public:
    static constexpr const char* SELECT_ALL_ID = "selectall";

    using ScrollableElement::ScrollableElement;

    void showFriends(std::vector<Ref<User>> friends);
    const std::vector<Ref<UIButton>>& buttons() const { return _buttons; }

private:
    void createFromTemplate() override;

    std::vector<Ref<User>> _friends;
    std::vector<Ref<UIButton>> _buttons;
};

// The player chooses friends to invite, to challenge, to give something or to ask for help.
// Who is ticked stays ticked, and in sight, whatever is searched for.
class MultiFriendSelectorPopup final : public Popup {
public:
    // In place of ids: everybody.
    static constexpr const char* SELECT_ALL_BY_DEFAULT = "SelectAll";
    static constexpr size_t MAX_DISPLAYABLE_FRIENDS = 99;

    using Popup::Popup;

    void friendsToSelect(const Value::List& ids);
    // Such as a blocker: whoever was asked about another one may be asked about this one.
    void askAbout(const std::string& matter) { _matter = matter; }
    void emptyAlreadyInvitedList() { _asked.clear(); }

    void onDisplay() override;
    void displayFriendList(bool onlyPlaying = false);
    void pressFriendButton(const UIButton* button);

    using Ids = std::vector<std::string>;
    const Ids& ticked() const { return _ticked; }
    // At most as many as one request reaches. The others stay ticked for the next one.
    Ids takeRecipients();
    // Those who have been asked aren't offered again.
    void onAsked(const Ids& ids);

protected:
    void createScrollableElement() override;
    Ref<ScrollableElement> createList(const Xml& node, bool horizontal, bool vertical) const override;

private:
    using Choice = std::function<bool(const User&)>;
    void list(const Choice& choice);
    bool mayBeAsked(const User& user) const;
    bool isTicked(const std::string& id) const;
    void tick(const std::string& id, bool on);
    void showTicks();

    FriendList* friendList() const { return as<FriendList>(_scrollElement); }
    UIObjectSubType_Text* searchField() const { return findTextObject("txt_add_friend_search"); }
    void searchForFriend(Event& event);
    void firstSearchClearField(Event& event);

    Ids _ticked;  // in their order
    std::string _matter;
    std::set<std::pair<std::string, std::string>> _asked;  // about what, and who
    std::vector<std::string> _listed;
    bool _selectAllDefault = false;
    bool _searches = false;
};
