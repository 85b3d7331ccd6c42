#include "dialogs/friend_selector_popup.h"

#include "assets/xml_data_helper.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "platform/lower_case.h"
#include "platform/pointer.h"
#include "popups/popup_ids.h"
#include "server/gifting_transfer.h"
#include "social/social_network.h"
#include "ui/ui_object_library.h"

#include <algorithm>

namespace {

std::string searchPrompt() {
    return LocManager::getInstance().getStringByID("PopupSocialSearch");
}

}  // namespace

void FriendList::showFriends(std::vector<Ref<User>> friends) {
    _friends = std::move(friends);
    updateList();
}

void FriendList::createFromTemplate() {
    _buttons.clear();
    const auto add = [this](const char* look, const std::string& id, const std::string& name) {
        const Xml node = XMLDataHelper::getChildWithPropertyXML(_XML.child("Template"), "name", look);
        if (!node) return;
        auto button = make<UIButton>(node);
        button->mUserID = id;
        UIObjectSubType_Text* text = button->findTextObject("addfriend_button_friend_text");
        if (text && id != SELECT_ALL_ID) text->changeName(name);
        addElement(button);
        _buttons.push_back(button);
    };
    if (!_friends.empty()) add("addfriend_select_all_button_friend", SELECT_ALL_ID, "");
    for (const Ref<User>& user : _friends) {
        const std::string name =
            SocialNetwork::getFriendFirstName(user->id) + " " + SocialNetwork::getFriendLastName(user->id);
        const bool isBlank = name.find_first_not_of(' ') == name.npos;
        add("addfriend_button_friend", user->id, isBlank ? user->name : name);
    }
}

Ref<ScrollableElement> MultiFriendSelectorPopup::createList(const Xml& node, bool horizontal,
                                                            bool vertical) const {
    return make<FriendList>(node, horizontal, vertical);
}

void MultiFriendSelectorPopup::createScrollableElement() {
    Popup::createScrollableElement();
    if (UIObjectSubType_Text* field = searchField()) {
        field->addOnEditEventListener(on<&MultiFriendSelectorPopup::searchForFriend>(this));
        OrvoEventListener::addEventListener(field, PointerEvent::CLICK,
                                            on<&MultiFriendSelectorPopup::firstSearchClearField>(this));
    }
}

void MultiFriendSelectorPopup::friendsToSelect(const Value::List& ids) {
    _ticked.clear();
    _selectAllDefault = !ids.empty() && ids[0].text() == SELECT_ALL_BY_DEFAULT;
    if (_selectAllDefault) return;
    for (const Value& id : ids) tick(id.text(), true);
}

void MultiFriendSelectorPopup::onDisplay() {
    Popup::onDisplay();
    displayFriendList();
    if (searchField()) searchField()->changeText(searchPrompt());
}

void MultiFriendSelectorPopup::displayFriendList(bool onlyPlaying) {
    _searches = false;
    list([onlyPlaying](const User& user) { return user.isPlayer || !onlyPlaying; });
}

void MultiFriendSelectorPopup::searchForFriend(Event&) {
    _searches = true;
    _selectAllDefault = false;
    const std::string text = lowerCase(searchField()->getText());
    list([&](const User& user) { return lowerCase(user.name).find(text) != std::string::npos; });
}

// The prompt makes room for what the player looks for.
void MultiFriendSelectorPopup::firstSearchClearField(Event&) {
    if (searchField()->getText() == searchPrompt()) searchField()->changeText("");
}

bool MultiFriendSelectorPopup::mayBeAsked(const User& user) const {
    const bool isForGifts = name() == PopupIds::POPUP_SENDGIFT_FRIEND;
    return !_asked.contains({_matter, user.id}) &&
           (!isForGifts || GiftingTransfer::getInstance().isFriendGiftable(user.id));
}

