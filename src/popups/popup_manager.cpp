#include "popups/popup_manager.h"

#include "animation/particle_engine.h"
#include "assets/asset_manager.h"
#include "board/menu_hud.h"
#include "engine/file_event_library.h"
#include "engine/gomble_engine.h"
#include "engine/orvo_event_listener.h"
#include "engine/render_dimensions.h"
#include "engine/xml_platform_cleaner.h"
#include "level/mouse_manager.h"
#include "platform/app.h"
#include "platform/canvas.h"
#include "platform/clock.h"
#include "platform/find_named.h"
#include "platform/tween.h"
#include "player/data_loader.h"
#include "popups/popup_group.h"
#include "sound/sound_manager.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

#include <algorithm>

namespace {

constexpr const char* BUNDLES[] = {
    "",  // built in
    "data/popups/chapterPopupData.xml",
    "data/popups/hudPopupData.xml",
    "data/popups/tutorialPopupData.xml",
    "data/popups/endgamePopupData.xml",
};

// What the groups say about a popup; null when they say nothing.
template <class Entry>
const Entry* findEntry(std::vector<Entry> PopupGroup::*table, const std::string& id) {
    for (const PopupGroup& group : popupGroups()) {
        for (const Entry& entry : group.*table) {
            if (id == entry.id) return &entry;
        }
    }
    return nullptr;
}

// A popup that comes back after whatever is asked for while it is up.
bool isIrregularPopup(const Popup& popup) {
    static constexpr const char* IDS[] = {
        PopupIds::POPUP_SERVER_DISCONNECT,
        PopupIds::POPUP_SERVER_ERROR,
        PopupIds::POPUP_UPDATE_REQUIRED,
        PopupIds::POPUP_EXIT_APPLICATION,
    };
    return std::ranges::any_of(IDS, [&](const char* id) { return popup.name() == id; });
}

}  // namespace

PopupManager::PopupManager() = default;
PopupManager::~PopupManager() = default;

void PopupManager::start() {
    createPopups(
        XMLPlatformCleaner(AssetManager::getInstance().importDocument(UIObjectLibrary::PRELOAD_POPUP_DATA)));
}

const NamedActions& PopupManager::namedActions() const {
    static const NamedActions names = [] {
        std::vector<NamedActions::Entry> entries;
        for (const PopupGroup& group : popupGroups())
            entries.insert(entries.end(), group.actions.begin(), group.actions.end());
        return NamedActions(std::move(entries));
    }();
    return names;
}

void PopupManager::loadPopupBundle(int index) {
    if (index <= BUNDLE_PRELOADED || index >= int(std::size(BUNDLES))) return;
    const auto loader = make<DataLoader>(BUNDLES[index], "xml", true);
    OrvoEventListener::addEventListener(loader.get(), Event::COMPLETE,
                                        on<&PopupManager::bundleXMLLoadComplete>(this));
    loader->startLoading();
    dispatchEvent(FileEventLibrary::POPUP_LOADED);
}

void PopupManager::bundleXMLLoadComplete(Event& event) {
    if (const auto* loader = as<DataLoader>(event.target)) createPopups(loader->xmlDataObject());
}

void PopupManager::createPopups(const Xml& document) {
    for (const Xml& definition : document.children("Popup")) {
        const std::string id = definition.text("name");
        if (getPopup(id)) continue;
        const PopupGroup::Kind* kind = findEntry(&PopupGroup::kinds, id);
        const Ref<Popup> popup = kind ? kind->create(definition) : make<Popup>(definition);
        popup->setName(id);
        popup->setPosition(definition.number("x"), definition.number("y"));
        GombleEngine::sUIAnchorManager->createMenuScreenAnchorElement(popup.get(), definition.text("anchor"),
                                                                      definition.integer("offsetX"),
                                                                      definition.integer("offsetY"));
        _popupArray.push_back(popup);
        if (definition.notFalse("loadOnCreate")) popup->loadBundle();
    }
}

void PopupManager::celebrateSending() {
    SoundManager::getInstance().playHeartsSpend();
    ParticleEngine::getInstance().addInForeground("sent_to_friends", App::get().pointers().position());
}

void PopupManager::holdRequests() {
    constexpr double LONGEST_PRESS = 400;
    _heldUntil = Clock::now() + LONGEST_PRESS;
}

bool PopupManager::holds(const std::string& id, std::function<void()> request) {
    if (Clock::now() >= _heldUntil) return false;
    _heldRequests.emplace_back(id, std::move(request));
    return true;
}

