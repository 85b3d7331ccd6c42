/*
 * Dresses one place of the friend bar for its kind and keeps the numbers it is sorted by. The
 * constructor hides and shows the parts; a free place has no user and is done halfway through.
 * Afterwards the bar calls setScore or setHeart, each of which hides what the other shows, then
 * setRank, and onDisplay when the page is seen. onFirstVisitShare turns an unvisited friend into
 * an ordinary one.
 */
#include "board/friend_button.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "player/saved_game.h"
#include "server/friend_loader.h"
#include "server/level_loader.h"
#include "social/social_network.h"

namespace {

// What a description may hold: pictures by their TYPE, texts by their names.
constexpr const char *FRAME = "frame", *BACKGROUND = "background", *RANK = "rank", *HEART = "heart_icon",
                     *NOTIFICATION = "notification_heart";
constexpr const char *NAME_TEXT = "name_text", *HEART_TEXT = "heart_text", *SCORE_TEXT = "score_text",
                     *RANK_TEXT = "rank_text", *VISIT_TEXT = "visit_text",
                     *VISIT_NAME_TEXT = "visit_name_text";

constexpr int PICTURE_INDEX = 2;
constexpr Point PICTURE = {17, 10};
// Added to PICTURE, the visible square begins at 20, 18 on the button and is 50 wide and high.
constexpr Rect WINDOW = {3, 8, 50, 50};  // in the picture

}  // namespace

FriendButton::FriendButton(const Xml& node, User* user)
    : UIButton(node), _user(user), _buttonType(node.attribute("TYPE")) {
    show({FRAME, RANK, HEART, NOTIFICATION}, false);
    auto window = make<Sprite>();
    window->graphics().beginFill(0);
    window->graphics().drawRect(WINDOW.x, WINDOW.y, WINDOW.width, WINDOW.height);
    _picture->addMask(window);
    addChildAt(_picture, PICTURE_INDEX);
    if (!user) return;

    mUserID = user->id;
    const bool isUnvisited = _buttonType == TYPE_UNVISITED_FRIEND,
               isInvited = _buttonType == TYPE_INVITE_FRIEND;
    show({FRAME}, true);
    show({BACKGROUND}, isInvited);
    // Hidden until setScore, setHeart or setRank has a value for them.
    show({HEART_TEXT, SCORE_TEXT, RANK_TEXT}, false);
    show({VISIT_TEXT, VISIT_NAME_TEXT}, isUnvisited);
    show({NAME_TEXT}, !isUnvisited);
    // Names come from outside: they are no text ids, and no language changes them.
    if (auto* name = findTextObject(VISIT_NAME_TEXT)) LocManager::getInstance().removeTextObject(name);
    for (const char* text : {NAME_TEXT, VISIT_NAME_TEXT}) {
        if (UIObjectSubType_Text* field = findTextObject(text)) field->changeName(user->firstName());
    }
    // -1 stands for no score. The bar's refreshScores passes over those to invite, so it stays.
    if (isInvited) _score = -1;
    if (isUnvisited) _visited = false;
    if (isUnvisited || _buttonType == TYPE_ACCESS_FRIEND_PROFILE) _actionFunction = "accessFriendProfile";
}

UIObjectSubType_Image* FriendButton::part(const char* type) const {
    for (const auto& image : mSubAssetContainers_Image) {
        if (image->ImageType() == type) return image.get();
    }
    return nullptr;
}

void FriendButton::show(std::initializer_list<const char*> parts, bool visible) {
    // A name may belong to a picture, a text, both or neither; what the description lacks is
    // passed over.
    for (const char* name : parts) {
        if (UIObjectSubType_Image* image = part(name)) image->setVisible(visible);
        if (UIObjectSubType_Text* text = findTextObject(name)) text->setVisible(visible);
    }
}

void FriendButton::write(const char* text, const std::string& words) {
    if (UIObjectSubType_Text* field = findTextObject(text)) field->changeText(words);
}

// Free places and those to invite have neither score nor hearts to show.
bool FriendButton::hasScore() const {
    return _buttonType != TYPE_INVITE_FRIEND && _buttonType != TYPE_STATIC_ADD_FRIEND;
}

void FriendButton::setScore(int score) {
    // Kept even when nothing is shown, because the bar sorts by it.
    _score = score;
    if (!hasScore()) return;
    show({HEART, HEART_TEXT}, false);
    write(SCORE_TEXT, std::to_string(score));
    // 0 is a score and is shown; below that the text is written but hidden.
    show({SCORE_TEXT}, score >= 0);
}

void FriendButton::setHeart(int level) {
    _heart = level;
    if (!hasScore()) return;
    show({SCORE_TEXT}, false);
    write(HEART_TEXT, std::to_string(level));
    show({HEART, HEART_TEXT}, level >= 0);
}

void FriendButton::setRank(int rank) {
    write(RANK_TEXT, std::to_string(rank));
    show({RANK, RANK_TEXT}, rank > 0);
}

void FriendButton::onDisplay() {
    // A free place has no one to ask for, and a picture that has come isn't asked for again.
    if (!_user || _hasPicture) return;
    SocialNetwork::getUserPicture(whileAlive(this,
                                             [this](const Ref<Bitmap>& picture) {
                                                 // An answer without pixels leaves the flag false, so
                                                 // the next onDisplay asks again.
                                                 _hasPicture = picture->pixels();
                                                 _picture->switchBitmap("picture", picture);
                                                 _picture->setPosition(PICTURE.x, PICTURE.y);
                                             }),
                                  _user.get());
}

// Once a day a visit earns a heart, and only where there are levels to see.
void FriendButton::setNotificationHeart() {
    const auto& visits = SavedGame::getInstance().getLastFriendVisit();
    const auto last = visits.find(mUserID);
    // A friend without a recorded visit is due at once; otherwise more than ONE_DAY must have
    // passed by the server's clock.
    const bool isDue = last == visits.end() || GameClock::serverNow() > last->second + GombleEngine::ONE_DAY;
    const FriendLoader::Friend* known = FriendLoader::getInstance().find(mUserID);
    const LevelLoader& levels = LevelLoader::getInstance();
    // Levels count if the friend is known to have a map, or if the levels loaded at present are
    // this friend's.
    const bool hasLevels =
        (known && known->hasMap) || (levels.mCurrentFriendID == mUserID && !levels.mFriendsLevels.empty());
    show({NOTIFICATION}, isDue && hasLevels);
}

void FriendButton::onFirstVisitShare() {
    if (!_user || _visited) return;
    _visited = true;
    // With the new type the bar sorts the friend among the players at its next order(), and as
    // _visited is set, refreshHearts no longer skips the button.
    _buttonType = TYPE_ACCESS_FRIEND_PROFILE;
    show({VISIT_TEXT, VISIT_NAME_TEXT}, false);
    show({NAME_TEXT}, true);
}
