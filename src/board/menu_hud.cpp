/*
 * Loads, places and refreshes the counters, meters, friend bar and versus button of the menu. The
 * constructor asks for the pictures, and onBundleLoadComplete builds the parts from _file.
 * display() notes a container and flags, adds the parts wanted and starts listening to energy and
 * hearts; removeDisplay takes the parts off and stops listening. While shown, events lead to
 * update or updateEnergy, which write the numbers. The animate methods let a badge fly from a
 * counter or from a given point.
 */
#include "board/menu_hud.h"

#include "animation/animation_constants.h"
#include "assets/asset_manager.h"
#include "assets/gomble_big_file_registry.h"
#include "board/friend_bar.h"
#include "board/progress_bar_manager.h"
#include "board/progress_meter.h"
#include "economy/energy_system.h"
#include "economy/heart_system.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/orvo_event_listener.h"
#include "platform/find_named.h"
#include "platform/numbers.h"
#include "play/challenge_manager.h"
#include "player/menu_screen_data.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen.h"
#include "screens/menu_screen_manager.h"
#include "server/login.h"
#include "social/social_network.h"
#include "story/mission_manager.h"
#include "story/unlock_manager.h"
#include "story/unlockables.h"
#include "ui/loading_animation.h"
#include "ui/text_objects.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

namespace {

using namespace UIObjectLibrary;

constexpr double MAKES_ROOM = -85;  // how far the counters move for the bar of friends

// In the order in which they lie over each other.
constexpr const char* VERSUS[] = {"leader_board_vs_button_deco", "ui_popup_frame_check",
                                  IMG_VERSUS_BUTTON_HALO, HUD_CHALLENGE_BUTTON};
// Pairs each counter with the flag that asks for it; displayCounters goes through them, so a new
// counter needs an entry here.
constexpr struct {
    unsigned flag;
    const char* name;
} COUNTERS[] = {{MenuHUD::FLAG_SHOW_TOP_ENERGY, HUD_ENERGY_BUTTON},
                {MenuHUD::FLAG_SHOW_TOP_HEARTS, HUD_HEARTS_BUTTON},
                {MenuHUD::FLAG_SHOW_TOP_DINEROS, HUD_DEDAZIR_BUTTON}};

bool isChallengeUnlocked() {
    return engine().EngineUnlockManager()->isSocialElementUnlock(UnlockableSocialElement::CHALLENGE);
}

// An element's own picture and those on it lie in one folder.
void addPictures(std::vector<AssetFile>& files, const Xml& element, const std::string& folder) {
    if (folder.empty()) return;
    for (const Xml& part : element.children("subasset")) {
        // A text has no picture file, and a part with an animObject is left out as well.
        if (part.attribute("TYPE") == "text" || part.child("animObject")) continue;
        // With the folder "hud/", the name "heart" and no ext this gives "hud/heart.png", known as
        // "heart".
        files.emplace_back(folder + part.text("name") + part.text("ext", ".png"), part.text("name"));
    }
    // The element's own picture comes last. One that is animated or has no name adds only its
    // parts.
    if (element.child("animObject") || !element.child("name")) return;
    files.emplace_back(folder + element.text("name") + element.text("ext", ".png"), element.text("name"));
}

}  // namespace

MenuHUD::MenuHUD() : _file(GombleEngine::sMenuScreenData->MenuScreenHUDData()->xmlDataObject()) {
    // _file must be filled by now, because BundleFiles reads it.
    AssetManager::getInstance().loadAssetBundle(*this);
}

MenuHUD::~MenuHUD() {
    cleanUp();
}

