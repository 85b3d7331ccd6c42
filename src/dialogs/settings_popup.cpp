/*
 * Runs the settings popup, with its switches for sound, music, Facebook and language, and also the
 * buttons that open web pages and the popup that asks for an update. settingsPopups() registers
 * the handlers by name, and the actions look the popup up again through settings() when they need
 * it. A sound or music switch changes the live manager first, then copies its state into the saved
 * game and saves. A language takes two steps: a tap only moves the tick and _chosen, and
 * executeSettings() loads, stores and saves it.
 */
#include "dialogs/settings_popup.h"

#include "assets/xml_data_helper.h"
#include "dialogs/popup_tools.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "engine/settings.h"
#include "platform/desktop.h"
#include "platform/log.h"
#include "player/saved_game.h"
#include "popups/popup_group.h"
#include "server/data_layer.h"
#include "social/social_network.h"
#include "sound/sound_manager.h"
#include "ui/ui_object_library.h"

namespace {

using namespace PopupTools;
using namespace UIObjectLibrary;

constexpr const char* VERSION = "1.0.17 rev 8364";

// Looked up at each use instead of being kept, so no pointer outlives the popup. Callers test it
// for null.
SettingsPopup* settings() {
    return as<SettingsPopup>(popups().getPopup(PopupIds::POPUP_SETTINGS));
}

// What is off has a mark over its button.
void mark(const Popup& popup, const char* buttonName, const char* markName, bool isOff) {
    // A popup without the button, or a button without the image, is passed over.
    PopupButton* button = popup.findButton(buttonName);
    UIObjectSubType_Image* image = button ? button->findImageObject(markName) : nullptr;
    if (image) image->setVisible(isOff);
}

// Reads the managers anew each time, so it can be called after a change without being told what
// changed. The Facebook mark is the opposite of being connected, while the other two follow the
// mute flags directly.
void markAll(const Popup& popup) {
    const SoundManager& sounds = SoundManager::getInstance();
    mark(popup, BTN_SOUND, IMG_SOUND_TOGGLE_OFF, sounds.isSoundMuted());
    mark(popup, BTN_MUSIC, IMG_MUSIC_TOGGLE_OFF, sounds.isMusicMuted());
    mark(popup, BTN_FACEBOOK, IMG_FB_TOGGLE_OFF, !SocialNetwork::isConnectedToFacebook());
}

// The pages on the web, by the settings that name them, and the buttons that open them.
struct Page {
    // The setting is a key that is looked up when needed, not the address itself.
    const char *setting, *button;
};
// These have to stay objects at namespace scope, because show<PAGE> takes them by reference as
// template arguments, and that needs static storage.
constexpr Page TERMS = {"termsPage", "settings_terms"}, HELP = {"supportPage", "settings_help"},
               PRIVACY = {"privacyPage", "settings_privacy"}, STORE = {"storePage", "settings_store"};

// A page that does not open is only logged, with its key and address. Callers get no result and
// carry on.
void open(const Page& page) {
    const std::string address = Settings::text(page.setting);
    if (!Desktop::openPage(address)) Log::info(page.setting, "can't be opened: \"" + address + "\"");
}

// Runs when the popup is set up and again from executeSettings(), which uses it to write the texts
// in the new language.
void setUp(Popup& popup, const ActionArgs&) {
    markAll(popup);
    // A page without an address gets no button.
    for (const Page& page : {TERMS, HELP, PRIVACY, STORE})
        popup.show(page.button, !Settings::text(page.setting).empty());

    LocManager& texts = LocManager::getInstance();
    // Registered before the version text is fetched below, so that the text can take the number
    // up.
    texts.registerVar("versionnumber", VERSION);
    // The id stands before the version only while connected and with a known player: id "42" gives
    // "42 - " and then the version text.
    const User* player = SocialNetwork::isConnectedToFacebook() ? SocialNetwork::currentPlayer() : nullptr;
    popup.write("txt_version",
                (player ? player->id + " - " : "") + texts.getStringByID("SettingsVersionNumber"));
    popup.write("txt_trunk", engine().dataPath());
}

// Without a store there is nowhere to get the new version.
void updateRequired(Popup& popup, const ActionArgs&) {
    popup.show("ui_popup_reconnect_button", !Settings::text(STORE.setting).empty());
}

// The manager flips first and is then asked for its state, so what is saved is what the manager
// reports and not a guess made beforehand.
void actionToggleSound() {
    SoundManager& sounds = SoundManager::getInstance();
    sounds.toggleSoundMute();
    SavedGame::getInstance().setSoundMuted(sounds.isSoundMuted());
    DataLayer::getInstance().save();
    if (settings()) markAll(*settings());
}

// The same order as for sound, with the music flag kept in its own place in the saved game.
void actionToggleMusic() {
    SoundManager& sounds = SoundManager::getInstance();
    sounds.toggleMusicMute();
    SavedGame::getInstance().setMusicMuted(sounds.isMusicMuted());
    DataLayer::getInstance().save();
    if (settings()) markAll(*settings());
}

// What is marked as off is wanted on, also by who is still logged in from before the network went.
void actionToggleFb() {
    if (SocialNetwork::isConnectedToFacebook()) {
        engine().onFacebookDisconnection();
    } else {
        engine().onFacebookReconnection();
    }
}

// The pressed button comes first in the arguments, and the language is found from it, so the
// language buttons need no argument of their own.
void actionToggleLanguage(const ActionArgs& args) {
    if (settings()) settings()->toggleButton(args[0].object<UIButton>());
}

void actionExecuteSettings() {
    if (settings()) settings()->executeSettings();
}

// A game that is too old to start goes on all the same.
void actionShowPlayStore() {
    open(STORE);
    // Asked before the popup is hidden, since afterwards it could no longer be told apart from the
    // settings popup, whose store button comes here too.
    const bool isOutdated = popups().isShowing(PopupIds::POPUP_UPDATE_REQUIRED);
    popups().hidePopup();
    if (isOutdated) goOnOutdated();
}

// One function for each page, made at compile time, so that it can be registered as an action
// without arguments.
template <const Page& PAGE>
void show() {
    open(PAGE);
}

}  // namespace

