/*
 * Fills a scrollable list with one cell for each level and pads the last page with empty cells.
 * createFromTemplate() picks the levels, then addLevel() and addFiller() walk the same Template
 * nodes of the list's XML and each make the parts that concern them. The buttons of levels are
 * also kept in _mapButtons, so that refreshUnratedHearts() can change their marks without a
 * rebuild when a LEVEL_RATED event comes.
 */
#include "screens/map_list.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "platform/numbers.h"
#include "screens/menu_screen_manager.h"
#include "screens/profile_menu_screen.h"
#include "server/data_layer.h"
#include "server/level_loader.h"
#include "social/social_network.h"
#include "ui/text_objects.h"
#include "ui/ui_object_library.h"

#include <numeric>

namespace {

// Read anew at each call, so a list built later follows a change of the profile's user. The screen
// manager and the profile screen have to exist by then.
std::string pageOwner() {
    return engine().EngineMenuScreenManager()->profileScreen()->mUserID;
}

// The descriptions of a cell's parts, by their names.
template <class Visit>
void forEachPart(const Xml& list, Visit visit) {
    for (const Xml& cell : list.children("Template")) {
        for (const Xml& part : cell.children()) visit(part, part.text("name"));
    }
}

// Texts lie above the buttons, whatever their order in the file.
void addParts(UIObjectSubType_Common& cell, const std::vector<Ref<UIObjectSubType_Common>>& buttons,
              const std::vector<Ref<UIObjectSubType_Common>>& texts) {
    for (const auto& part : buttons) cell.addChild(part);
    for (const auto& part : texts) cell.addChild(part);
}

bool isAskedForLevel(const User& user) {
    const double asked = Numbers::toNumber(user.sessionTimestamp);
    // Someone with no timestamp was never asked. Otherwise the request holds up to and including
    // the moment exactly ONE_DAY after it, and one tick later a new one is possible.
    return !user.sessionTimestamp.empty() && GameClock::serverNow() <= asked + GombleEngine::ONE_DAY;
}

}  // namespace

MapList::MapList(const Xml& node) : ScrollableElement(node, true) {
    OrvoEventListener::addEventListener(&DataLayer::getInstance().mEventDispatcher, LevelLoader::LEVEL_RATED,
                                        on<&MapList::onLevelRated>(this));
}

void MapList::showFigures(UIButton& button, const CustomLevelData& level) {
    LocManager& texts = LocManager::getInstance();
    // Set before the text is fetched, so that the text can use this level's number and not that of
    // the button before.
    texts.registerVar("numberViews", int(level.numDownloads));
    if (button.mAmountViewsText) button.mAmountViewsText->changeText(texts.getStringByID("NumberViewsMap"));
    // A half heart counts as one.
    const double hearts = level.numRating ? double(level.sumRating) / level.numRating : 0;
    // Ratings that sum to 7 from 2 players give 3.5, and floor(4.0) shows 4 hearts; 10 from 3 give
    // 3.33 and show 3. A level without ratings shows 0, and the test above keeps the division from
    // a zero count.
    button.setVisibleMeter(unsigned(std::floor(hearts + 0.5)));
    showSketch(button, button.mOwnerID, level.levelID);
}

void MapList::showSketch(UIButton& button, const std::string& ownerID, int levelID) {
    constexpr unsigned SKETCHES = 6;
    // Adds the character codes of the owner's id to the level's number: "ab" and level 5 give 97 +
    // 98 + 5 = 200, and 200 % 6 = 2 picks level_sketch_2. The sum is unsigned, so a long id wraps
    // round instead of overflowing.
    const unsigned chosen = std::accumulate(ownerID.begin(), ownerID.end(), unsigned(levelID)) % SKETCHES;
    // Only turns the chosen sketch on; the other ones keep the visibility that they have. A button
    // without that sketch is left as it is.
    if (auto* sketch = button.findImageObject("level_sketch_" + std::to_string(chosen)))
        sketch->setVisible(true);
}

bool MapList::showsRated() const {
    return name() == "userRatedMaps";
}