void MultiFriendSelectorPopup::list(const Choice& choice) {
    std::vector<Ref<User>> shown;
    if (const SocialNetwork::Users* friends = SocialNetwork::friendUsers()) {
        for (const Ref<User>& user : *friends) {
            if (mayBeAsked(*user) && (choice(*user) || isTicked(user->id))) shown.push_back(user);
        }
    }
    for (size_t i = shown.size(); i-- > 0 && shown.size() > MAX_DISPLAYABLE_FRIENDS;) {
        if (!isTicked(shown[i]->id)) shown.erase(shown.begin() + long(i));
    }
    std::ranges::stable_sort(shown, [this](const Ref<User>& a, const Ref<User>& b) {
        // What is found stands before those who are there anyway.
        if (_searches && isTicked(a->id) != isTicked(b->id)) return isTicked(b->id);
        return a->compareName(*b) < 0;
    });
    _listed.clear();
    for (const Ref<User>& user : shown) {
        _listed.push_back(user->id);
        if (_selectAllDefault) tick(user->id, true);
    }
    show("txt_friends_none", _listed.empty());
    if (friendList()) friendList()->showFriends(std::move(shown));
    showTicks();
}

bool MultiFriendSelectorPopup::isTicked(const std::string& id) const {
    return std::ranges::find(_ticked, id) != _ticked.end();
}

void MultiFriendSelectorPopup::tick(const std::string& id, bool on) {
    std::erase(_ticked, id);
    if (on) _ticked.push_back(id);
}

void MultiFriendSelectorPopup::pressFriendButton(const UIButton* button) {
    if (button->mUserID != FriendList::SELECT_ALL_ID) {
        tick(button->mUserID, !isTicked(button->mUserID));
    } else {
        const bool areAll = std::ranges::all_of(_listed, [this](const auto& id) { return isTicked(id); });
        _ticked = areAll ? Ids{} : _listed;
    }
    _selectAllDefault = false;
    showTicks();
}

// The entry for all is ticked exactly when everybody is.
void MultiFriendSelectorPopup::showTicks() {
    const size_t count =
        size_t(std::ranges::count_if(_listed, [this](const auto& id) { return isTicked(id); }));
    if (friendList()) {
        for (const Ref<UIButton>& button : friendList()->buttons()) {
            const bool isOn = button->mUserID == FriendList::SELECT_ALL_ID ? count == _listed.size()
                                                                           : isTicked(button->mUserID);
            if (auto* mark = button->findImageObject(UIObjectLibrary::IMG_ADD_FRIEND_CHECKMARK))
                mark->setVisible(isOn);
        }
    }
    PopupButton* accept = findButton("ui_popup_button_accept");
    if (!accept) return;
    accept->setAlpha(count > 0 ? 1 : UIButton::DISABLE_BUTTON_ALPHA_VALUE);
    accept->setMouseEnabled(count > 0);
    const std::string label = accept->findTextObject("ui_popup_daily_visit_rewards_button")->getText();
    const std::string number = " (" + std::to_string(std::min(count, SocialNetwork::MAX_INVITES)) + ")";
    write("ui_popup_daily_visit_rewards_button",
          label.substr(0, label.find(" (")) + (count > 0 ? number : ""));
}

MultiFriendSelectorPopup::Ids MultiFriendSelectorPopup::takeRecipients() {
    Ids ids;
    for (const std::string& id : _listed) {
        if (isTicked(id)) ids.push_back(id);
    }
    if (ids.size() <= SocialNetwork::MAX_INVITES) return ids;
    _selectAllDefault = false;
    _ticked.assign(ids.begin() + SocialNetwork::MAX_INVITES, ids.end());
    ids.resize(SocialNetwork::MAX_INVITES);
    return ids;
}

void MultiFriendSelectorPopup::onAsked(const Ids& ids) {
    for (const std::string& id : ids) {
        _asked.emplace(_matter, id);
        tick(id, false);
    }
    if (stage()) onDisplay();
}