void LanguageList::Language::tick(bool chosen) const {
    if (auto* tick = button->findImageObject(IMG_ADD_FRIEND_CHECKMARK)) tick->setVisible(chosen);
}

// Makes one button for each language from a single template node and keeps it beside the
// language's name, which is how toggleButton() gets from a button to a language. The old entries
// go first, so building again leaves no doubles.
void LanguageList::createFromTemplate() {
    const LocManager& texts = LocManager::getInstance();
    _languages.clear();
    const Xml node =
        XMLDataHelper::getChildWithPropertyXML(_XML.child("Template"), "name", "settings_button_language");
    if (!node) return;
    for (const std::string& name : texts.languageList()) {
        const Language language = {name, make<UIButton>(node)};
        // The tick comes from the saved game, as _chosen does in onDisplay(), so the two agree
        // when the popup opens.
        language.tick(name == SavedGame::getInstance().getLanguageSettings());
        if (auto* text = language.button->findTextObject("settings_button_language_text"))
            text->changeText(texts.getRealLanguage(name));
        const auto cell = make<UIObjectSubType_Common>(false, true);  // the tick sticks out of the button
        cell->addChild(language.button);
        addElement(cell);
        _languages.push_back(language);
    }
}

// Puts a LanguageList where the popup keeps its list; the cast in list() depends on it.
Ref<ScrollableElement> SettingsPopup::createList(const Xml& node, bool horizontal, bool vertical) const {
    return make<LanguageList>(node, horizontal, vertical);
}

LanguageList* SettingsPopup::list() const {
    return as<LanguageList>(_scrollElement);
}

// _chosen starts from the saved language at each opening, and that is what drops a choice that was
// not applied.
void SettingsPopup::onDisplay() {
    Popup::onDisplay();
    _chosen = SavedGame::getInstance().getLanguageSettings();
    if (list()) list()->updateList();
}

void SettingsPopup::toggleButton(const UIButton* button) {
    // The first pass finds the language of the button, the second sets every tick from _chosen.
    // Tapping the ticked language again therefore keeps its tick, and a button that is not in the
    // list leaves the choice as it was.
    for (const LanguageList::Language& language : list()->languages()) {
        if (language.button == button) _chosen = language.name;
    }
    for (const LanguageList::Language& language : list()->languages())
        language.tick(language.name == _chosen);
}

// The language has to be loaded before setUp() runs, because setUp() fetches its texts from the
// LocManager.
void SettingsPopup::executeSettings() {
    LocManager::getInstance().loadLanguage(_chosen);
    SavedGame::getInstance().setLanguageSettings(_chosen);
    DataLayer::getInstance().save();
    setUp(*this, {});
}

// The kind registered for POPUP_SETTINGS is what makes the cast in settings() work. Actions are
// found by the quoted names, so renaming one means renaming it wherever it is called.
PopupGroup settingsPopups() {
    return {
        .kinds = {{PopupIds::POPUP_SETTINGS, PopupGroup::create<SettingsPopup>}},
        .setUps = {{PopupIds::POPUP_SETTINGS, setUp}, {PopupIds::POPUP_UPDATE_REQUIRED, updateRequired}},
        .actions =
            {
                PopupGroup::action<actionToggleSound>("actionToggleSound"),
                PopupGroup::action<actionToggleMusic>("actionToggleMusic"),
                PopupGroup::action<actionToggleFb>("actionToggleFb"),
                PopupGroup::action<actionToggleLanguage>("actionToggleLanguage"),
                PopupGroup::action<actionExecuteSettings>("actionExecuteSettings"),
                PopupGroup::action<show<TERMS>>("actionShowLegal"),
                PopupGroup::action<show<HELP>>("actionShowHelp"),
                PopupGroup::action<show<PRIVACY>>("actionShowPrivacy"),
                PopupGroup::action<actionShowPlayStore>("actionShowPlayStore"),
            },
    };
}