std::vector<AssetFile> MenuHUD::BundleFiles() {
    Gomble_BigFileRegistry::getInstance().loadBigFiles(_file.children("BIGFILE"));
    std::vector<AssetFile> files;
    for (const char* kind : {"Image", "Button", "ProgressBar", "ProgressMeter"}) {
        for (const Xml& element : _file.children(kind))
            addPictures(files, element, element.text("assetPath"));
    }
    // The bar names one folder for its pictures, while the elements above carry their own.
    const Xml bar = _file.child("Leaderboard");
    const std::string folder = bar.text("assetPath");
    for (const Xml& element : bar.children("Button")) addPictures(files, element, folder);
    // A part is passed as an element here, so its picture is added by the last step of
    // addPictures.
    for (const Xml& part : bar.children("subasset")) addPictures(files, part, folder);
    return files;
}

void MenuHUD::onBundleLoadComplete() {
    // A second call would make the parts twice, so only the first one builds.
    if (std::exchange(_isBuilt, true)) return;
    for (const Xml& node : _file.children("Image")) _images.push_back(UIObjectSubType_Image::fromXML(node));
    for (const Xml& node : _file.children("Text")) _texts.push_back(createTextObject(node));
    for (const Xml& node : _file.children("Button")) _buttons.push_back(make<MenuHUDButton>(node));
    // The badges are made from buttons found by name, so _buttons must be filled before.
    for (const char* badge : {"use_energy", "use_heart", "use_dedazir"}) {
        _badges[badge] = make<SpendBadge>(button(badge));
    }
    makeFriendBar();
    for (const Xml& node : _file.children("ProgressMeter")) {
        _meters.push_back(make<ProgressMeter>(node));
        ProgressBarManager::getInstance().addBar(_meters.back().get());
    }
    // A display() that came before the parts were built has only left its container and flags;
    // this makes up for it.
    if (_currentContainer) refresh();
}

// Anew when friends have come or gone with a login.
void MenuHUD::makeFriendBar() {
    const bool isOffline = !SocialNetwork::isFacebookUsersReady();
    // isOffline() reads the bar's current mode. displayFriends therefore has to pass MODE_OFFLINE
    // to an offline bar, or the bar would look outdated here and be made again.
    if (_leaderboardBar && _leaderboardBar->isOffline() == isOffline) return;
    if (_leaderboardBar && _leaderboardBar->parent())
        _leaderboardBar->parent()->removeChild(_leaderboardBar.get());
    _leaderboardBar = make<FriendBar>(_file.child("Leaderboard"), isOffline);
}

MenuHUDButton* MenuHUD::button(const std::string& name) const {
    return findNamed(_buttons, name);
}

UIObjectSubType_Image* MenuHUD::image(const std::string& name) const {
    UIObjectSubType_Image* image = findNamed(_images, name);
    // A button is an image too, so a name such as those in VERSUS may stand for either kind.
    return image ? image : button(name);
}

void MenuHUD::display(Sprite* container, unsigned flags) {
    // Noted before the test below, so that a call during loading isn't lost.
    _currentContainer = container;
    _currentFlags = flags;
    if (!_isBuilt || !container) return;
    if (flags & FLAG_SHOW_PROGRESS_METER) {
        for (const auto& meter : _meters) container->addChild(meter);
    }
    // What is added later lies above: the counters come after the bar and so over it.
    if (flags & (FLAG_SHOW_LEADERBOARD | FLAG_SHOW_LEADERBOARD_HEART)) displayFriends(*container);
    if (flags & FLAG_SHOW_TOP) displayCounters(*container);

    // The parts just added would cover a loading animation in the same container.
    LoadingAnimation::getInstance().raise(container);
    update();
    listenToCounters(true);
}

