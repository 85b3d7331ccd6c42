#include "workshop/game_book.h"

#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "engine/settings.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/http.h"
#include "platform/log.h"
#include "platform/text_field.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/chapter_menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "screens/profile_menu_screen.h"
#include "screens/story_screen.h"
#include "social/social_network.h"
#include "workshop/popup_examples.h"
#include "workshop/workshop.h"

#include <filesystem>

namespace {

constexpr double SMALLEST_LETTERS = 15;
constexpr double SETTLING = 1500;  // milliseconds until what moves has come to rest

// Leafs through popups and screens. The popups lie over the chapter menu.
class GameBook final : public Object {
public:
    GameBook(const std::string& name, std::string folder) : _folder(std::move(folder)) {
        for (int file = PopupManager::BUNDLE_CHAPTER; file <= PopupManager::BUNDLE_ENDGAME; ++file)
            popups().loadPopupBundle(file);
        screens().init();
        std::vector<std::string> names = popups().popupNames();
        for (const auto& screen : screens().mMenuScreensArray) names.push_back(screen->name());
        for (const std::string& entry : names) {
            if (entry.find(name) != std::string::npos) _waiting.push_back(entry);
        }
        OrvoEventListener::addEventListener(&App::get(), Event::ENTER_FRAME, on<&GameBook::onFrame>(this));
    }

    bool hasFailed() const { return _hasFailed; }

private:
    static PopupManager& popups() { return *engine().EnginePopupManager(); }
    static MenuScreenManager& screens() { return *engine().EngineMenuScreenManager(); }

    void onFrame(Event&) {
        if (_shown.empty()) {
            if (screens().chapterMenuScreen()->isShown()) turn();
        } else if (const MenuScreen* screen = screens().getScreen(_shown)) {
            skipStory();
            if (!isThere(*screen)) _arrival = Clock::now();
            if (!_folder.empty()) keep();
        } else if (!popups().isPopupShown()) {
            turn();
        } else if (!_folder.empty() && popups().isShowing(_shown)) {
            keep();
        }
    }

    void turn() {
        popups().hideAllPopups();
        if (_waiting.empty()) return _folder.empty() ? void() : App::get().exit();
        _shown = _waiting.front();
        _waiting.erase(_waiting.begin());
        _arrival = Clock::now();
        MenuScreen* screen = screens().getScreen(_shown);
        if (!screen) return showExample(_shown);
        if (auto* board = as<MetaGameMenuScreen>(screen)) return board->populateAct(1, 1);
        if (auto* page = as<ProfileMenuScreen>(screen)) page->mUserID = EXAMPLE_FRIEND;
        screen->loadBundle();
        screens().switchWindow(screen, screens().currentMenuScreen());
    }

    // A new player's first board comes after it.
    void skipStory() {
        StoryScreen& story = *screens().storyScreen();
        if (_shown == MenuScreen::SCREENTYPE_METAGAME && story.isPlaying()) story.skipAllPages();
    }

    // The story plays without counting as shown.
    static bool isThere(const MenuScreen& screen) {
        const StoryScreen* story = screens().storyScreen();
        return screen.isShown() || (&screen == story && story->isPlaying());
    }

    void keep() {
        if (Clock::now() - _arrival < SETTLING) return;
        findCutTexts(*App::get().stage().getChildAt(0));
        std::error_code refused;  // then the picture can't be written either
        std::filesystem::create_directories(_folder, refused);
        if (App::get().savePicture(_folder + "/" + _shown + ".png")) return turn();
        Log::error("UI book", "could not write pictures into " + _folder);
        _hasFailed = true;
        App::get().exit();
    }

    // A text on one line shrinks until it fits, maybe too far; others may have a line too many.
    void findCutTexts(DisplayObject& object) const {
        auto* sprite = as<Sprite>(&object);
        if (!sprite || !object.visible()) return;
        const auto* text = as<UIObjectSubType_Text>(&object);
        TextField* field = text ? text->textField() : nullptr;
        const bool isCut =
            field && (field->textHeight() > field->height() + 4 || field->textWidth() > field->width() + 4);
        if (isCut || (field && text->length() > 0 && text->getTextFormat().size < SMALLEST_LETTERS))
            Log::warn(_shown, "no room for \"" + text->getText() + "\" in " + text->name());
        for (int i = 0; i < sprite->numChildren(); ++i) findCutTexts(*sprite->getChildAt(i));
    }

    std::string _folder, _shown;
    std::vector<std::string> _waiting;
    double _arrival = 0;  // of what is shown
    bool _hasFailed = false;
};

// Popups speak of friends. Where no town answers there are at least the two that the examples name.
void bringFriends() {
    Settings::set("socialPlayer", "ana");
    Settings::set("socialNetwork", "http://book");
    Http::setServer([](const Http::Request& request) -> Files::Result {
        const std::pair<const char*, const char*> answers[] = {
            {"/login", R"({"uid": "100001", "accessToken": "book"})"},
            {"/me/friends", R"({"data": [{"id": "100002", "name": "Ben Castillo", "installed": true}]})"},
            {"/me?", R"({"id": "100001", "name": "Ana Flores"})"}};
        for (const auto& [path, answer] : answers) {
            if (request.address.find(path) != std::string::npos) return {.bytes = answer, .status = 200};
        }
        return {.error = "nobody answers"};
    });
}

}  // namespace

int openGameBook(const std::string& name, const std::string& pictureFolder, const std::string& language) {
    if (!pictureFolder.empty()) Clock::useManual();
    Http::awaitAnswers(!pictureFolder.empty());
    const Workshop workshop;
    if (!workshop.isOpen()) return 1;
    if (!language.empty()) {
        LocManager::getInstance().loadLanguage(language);
        SavedGame::getInstance().setLanguageSettings(language);
    }
    if (Settings::text("socialPlayer").empty()) bringFriends();
    SocialNetwork::init(engine().EngineNetworkManager(), [](bool) {});
    const auto book = make<GameBook>(name, pictureFolder);
    App::get().run();
    return book->hasFailed() ? 1 : 0;
}
