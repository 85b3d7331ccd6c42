/*
 * Keeps the popups made from XML definitions and decides which of them is on screen. A request
 * goes through ask(), which may hold it during a press, wait for the popup's pictures, fill the
 * popup in and put it into _childQueue or _showQueue. Nothing comes up there: update() has to run
 * once a frame, and its showNext() moves at most one popup into _layers. A layer remembers where
 * the menu HUD was, so that close() can send it back. Each change to _layers or _childQueue is
 * followed by arrange(), which brings visibility, backdrop and mouse lock into line.
 */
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

// Indexed by the BUNDLE_ constants of the header, so both must keep the same order.
// loadPopupBundle() turns index 0 away and never reads the first entry.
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
    // The member pointer picks the table, so one walk serves both kinds and setUps. The first
    // match in group order wins; a later entry with the same id is never reached.
    for (const PopupGroup& group : popupGroups()) {
        for (const Entry& entry : group.*table) {
            if (id == entry.id) return &entry;
        }
    }
    return nullptr;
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
        // A popup that exists is kept, as it may be on screen or in a queue. Reading a file twice
        // adds nothing, and of two definitions with one name the first counts.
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
    // The limit ends the hold even if endHold() is never called. After a press at 1000, a popup
    // asked for at 1200 is requested in the first update() from 1400 on.
    _heldUntil = Clock::now() + LONGEST_PRESS;
}

bool PopupManager::holds(const std::string& id, std::function<void()> request) {
    if (Clock::now() >= _heldUntil) return false;
    _heldRequests.emplace_back(id, std::move(request));
    return true;
}

void PopupManager::showPopup(const std::string& id, const ActionArgs& args, bool forceQueue) {
    ask(id, args, forceQueue ? Turn::Last : Turn::Over);
}

void PopupManager::interruptWith(const std::string& id) {
    ask(id, {}, Turn::Now);
}

void PopupManager::ask(const std::string& id, const ActionArgs& args, Turn turn) {
    // The lambda copies id, args and turn, because the references are gone when update() runs it.
    // It starts ask() from the top, so the popup is looked up only then.
    if (holds(id, [=, this] { ask(id, args, turn); })) return;
    const Ref<Popup> popup = getPopup(id);
    if (!popup) return;
    if (popup->bundleState() == AssetManager::STATE_BUNDLER_IDLE) popup->loadBundle(true);
    if (!AssetManager::getInstance().isAssetBundleCompleted(*popup)) {
        // The id in _awaited keeps the request alive: dismiss() and forgetRequests() cancel it by
        // taking the id out. Two requests during loading leave two entries, but the first callback
        // erases both, so the second does nothing.
        _awaited.push_back(id);
        return AssetManager::getInstance().waitForBundle(*popup, whileAlive(this, [=, this] {
            if (std::erase(_awaited, id)) ask(id, args, turn);
        }));
    }
    // Without this, an urgent popup that already stands in _showQueue would be turned away by the
    // next check and keep its late place.
    if (turn == Turn::Now) std::erase(_showQueue, popup);
    // Checked before the set-up, so a popup that is shown or queued keeps the contents from its
    // first request.
    if (isAskedFor(popup)) return;
    if (const PopupGroup::SetUp* setUp = findEntry(&PopupGroup::setUps, id)) setUp->fill(*popup, args);

    // With nothing on screen, A and B asked for in one frame both go to _showQueue: A comes first,
    // B when A has closed. With a layer up they go to _childQueue. Turn::Now goes there even on an
    // empty screen and so passes all of _showQueue.
    const bool hasTime = turn == Turn::Last || (turn == Turn::Over && _layers.empty());
    if (hasTime) return _showQueue.push_back(popup);
    _childQueue.push_back(popup);
    arrange();
}