// Without friends there is a bar by score only, with places for them.
void MenuHUD::displayFriends(Sprite& container) {
    // If both flags are set, the score wins.
    const bool byHearts = !(_currentFlags & FLAG_SHOW_LEADERBOARD),
               isReady = SocialNetwork::isFacebookUsersReady();
    // By hearts and without friends there is no bar at all; the versus parts below are added all
    // the same.
    if (isReady || !byHearts) {
        makeFriendBar();
        _leaderboardBar->updateMode(!isReady   ? FriendBar::MODE_OFFLINE
                                    : byHearts ? FriendBar::MODE_HEART
                                               : FriendBar::MODE_SCORE);
        container.addChild(_leaderboardBar);
        for (const auto& image : _images) {
            if (image->ImageType() == "leaderboard-top") container.addChild(image);
        }
        for (const auto& text : _texts) {
            if (text->name() != "leaderboard-banner") continue;
            text->changeText(banner(byHearts));
            container.addChild(text);
        }
    }
    for (const char* name : VERSUS) {
        UIObjectSubType_Image* part = image(name);
        if (!part) continue;
        // Added even when unwanted, but then hidden.
        part->setVisible(_currentFlags & FLAG_SHOW_VS_BUTTON);
        container.addChild(part);
    }
}

// They make room for the bar. Inside a popup they stand where they would on the screen.
void MenuHUD::displayCounters(Sprite& container) {
    UIAnchorManager& anchors = *GombleEngine::sUIAnchorManager;
    // Computed anew first, so that the shift starts from the anchor's plain place. Otherwise a
    // second display would add another -85 and end at -170.
    anchors.computeAnchor(UIAnchorManager::TOP_HUD);
    if (_currentFlags & (FLAG_SHOW_LEADERBOARD | FLAG_SHOW_LEADERBOARD_HEART)) {
        anchors.ajustAnchorPosition(UIAnchorManager::TOP_HUD,
                                    *anchors.anchor(UIAnchorManager::TOP_HUD) + Point{MAKES_ROOM, 0});
    }
    for (const auto& [flag, name] : COUNTERS) {
        MenuHUDButton* counter = button(name);
        if (!counter) continue;
        // Hidden before the flag is tested, so a counter shown under earlier flags doesn't stay
        // visible.
        counter->setVisible(false);
        if (!(_currentFlags & flag)) continue;
        if (as<Popup>(&container)) {
            const Point place =
                anchors.computePosition(UIAnchorManager::TOP_HUD, counter->offsetX(), counter->offsetY());
            // The place is meant for the screen, but a child is placed from its parent's corner:
            // with place 700 and a popup at 200, the counter goes to 500.
            counter->moveTo(place.x - container.x(), place.y - container.y());
        }
        container.addChild(counter);
        counter->setVisible(true);
    }
}

// "TEX-MEX 2"; some names are written on two lines elsewhere.
std::string MenuHUD::banner(bool byHearts) const {
    const LocManager& texts = LocManager::getInstance();
    const auto [chapter, act] = MissionManager::shownAct();
    // Outside 1 to MAX_CHAPTERS there is no chapter to name, so the general title serves, as it
    // does for hearts.
    if (byHearts || chapter < 1 || chapter > MissionManager::MAX_CHAPTERS)
        return texts.getStringByID("Amigos");
    std::string name = texts.getStringByID("Chapter" + std::to_string(chapter) + "Name");
    // Breaks are dropped and no space takes their place: "TEX-", a break and "MEX" become
    // "TEX-MEX".
    std::erase_if(name, [](char letter) { return letter == '\n' || letter == '\r'; });
    return name + " " + std::to_string(act);
}

void MenuHUD::removeDisplay() {
    // Each part is taken from whatever parent it has at the moment, which needn't be
    // _currentContainer. Null is allowed, as the bar may not have been made yet.
    const auto takeOff = [](DisplayObject* part) {
        if (part && part->parent()) part->parent()->removeChild(part);
    };
    for (const auto& button : _buttons) {
        button->enableInteractions(false);
        takeOff(button.get());
    }
    for (const auto& meter : _meters) {
        meter->onHide();
        takeOff(meter.get());
    }
    for (const auto& image : _images) takeOff(image.get());
    for (const auto& text : _texts) takeOff(text.get());
    takeOff(_leaderboardBar.get());
    listenToCounters(false);
}