void PopupManager::showPopup(const std::string& id, const ActionArgs& args, bool forceQueue) {
    if (holds(id, [=, this] { showPopup(id, args, forceQueue); })) return;
    const Ref<Popup> shown = getCurrentPopupDisplayed();
    if (shown && shown->name() == id) return;
    const Ref<Popup> popup = getPopup(id);
    if (!popup) return;
    if (shown && isIrregularPopup(*shown)) _showQueue.push_back(shown);

    AssetManager& assets = AssetManager::getInstance();
    if (popup->bundleState() == AssetManager::STATE_BUNDLER_IDLE) {
        popup->loadBundle(true);
    }
    if (!assets.isAssetBundleCompleted(*popup)) {
        _awaited.push_back(id);
        return assets.waitForBundle(*popup, whileAlive(this, [=, this] {
            if (std::erase(_awaited, id)) showPopup(id, args, forceQueue);
        }));
    }
    const bool waits = std::ranges::find(_showQueue, popup) != _showQueue.end();
    if (popup == mCurrentPopup || waits) return;
    if (const PopupGroup::SetUp* setUp = findEntry(&PopupGroup::setUps, id)) setUp->fill(*popup, args);

    if (!mCurrentPopup || forceQueue) return _showQueue.push_back(popup);
    (mCurrentChildPopup ? mCurrentChildPopup : mCurrentPopup)->setVisible(false);
    if (mCurrentChildPopup) _childQueue.push_back(std::exchange(mCurrentChildPopup, nullptr));
    _childQueue.push_back(popup);
}

void PopupManager::update() {
    if (Clock::now() >= _heldUntil) {
        for (const auto& [id, request] : std::exchange(_heldRequests, {})) request();
    }
    advanceMotion();
    showNext();
    if (std::exchange(_hasClosed, false)) SoundManager::getInstance().playPopupCloseSound();
}

void PopupManager::showNext() {
    if (mCurrentChildPopup || (_childQueue.empty() && (mCurrentPopup || _showQueue.empty()))) return;
    Ref<Popup> popup;
    if (!_childQueue.empty()) {
        popup = _childQueue.back();
        _childQueue.pop_back();
    } else {
        popup = _showQueue.front();
        _showQueue.pop_front();
    }
    // What it was to lie over may have gone.
    (mCurrentPopup ? mCurrentChildPopup : mCurrentPopup) = popup;
    if (popup == mCurrentPopup) addBackdropToCurrentScreen();
    changeMouseManagerLock(true);
    bringHud(*popup);
    popup->setVisible(true);
    addChildToGombleEngine(popup);
    popup->onDisplay();
    popup->playAnimatedButtons();
    popup->popUp();
    SoundManager::getInstance().playPopupOpenSound();
    _hasClosed = false;  // one that makes way for another isn't heard
}

void PopupManager::advanceMotion() {
    for (const Ref<Popup>& popup : {mCurrentPopup, mCurrentChildPopup}) {
        if (popup) popup->advance();
    }
    for (const Ref<PopupMotion>& picture : _leaving) {
        picture->advance();
        if (picture->isOver()) engine().removeChild(picture.get());
    }
    std::erase_if(_leaving, [](const Ref<PopupMotion>& picture) { return picture->isOver(); });
}

void PopupManager::leavePicture(const Ref<DisplayObject>& object, const PopupMotion::Way& way) {
    using namespace RenderDimensions;
    const auto picture = make<PopupMotion>(way, Point{getRenderingWidth() / 2.0, getRenderingHeight() / 2.0},
                                           [object](Canvas& canvas) { canvas.drawObject(*object); });
    picture->setMouseEnabled(false);
    engine().addChild(picture);
    _leaving.push_back(picture);
}

void PopupManager::hidePopup() {
    if (!mCurrentPopup) mCurrentPopup = std::exchange(mCurrentChildPopup, nullptr);
    const Ref<Popup> popup = mCurrentChildPopup ? mCurrentChildPopup : mCurrentPopup;
    if (!popup || !engine().contains(popup.get())) return;
    engine().removeChild(popup.get());
    _hasClosed = true;
    if (popup == mCurrentPopup) {
        removeBackdropFromCurrentScreen();
        leavePicture(popup, PopupMotion::SHRINKS);
        changeMouseManagerLock(false);
        popup->onHide();
        mCurrentPopup = nullptr;
        return returnHud();
    }
    leavePicture(popup, PopupMotion::SHRINKS);
    popup->onHide();
    mCurrentChildPopup = nullptr;
    if (_childQueue.empty()) {
        if (mCurrentPopup) mCurrentPopup->setVisible(true);
    } else if (engine().contains(_childQueue.back().get())) {
        mCurrentChildPopup = _childQueue.back();
        _childQueue.pop_back();
        mCurrentChildPopup->setVisible(true);
    }  // one that was never shown is shown by update()
    returnHud();
}

