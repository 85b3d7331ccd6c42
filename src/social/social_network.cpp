/*
 * Keeps the client, the login page, and the posts and requests in static members, and answers
 * questions about the player and the friends from what the client knows. A login needs init first;
 * before it, the queries meet no client and give null, false, an empty list or the not-found name.
 * showFBScreen sets up an empty page, fills it once the names arrive, and hands the chosen id to
 * the client. Names and lists of friends are worked out anew at each call, and pictures go through
 * one shared fetcher.
 */
#include "social/social_network.h"

#include "engine/network_manager.h"
#include "social/login_page.h"
#include "social/social_picture_fetcher.h"

namespace {

constexpr const char* NAME_NOT_FOUND = "NAME NOT FOUND";

Ref<SocialPictureFetcher>& portraits() {
    static Ref<SocialPictureFetcher> fetcher = make<SocialPictureFetcher>();
    return fetcher;
}

// The list starts with one empty word, so front() is valid even for an empty name. "Ann Lee" gives
// "Ann" and "Lee".
std::vector<std::string> words(const std::string& name) {
    std::vector<std::string> words(1);
    for (const char letter : name) {
        if (letter == ' ') {
            words.emplace_back();
        } else {
            words.back() += letter;
        }
    }
    return words;
}

// Friends that aren't known yet give an empty list, just as when nobody matches; friendUsers()
// tells the two apart.
SocialNetwork::Users friendsWho(bool play) {
    SocialNetwork::Users users;
    if (const SocialNetwork::Users* friends = SocialNetwork::friendUsers()) {
        std::ranges::copy_if(*friends, std::back_inserter(users),
                             [play](const Ref<User>& user) { return user->isPlayer == play; });
    }
    return users;
}

}  // namespace

void SocialNetwork::init(NetworkManager* networkManager, FBClient::Done done) {
    sNetworkManager = networkManager;
    portraits() = make<SocialPictureFetcher>();
    // The client is in place before its init runs, so a callback that comes at once already finds
    // it through socialClient().
    sClient = make<FBClient>();
    sClient->init(std::move(done));
}

void SocialNetwork::showFBScreen(SocialCallback callback) {
    removeLoginPage();
    sLoginPage = make<Sprite>();  // empty until the names are there
    FBSite::askForNames([callback, page = Weak(sLoginPage)](const LoginPage::Names& names) {
        // The page may be gone, or another showFBScreen may have put a new one in its place; a
        // late answer must not fill or close that one.
        if (!page || page.get() != sLoginPage) return;  // closed meanwhile
        if (names.empty()) {
            removeLoginPage();
            const SocialResponse nobody = {.error = "Nobody can log in at the social network"};
            // The response lives on the stack, so the callback has to copy what it wants to keep.
            return callback(&nobody);
        }
        page->addChild(make<LoginPage>(sFacebookRectangleView, names, [callback](const std::string& id) {
            removeLoginPage();
            sClient->login(id, callback);
        }));
    });
}

void SocialNetwork::closeFBScreen() {
    // With the page gone, names still on their way are dropped on arrival; cancelLogin is for a
    // login already handed to the client.
    removeLoginPage();
    if (sClient) sClient->cancelLogin();
}

// It may be on the way of a press on it: that one still holds it.
void SocialNetwork::removeLoginPage() {
    const Ref<Sprite> page = std::exchange(sLoginPage, nullptr);
    if (page && page->parent()) page->parent()->removeChild(page.get());
}

void SocialNetwork::loadSocialData(const Xml& document) {
    // Clearing ends the life of every record, so pointers from getPostDataById and
    // getRequestDataById hold only until the next load. Of two entries with one id, the later
    // wins.
    sPosts.clear();
    sRequests.clear();
    for (const Xml& post : document.child("posts").children("post")) {
        sPosts.insert_or_assign(post.attribute("id"), PostData(post));
    }
    for (const Xml& request : document.child("requests").children("request")) {
        sRequests.insert_or_assign(request.attribute("id"), RequestData(request));
    }
}

const PostData* SocialNetwork::getPostDataById(const std::string& id) {
    const auto found = sPosts.find(id);
    return found == sPosts.end() ? nullptr : &found->second;
}

const RequestData* SocialNetwork::getRequestDataById(const std::string& id) {
    const auto found = sRequests.find(id);
    return found == sRequests.end() ? nullptr : &found->second;
}

bool SocialNetwork::isLoggedInToFacebook() {
    return sClient && sClient->isLoggedIn();
}

bool SocialNetwork::isConnectedToFacebook() {
    return sNetworkManager && sNetworkManager->facebookAvailable() && isLoggedInToFacebook();
}

bool SocialNetwork::isFacebookUsersReady() {
    // An empty list of friends counts as ready: friendUsers() is null only while the list is
    // unknown.
    return currentPlayer() && friendUsers() && isLoggedInToFacebook();
}

User* SocialNetwork::currentPlayer() {
    return sClient ? sClient->currentPlayer() : nullptr;
}

const SocialNetwork::Users* SocialNetwork::friendUsers() {
    return sClient ? sClient->friends() : nullptr;
}

SocialNetwork::Users SocialNetwork::playingFriendUsers() {
    return friendsWho(true);
}

SocialNetwork::Users SocialNetwork::notPlayingFriendUsers() {
    return friendsWho(false);
}

User* SocialNetwork::getUserData(const std::string& id) {
    return sClient ? sClient->getFriendWithID(id) : nullptr;
}

std::string SocialNetwork::getFriendName(const std::string& id) {
    if (const User* user = getUserData(id)) return user->name;
    const User* player = currentPlayer();
    return player && player->id == id ? player->name : NAME_NOT_FOUND;
}

std::string SocialNetwork::getFriendFirstName(const std::string& id) {
    const std::string name = getFriendName(id);
    // The not-found text has spaces itself; split like a name it would come out as "NAME".
    return name == NAME_NOT_FOUND ? name : words(name).front();
}

std::string SocialNetwork::getFriendLastName(const std::string& id) {
    const std::string name = getFriendName(id);
    if (name == NAME_NOT_FOUND) return name;
    const std::vector<std::string> parts = words(name);
    return parts.size() > 1 ? parts[1] : "";
}

void SocialNetwork::getUserPicture(PictureCallback callback, User* user) {
    portraits()->getPicture(std::move(callback), user);
}