void MenuHUD::update() {
    if (!_isBuilt) return;
    const SavedGame& saved = SavedGame::getInstance();
    write(HUD_DEDAZIR_BUTTON, HUD_DEDAZIR_TEXT, std::to_string(saved.getDedazir()));
    write(HUD_HEARTS_BUTTON, HUD_HEARTS_TEXT,
          std::to_string(saved.getHearts()) + "/" + std::to_string(MAX_NUMBER_HEARTS));
    updateEnergy();
    ProgressBarManager::getInstance().updateGauges();

    const bool isUnlocked = isChallengeUnlocked();
    MenuHUDButton* versus = button(HUD_CHALLENGE_BUTTON);
    // The button may be missing from the description, and the lock from the button; either way
    // there is simply nothing to switch.
    UIObjectSubType_Image* lock = versus ? versus->findImageObject(HUD_CHALLENGE_BUTTON_LOCKED) : nullptr;
    if (lock) lock->setVisible(!isUnlocked);
    if (MenuHUDButton* halo = button(IMG_VERSUS_BUTTON_HALO); halo && halo->isAnimated()) {
        const bool isWanted = isUnlocked && !engine().EngineChallengeManager()->getAllChallenges().empty();
        // update() runs again at each change of hearts, so the old animation is cleared before
        // another starts.
        halo->animate(AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
        halo->getAnimObject()->setMasterHide(!isWanted);
        if (isWanted) halo->animate("bonus_button");
    }

    const bool isConnected = SocialNetwork::isConnectedToFacebook();
    for (const auto& shown : _buttons) shown->showSocialState(isConnected);
}

// Kept apart from update() so that the ticking countdown rewrites two texts and doesn't restart
// the halo.
void MenuHUD::updateEnergy() {
    const EnergySystem& energy = *GombleEngine::sEnergySystem;
    write(HUD_ENERGY_BUTTON, HUD_ENERGY_TEXT, std::to_string(energy.getEnergy()));
    // With the energy at its cap there is nothing to wait for, and the empty text wipes the last
    // countdown.
    write(HUD_ENERGY_BUTTON, HUD_ENERGY_COUNTDOWN_TEXT,
          energy.isBelowCap() ? countdown(energy.getSecondsUntilNewEnergy()) : "");
}

std::string MenuHUD::countdown(double seconds) {
    // Rounded before it is split, so 59.5 becomes 60 and gives "1:00", not "0:60". 65.4 gives
    // "1:05". Minutes aren't turned into hours: 3600 gives "60:00".
    const int whole = roundHalfUp(seconds);
    const std::string rest = std::to_string(whole % 60);
    return std::to_string(whole / 60) + (rest.size() < 2 ? ":0" : ":") + rest;
}

void MenuHUD::write(const char* counter, const char* text, const std::string& words) {
    const MenuHUDButton* found = button(counter);
    UIObjectSubType_Text* field = found ? found->findTextObject(text) : nullptr;
    // A text that already says this is left alone, which spares work as the countdown and counters
    // are written often.
    if (field && field->getText() != words) field->changeText(words);
}

void MenuHUD::listenToCounters(bool isOn) {
    EnergySystem* energy = GombleEngine::sEnergySystem.get();
    // Without an energy system nothing is listened to, not even hearts. Switching on and off goes
    // through the same events, so one added here is also removed by removeDisplay.
    if (!energy) return;
    for (const char* event : {EnergySystem::EVENT_ENERGY_CHANGE, EnergySystem::EVENT_ENERGY_TIME_UPDATE})
        OrvoEventListener::listen(isOn, energy, event, on<&MenuHUD::onEnergy>(this));
    if (HeartSystem* hearts = GombleEngine::sHeartSystem.get())
        OrvoEventListener::listen(isOn, hearts, HeartSystem::EVENT_HEART_CHANGE,
                                  on<&MenuHUD::onHearts>(this));
}

void MenuHUD::onHearts(Event&) {
    // A full update, not just the hearts' text: gauges, the versus button and the social state are
    // brought up to date with it.
    update();
}

void MenuHUD::onEnergy(Event&) {
    updateEnergy();
}

void MenuHUD::animateEnergySpend(int amount, bool up, std::optional<Point> from, Done onDone) {
    spend("use_energy", HUD_ENERGY_BUTTON, amount, up, from, std::move(onDone));
}

void MenuHUD::animateHeartSpend(int amount, bool up, std::optional<Point> from, Done onDone) {
    spend("use_heart", HUD_HEARTS_BUTTON, amount, up, from, std::move(onDone));
}

void MenuHUD::animateDedazirSpend(int amount, bool up, std::optional<Point> from, Done onDone) {
    spend("use_dedazir", HUD_DEDAZIR_BUTTON, amount, up, from, std::move(onDone));
}

void MenuHUD::spend(const char* badge, const char* counter, int amount, bool up, std::optional<Point> from,
                    Done onDone) {
    const auto found = _badges.find(badge);
    MenuHUDButton* purse = button(counter);
    // The flight needs a badge and a place to start: the given point, or a counter that is on the
    // stage. Without them onDone is called at once, so that a caller who waits for the end can go
    // on.
    if (found == _badges.end() || !(from || (purse && purse->stage()))) {  // no purse is seen in a level
        if (onDone) onDone();
        return;
    }
    found->second->fly(amount, up, from.value_or(GombleEngine::absolutePosition(purse)), std::move(onDone));
}

void MenuHUD::actionShowDedazir() {
    LocManager& texts = LocManager::getInstance();
    // The title is registered before the popup is shown, so that its texts can use the variable.
    texts.registerVar("dedazirtitle", texts.getStringByID("DedazirBuyMoreTitle"));
    engine().EnginePopupManager()->showPopup(PopupIds::POPUP_ADD_DEDAZIR);
}

void MenuHUD::actionShowEnergy() {
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("energytitle", texts.getStringByID("EnergyBuyMoreTitle"));
    engine().EnginePopupManager()->showPopup(PopupIds::POPUP_ADD_ENERGY);
}

void MenuHUD::goToChallengeScreen() {
    // While challenges are locked a press does nothing. Without a connection it only starts the
    // reconnection; this call doesn't go on to the screen afterwards.
    if (!isChallengeUnlocked()) return;
    if (!Login::getInstance().isConnected()) return engine().onFacebookReconnection();
    MenuScreenManager& screens = *engine().EngineMenuScreenManager();
    MenuScreen* challenges = screens.getScreen(MenuScreenManager::SCREEN_CHALLENGE);
    // This comes before the switch, while the present screen is still the one to return to.
    screens.leadBackHere(*challenges);
    screens.switchWindow(challenges, screens.currentMenuScreen());
}

void MenuHUD::cleanUp() {
    // Must come first: it goes through the lists that are emptied below to take the parts off
    // their parents, and it ends the listening. The destructor runs cleanUp again after an
    // explicit call, and then finds the lists empty.
    removeDisplay();
    for (const auto& [name, badge] : _badges) badge->cleanUp();
    _badges.clear();
    for (const auto& button : _buttons) button->cleanUp();
    _buttons.clear();
    _meters.clear();
    if (_leaderboardBar) _leaderboardBar->cleanUp();
    _leaderboardBar.reset();
    _images.clear();
    _texts.clear();
}

const NamedActions& MenuHUD::namedActions() const {
    // Made once and shared by all instances. The strings are what the actions are known by, so a
    // method can be renamed freely, but its string only together with whatever refers to it.
    static const NamedActions names = {{
        action<&MenuHUD::actionShowDedazir>("actionShowDedazir"),
        action<&MenuHUD::actionShowEnergy>("actionShowEnergy"),
        action<&MenuHUD::goToChallengeScreen>("goToChallengeScreen"),
    }};
    return names;
}