void PopupManager::bringHud(Popup& popup) {
    MenuHUD* hud = GombleEngine::sMenuHud.get();
    _hudPlaces.push_back(hud ? HudPlace{hud->currentFlags(), hud->currentContainer()} : HudPlace{});
    if (hud && popup.showHud() > 0) hud->display(&popup, popup.showHud());
}

void PopupManager::returnHud() {
    if (_hudPlaces.empty()) return;
    const HudPlace place = std::exchange(_hudPlaces.back(), {});
    _hudPlaces.pop_back();
    MenuHUD* hud = GombleEngine::sMenuHud.get();
    if (hud && place.flags > 0 && place.container) hud->display(place.container.get(), place.flags);
}

void PopupManager::hideAllPopups() {
    while (const Popup* top = mCurrentChildPopup ? mCurrentChildPopup.get() : mCurrentPopup.get()) {
        hidePopup();
        if (top == mCurrentChildPopup || top == mCurrentPopup) return;
    }
}

void PopupManager::dismiss(const std::string& id) {
    std::erase_if(_heldRequests, [&](const auto& held) { return held.first == id; });
    if (isShowing(id)) return hidePopup();
    std::erase(_awaited, id);
    const auto isIt = [&](const Ref<Popup>& popup) { return popup->name() == id; };
    std::erase_if(_showQueue, isIt);
    std::erase_if(_childQueue, isIt);
}

void PopupManager::interruptWith(const std::string& id) {
    if (holds(id, [=, this] { interruptWith(id); })) return;
    const Ref<Popup> shown = getCurrentPopupDisplayed(), popup = getPopup(id);
    hidePopup();
    showPopup(id);
    const bool waits = std::erase(_showQueue, popup) > 0;
    if (shown) _showQueue.push_front(shown);
    if (waits) _showQueue.push_front(popup);  // before whoever has come first
}

void PopupManager::showPausePopup() {
    if (!isShowing(POPUP_PAUSE_GAMEPLAY) && !isShowing(POPUP_FACEBOOK)) interruptWith(POPUP_PAUSE_GAMEPLAY);
}

bool PopupManager::isPopupShown() const {
    return !_showQueue.empty() || !_childQueue.empty() || !_heldRequests.empty() || mCurrentPopup ||
           mCurrentChildPopup;
}

Popup* PopupManager::getCurrentPopupDisplayed() const {
    if (mCurrentPopup && mCurrentPopup->visible()) return mCurrentPopup.get();
    return mCurrentChildPopup && mCurrentChildPopup->visible() ? mCurrentChildPopup.get() : nullptr;
}

bool PopupManager::isShowing(const std::string& id) const {
    const Popup* shown = getCurrentPopupDisplayed();
    return shown && shown->name() == id;
}

Popup* PopupManager::getPopup(const std::string& id) const {
    return findNamed(_popupArray, id);
}

std::vector<std::string> PopupManager::popupNames() const {
    std::vector<std::string> names;
    for (const Ref<Popup>& popup : _popupArray) names.push_back(popup->name());
    return names;
}

void PopupManager::redrawCurrentPopups() {
    if (mCurrentPopup) {
        addBackdropToCurrentScreen();
        addChildToGombleEngine(mCurrentPopup);
    }
    if (mCurrentChildPopup) addChildToGombleEngine(mCurrentChildPopup);
}

// The login of the social network covers also the frame around the game on a small device.
void PopupManager::addChildToGombleEngine(const Ref<DisplayObject>& object) {
    const bool coversAll = GombleEngine::sLowRes && object->name() == POPUP_FACEBOOK;
    coversAll ? engine().addChildToForeground(object) : engine().addChild(object);
}

void PopupManager::addBackdropToCurrentScreen() {
    if (!_backdrop) {
        _backdrop = make<Sprite>();
        _backdrop->graphics().beginFill(0, 0.5);
        _backdrop->graphics().drawRect(0, 0, RenderDimensions::getRenderingWidth(),
                                       RenderDimensions::getRenderingHeight());
        _backdrop->setAlpha(0);
        Tween::start(_backdrop.get(), 0.1)->to<&DisplayObject::alpha, &DisplayObject::setAlpha>(1);
    }
    if (!engine().contains(_backdrop.get())) engine().addChild(_backdrop);
}

void PopupManager::removeBackdropFromCurrentScreen() {
    if (!_backdrop) return;
    engine().removeChild(_backdrop.get());
    leavePicture(std::exchange(_backdrop, nullptr), PopupMotion::FADES);
}

// Nobody plays the level behind a popup.
void PopupManager::changeMouseManagerLock(bool lock) {
    if (MouseManager* mouse = engine().EngineMouseManager()) mouse->setInputLock(lock);
}