bool PopupManager::isAskedFor(const Ref<Popup>& popup) const {
    return std::ranges::find(_layers, popup, &Layer::popup) != _layers.end() ||
           std::ranges::find(_childQueue, popup) != _childQueue.end() ||
           std::ranges::find(_showQueue, popup) != _showQueue.end();
}

void PopupManager::update() {
    if (Clock::now() >= _heldUntil) {
        // The list is taken out before it is run, so a request that gets held anew lands in a
        // fresh list and doesn't disturb this loop.
        for (const auto& [id, request] : std::exchange(_heldRequests, {})) request();
    }
    advanceMotion();
    showNext();
    if (std::exchange(_hasClosed, false)) SoundManager::getInstance().playPopupCloseSound();
}

void PopupManager::showNext() {
    Ref<Popup> popup;
    // _childQueue is taken from the back: if B and then C are asked for over A, C comes in this
    // frame and B in the next, over C. _showQueue is served from the front.
    if (!_childQueue.empty()) {
        popup = _childQueue.back();
        _childQueue.pop_back();
    } else if (_layers.empty() && !_showQueue.empty()) {
        popup = _showQueue.front();
        _showQueue.pop_front();
    } else {
        return;
    }
    if (!_layers.empty()) _layers.back().popup->setVisible(false);
    _layers.push_back(layerFor(popup));
    // Needs the new layer in place, and goes before the popup is added, so that a new backdrop
    // lies beneath it.
    arrange();
    popup->setVisible(true);
    addChildToGombleEngine(popup);
    popup->onDisplay();
    popup->playAnimatedButtons();
    popup->popUp();
    SoundManager::getInstance().playPopupOpenSound();
    _hasClosed = false;  // one that makes way for another isn't heard
}

PopupManager::Layer PopupManager::layerFor(const Ref<Popup>& popup) {
    MenuHUD* hud = GombleEngine::sMenuHud.get();
    if (!hud) return {popup};
    // Noted before display() moves the HUD, or its old place would be lost. Without a HUD the
    // flags stay 0 and returnHud() does nothing.
    const Layer layer{popup, hud->currentFlags(), hud->currentContainer()};
    if (popup->showHud() > 0) hud->display(popup.get(), popup->showHud());
    return layer;
}

void PopupManager::returnHud(const Layer& closed) {
    MenuHUD* hud = GombleEngine::sMenuHud.get();
    if (hud && closed.hudFlags > 0 && closed.hudContainer)
        hud->display(closed.hudContainer.get(), closed.hudFlags);
}

// The topmost is seen, unless another one is about to lie over it.
void PopupManager::arrange() {
    const bool areSome = !_layers.empty();
    mCurrentPopup = areSome ? _layers.front().popup : nullptr;
    mCurrentChildPopup = _layers.size() > 1 ? _layers.back().popup : nullptr;
    // The topmost is hidden as soon as a child waits, so getCurrentPopupDisplayed() gives null
    // until that child is up.
    if (areSome) _layers.back().popup->setVisible(_childQueue.empty());
    areSome ? addBackdropToCurrentScreen() : removeBackdropFromCurrentScreen();
    changeMouseManagerLock(areSome);
}

void PopupManager::advanceMotion() {
    for (const Layer& layer : _layers) layer.popup->advance();
    for (const Ref<PopupMotion>& picture : _leaving) {
        picture->advance();
        // Only taken off the screen here; erasing it from _leaving as well would break the loop
        // that runs over it.
        if (picture->isOver()) engine().removeChild(picture.get());
    }
    std::erase_if(_leaving, [](const Ref<PopupMotion>& picture) { return picture->isOver(); });
}

void PopupManager::leavePicture(const Ref<DisplayObject>& object, const PopupMotion::Way& way) {
    using namespace RenderDimensions;
    // The painter's Ref keeps the object alive while its picture moves, even after the manager has
    // let go of it, as it does with the backdrop.
    const auto picture = make<PopupMotion>(way, Point{getRenderingWidth() / 2.0, getRenderingHeight() / 2.0},
                                           [object](Canvas& canvas) { canvas.drawObject(*object); });
    picture->setMouseEnabled(false);
    engine().addChild(picture);
    _leaving.push_back(picture);
}