void MapList::createFromTemplate() {
    // The buttons of an earlier build must not stay here, or the hearts would be refreshed on
    // cells that are no longer shown.
    _mapButtons.clear();
    const LevelLoader& loader = LevelLoader::getInstance();
    const LevelLoader::Levels levels = showsRated() ? loader.mFriendsLastRatedLevels : loader.mFriendsLevels;
    for (const CustomLevelData& level : levels) addLevel(level);
    refreshUnratedHearts();

    // Each factor is at least 1, even if the file says 0, so the remainder below never divides by
    // zero.
    const size_t onPage = size_t(std::max(_XML.integer("ViewableHorizontalElements", 1), 1) *
                                 std::max(_XML.integer("ViewableVerticalElements", 1), 1));
    // With 6 places on a page, 8 levels leave 6 - 8 % 6 = 4 empty. With 6 levels the difference is
    // 6, and the outer remainder makes it 0 instead of a whole empty page. No levels at all still
    // give one full page of fillers.
    const size_t missing = levels.empty() ? onPage : (onPage - levels.size() % onPage) % onPage;
    const User* player = SocialNetwork::currentPlayer();
    // While the player is unknown, the page counts as a friend's.
    const bool isFriends = !player || player->id != pageOwner();
    // Only the first place of an empty page asks for a level, and not on the player's own page.
    for (size_t i = 0; i < missing; ++i) addFiller(levels.empty() && i == 0 && isFriends);
}

void MapList::addLevel(const CustomLevelData& level) {
    std::vector<Ref<UIObjectSubType_Common>> buttons, texts;
    forEachPart(_XML, [&](const Xml& part, const std::string& name) {
        if (name == UIObjectLibrary::PROFILE_BUTTON) buttons.push_back(createButton(part, level));
        if (name != "txt_map_name" && name != "txt_map_owner") return;
        const auto text = createTextObject(part);
        text->changeText(name == "txt_map_owner" ? SocialNetwork::getFriendFirstName(level.ownerID)
                                                 : LocManager::cutToButton(level.levelName));
        texts.push_back(text);
    });
    const auto cell = make<UIObjectSubType_Common>(false, true);
    addParts(*cell, buttons, texts);
    addElement(cell);
}

Ref<UIButton> MapList::createButton(const Xml& node, const CustomLevelData& level) {
    const auto button = make<UIButton>(node);
    button->mMapID = level.levelID;
    // Rated levels come from several owners, so each brings its own; the others belong to the
    // owner of the page.
    button->mOwnerID = showsRated() ? level.ownerID : pageOwner();
    showFigures(*button, level);
    _mapButtons.push_back(button);
    return button;
}

// Nobody rates their own levels, nor a level twice.
void MapList::refreshUnratedHearts() {
    const User* player = SocialNetwork::currentPlayer();
    for (const auto& button : _mapButtons) {
        auto* mark = button->findImageObject(UIObjectLibrary::IMG_UNRATED_LEVEL_HEART);
        // Without a known player no level counts as their own. The mark is set both ways, so it
        // also goes away once a level has been rated.
        const bool isOwn = player && player->id == button->mOwnerID;
        if (mark)
            mark->setVisible(
                !isOwn && LevelLoader::getInstance().isFriendLevelRatable(button->mOwnerID, button->mMapID));
    }
}

// A friend without levels can be asked for one, once a day.
void MapList::addFiller(bool asksForLevel) {
    std::vector<Ref<UIObjectSubType_Common>> buttons, texts;
    forEachPart(_XML, [&](const Xml& part, const std::string& name) {
        const bool asks = name == "profile_create_level_button";
        if (name == "profile_empty_level_button" || (asks && asksForLevel)) {
            const auto button = make<UIButton>(part);
            const User* user = SocialNetwork::getUserData(pageOwner());
            // The plain empty button is never active. The asking one needs the friend's data and
            // no request within the last day; otherwise it stays in view but is dimmed and takes
            // no mouse.
            const bool isActive = asks && user && !isAskedForLevel(*user);
            button->setMouseEnabled(isActive);
            if (asks) button->setAlpha(isActive ? 1 : UIButton::DISABLE_BUTTON_ALPHA_VALUE);
            buttons.push_back(button);
        } else if (name == "txt_create_level" && asksForLevel) {
            // As with the views, the variable is set before the text that is to name the friend is
            // fetched.
            LocManager::getInstance().registerVar("sharePlayerName",
                                                  SocialNetwork::getFriendFirstName(pageOwner()));
            const auto text = createTextObject(part);
            text->changeText(LocManager::getInstance().getStringByID("CreateLevelText"));
            texts.push_back(text);
        }
    });
    const auto cell = make<UIObjectSubType_Common>(false, true);
    addParts(*cell, buttons, texts);
    addElement(cell);
}