void PopupManager::hidePopup() {
    if (!_layers.empty()) close(_layers.back().popup);
}

void PopupManager::hideAllPopups() {
    while (!_layers.empty()) hidePopup();
}

// The menu HUD goes back to where it was before: at once, or with the one that lies over this one.
void PopupManager::close(const Ref<Popup>& popup) {
    const auto place = std::ranges::find(_layers, popup, &Layer::popup);
    if (place == _layers.end()) return;
    // A copy, because erase() destroys the layer, and hidePopup() passes a reference into that
    // very layer. From the erase on only closed.popup may be used, not popup.
    const Layer closed = *place;
    const auto next = _layers.erase(place);
    const bool wasTopmost = next == _layers.end();
    // Say A took the HUD from the screen and B took it from A. If A closes first, B inherits A's
    // record, and closing B later returns the HUD to the screen instead of to A.
    if (!wasTopmost) *next = {next->popup, closed.hudFlags, closed.hudContainer};
    engine().removeChild(closed.popup.get());
    // When the last layer goes, this adds the fading backdrop picture first, so the shrinking
    // popup added next lies over it.
    arrange();
    if (wasTopmost) leavePicture(closed.popup, PopupMotion::SHRINKS);
    _hasClosed = true;
    // The popup has left _layers by now, so an onHide() that asks for it again isn't refused by
    // isAskedFor().
    closed.popup->onHide();
    if (wasTopmost) returnHud(closed);
}

void PopupManager::dismiss(const std::string& id) {
    // A request can be at several stages, so each is searched. Held and awaited ones are dropped
    // by id, before the popup itself has to exist.
    std::erase_if(_heldRequests, [&](const auto& held) { return held.first == id; });
    std::erase(_awaited, id);
    const Ref<Popup> popup = getPopup(id);
    if (!popup) return;
    std::erase(_showQueue, popup);
    if (std::erase(_childQueue, popup)) arrange();
    close(popup);
}

void PopupManager::forgetRequests() {
    _heldRequests.clear();
    _awaited.clear();
    _showQueue.clear();
    _childQueue.clear();
    // Popups on screen stay. The topmost may have been hidden for a child that won't come now, and
    // this shows it again.
    arrange();
}

void PopupManager::showPausePopup() {
    if (!isShowing(POPUP_PAUSE_GAMEPLAY) && !isShowing(POPUP_FACEBOOK)) interruptWith(POPUP_PAUSE_GAMEPLAY);
}

bool PopupManager::isPopupShown() const {
    // _awaited isn't counted, so a popup whose pictures are still loading doesn't stop the game.
    return !_layers.empty() || !_childQueue.empty() || !_showQueue.empty() || !_heldRequests.empty();
}

Popup* PopupManager::getCurrentPopupDisplayed() const {
    return !_layers.empty() && _layers.back().popup->visible() ? _layers.back().popup.get() : nullptr;
}

Popup* PopupManager::popupOf(const DisplayObject& part) const {
    const auto found =
        std::ranges::find_if(_layers, [&](const Layer& layer) { return layer.popup->contains(&part); });
    return found == _layers.end() ? nullptr : found->popup.get();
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
    if (!_layers.empty()) addBackdropToCurrentScreen();
    for (const Layer& layer : _layers) addChildToGombleEngine(layer.popup);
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
    // Clearing _backdrop lets the next popup make a new one that fades in from 0, even while the
    // old one is still fading out.
    leavePicture(std::exchange(_backdrop, nullptr), PopupMotion::FADES);
}

// Nobody plays the level behind a popup.
void PopupManager::changeMouseManagerLock(bool lock) {
    if (MouseManager* mouse = engine().EngineMouseManager()) mouse->setInputLock(lock);
}
