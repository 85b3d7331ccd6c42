/*
 * Turns the XML of a screen into display objects and runs its life from loading to clean-up.
 * loadBundle() hands the screen to the asset manager, BundleFiles() names the pictures, and
 * onBundleLoadComplete() builds the objects once. What is built, apart from backgrounds, goes into
 * _displayObjectArray, which the getters filter by type and through which buttons are enabled,
 * dragged or hidden. The back key is answered here too, by previous screen, engine state and
 * world.
 */
#include "screens/menu_screen.h"

#include "assets/asset_manager.h"
#include "assets/gomble_big_file_registry.h"
#include "assets/xml_data_helper.h"
#include "board/progress_bar_manager.h"
#include "engine/gomble_engine.h"
#include "level/world.h"
#include "platform/find_named.h"
#include "play/play_session.h"
#include "popups/popup_manager.h"
#include "screens/menu_billboard.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"
#include "screens/swipe_container.h"
#include "social/social_network.h"
#include "ui/animated_button.h"
#include "ui/text_objects.h"
#include "ui/tool_tip.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_background.h"
#include "ui/ui_object_library.h"

namespace {

constexpr const char* SWIPE_CONTAINER = "swipe_container";

bool isIn(const char* part, const std::string& name) {
    return name.find(part) != std::string::npos;
}

void addFile(std::vector<AssetFile>& files, const Xml& element) {
    // An element without ext counts as a PNG: the assetPath ui/heart becomes ui/heart.png.
    files.emplace_back(element.text("assetPath") + element.text("ext", ".png"), element.text("name"));
}

// Containers and lists, whose elements lie at any depth.
void addAllBelow(std::vector<AssetFile>& files, const Xml& container) {
    XMLDataHelper::doOnEveryNodeXML(container, [&](const Xml& element) {
        // What lies directly in a tooltip is not added here; ToolTip::addFiles() is called for the
        // elements instead.
        if (element.parent().name() == "tooltip") return;
        ToolTip::addFiles(files, element);
        if (element.child("assetPath")) addFile(files, element);
    });
}

}  // namespace

MenuScreen::MenuScreen(const Xml& data, const std::string& name) : _XMLData(data) {
    setName(name);
}

MenuScreen::~MenuScreen() = default;

void MenuScreen::loadBundle() {
    // Once the screen is built, onBundleLoadComplete() returns at its first line, so calling this
    // again changes nothing.
    _isBundleLoaded ? onBundleLoadComplete() : AssetManager::getInstance().loadAssetBundle(*this);
}

std::vector<AssetFile> MenuScreen::BundleFiles() {
    // The BIGFILE nodes go to the registry here, and the loop below leaves them out of the list of
    // single files.
    Gomble_BigFileRegistry::getInstance().loadBigFiles(_XMLData.children("BIGFILE"));
    std::vector<AssetFile> files;
    for (const Xml& element : _XMLData.children()) {
        const std::string kind = element.name();
        if (kind == "ChapterContainer" || kind == "ScrollableContainer" || kind == "ScrollableElement") {
            addAllBelow(files, element);
        } else if (kind != "BIGFILE" && element.child("assetPath")) {
            for (const Xml& part : element.children("subasset")) {
                // A text part has no picture to load.
                if (part.attribute("TYPE") != "text") addFile(files, part);
            }
            ToolTip::addFiles(files, element);
            addFile(files, element);
        }
    }
    return files;
}

void MenuScreen::onBundleLoadComplete() {
    // A second completion would put the backgrounds and pictures on the screen twice.
    if (_isBundleLoaded) return;
    populateMenuScreen();
    _isBundleLoaded = true;
}

// Kind by kind: the later ones lie above the earlier ones, whatever their order in the file.
void MenuScreen::populateMenuScreen() {
    // getButtons() reads _displayObjectArray, so the buttons have to come off the screen before
    // the list is cleared.
    for (UIButton* button : getButtons()) removeChild(button);
    _displayObjectArray.clear();
    for (const Xml& node : _XMLData.children("Background")) {
        _uiBackground = make<UIBackground>(node);
        addChild(_uiBackground);
    }
    for (const Xml& node : _XMLData.children("Image")) addDisplayObject(UIObjectSubType_Image::fromXML(node));
    for (const Xml& node : _XMLData.children("MenuBillboard")) addDisplayObject(make<MenuBillboard>(node));
    for (const Xml& node : _XMLData.children("ProgressBar")) {
        const auto bar = make<ProgressBar>(node);
        ProgressBarManager::getInstance().addBar(bar.get());
        addDisplayObject(bar);
    }
    for (const Xml& node : _XMLData.children("Button")) buildButton(node);
    for (const Xml& node : _XMLData.children("TextField")) addDisplayObject(createTextObject(node));
}

void MenuScreen::buildButton(const Xml& node) {
    const std::string buttonName = node.text("name");
    // Buttons for debugging are left out, and so are those whose TYPE names another screen.
    if (node.child("debug") || node.attribute("TYPE") != name()) return;
    // Has to come before the next test, which looks for the same word anywhere in the name and
    // would drop the container itself.
    if (buttonName == SWIPE_CONTAINER) return addDisplayObject(make<SwipeContainer>(node, this));
    if (node.isTrue("swiped") || isIn(SWIPE_CONTAINER, buttonName)) return;
    if (buttonName == UIObjectLibrary::WIN_NEXT_BUTTON) return;
    isIn("animated", buttonName) ? addDisplayObject(make<AnimatedButton>(node))
                                 : addDisplayObject(make<UIButton>(node));
}

void MenuScreen::addDisplayObject(Ref<UIObjectSubType_Common> object) {
    // The list takes its reference first, because the move below leaves the parameter empty.
    _displayObjectArray.push_back(object);
    addChild(std::move(object));
}

void MenuScreen::onDisplay() {
    addAllEventListeners();
    // Places the background and the anchors anew, so a change of size while the screen was hidden
    // still takes effect.
    onResize();
    _shown = true;
    const bool isConnected = SocialNetwork::isConnectedToFacebook();
    for (UIButton* button : getButtons()) button->showSocialState(isConnected);
}

void MenuScreen::onHide() {
    removeAllEventListeners();
    _shown = false;
}

void MenuScreen::cleanUp() {
    removeAllEventListeners();
    for (const auto& object : _displayObjectArray) object->cleanUp();
    // From here on the getters find nothing. isBuilt() stays true, so loadBundle() doesn't build
    // the objects again.
    _displayObjectArray.clear();
}

void MenuScreen::onResize() {
    repositionBackground();
    GombleEngine::sUIAnchorManager->computeAnchors();
}

void MenuScreen::repositionBackground() {
    if (_uiBackground) _uiBackground->reposition();
}

void MenuScreen::backButtonPressed() {
    if (!engine().inputEnabled()) return;
    PopupManager& popups = *engine().EnginePopupManager();
    const World* world = engine().EngineWorld();
    // Read before anything is closed: the action below may end the login, and the later test needs
    // to know how it was when the key was pressed.
    const bool isLoggingIn = popups.isShowing(PopupManager::POPUP_FACEBOOK);

    if (!mPreviousScreen) {
        // The question whether to leave is already up, so a second press doesn't stack another
        // one.
        if (popups.isShowing(PopupManager::POPUP_EXIT_APPLICATION)) return;
        if (isLoggingIn) popups.callAction("actionCloseFBWindow", {});
        // The start goes on without the login.
        if (!isLoggingIn || name() != SCREENTYPE_LOADING)
            popups.interruptWith(PopupManager::POPUP_EXIT_APPLICATION);
    } else if (engine().isInNavigationMenu()) {
        if (isLoggingIn) popups.callAction("actionCloseFBWindow", {});
        engine().EngineMenuScreenManager()->switchWindow(mPreviousScreen.get(), this);
    } else if (world && world->state() == World::STATE_EDITOR) {
        // Asked before hidePopup(), which would make the answer false. So the key switches the
        // question on and off: the first press shows it, the next only hides it.
        const bool asks = popups.isShowing(PopupManager::POPUP_DELETE_LEVEL);
        popups.hidePopup();
        if (!asks) popups.showPopup(PopupManager::POPUP_DELETE_LEVEL);
    } else if (world) {
        // In a world outside the editor the play session decides what going back means.
        engine().EngineSession()->back();
    }
}

const NamedActions& MenuScreen::namedActions() const {
    static const NamedActions names({action<&MenuScreen::backButtonPressed>("backButtonPressed")});
    return names;
}

namespace {

// Those of a kind, in the order in which they were built.
template <class T>
std::vector<T*> ofKind(const std::vector<Ref<UIObjectSubType_Common>>& objects) {
    std::vector<T*> found;
    for (const auto& object : objects) {
        // The cast gives null for other types, and derived types count as well. The pointers don't
        // own anything, so they hold only as long as the objects live.
        if (T* one = as<T>(object)) found.push_back(one);
    }
    return found;
}

}  // namespace

std::vector<UIButton*> MenuScreen::getButtons() const {
    return ofKind<UIButton>(_displayObjectArray);
}

std::vector<UIObjectSubType_Image*> MenuScreen::getImages() const {
    return ofKind<UIObjectSubType_Image>(_displayObjectArray);
}

std::vector<UIObjectSubType_Text*> MenuScreen::getTextFields() const {
    return ofKind<UIObjectSubType_Text>(_displayObjectArray);
}

UIButton* MenuScreen::findButton(const std::string& name) const {
    return findNamed(getButtons(), name);
}

UIObjectSubType_Image* MenuScreen::findContainer_Image(const std::string& name) const {
    return findNamed(getImages(), name);
}

UIObjectSubType_Text* MenuScreen::findContainer_TextField(const std::string& name) const {
    return findNamed(getTextFields(), name);
}

void MenuScreen::enableButtons(bool enable) {
    for (UIButton* button : getButtons()) button->enableInteractions(enable);
}

void MenuScreen::setDragged(bool dragged) {
    for (UIButton* button : getButtons()) button->isDragged = dragged;
}

void MenuScreen::setButtonVisibilty(bool visible, const std::string& text) {
    for (UIButton* button : getButtons()) {
        // find() meets an empty text at position 0 of each name, so the default text reaches all
        // buttons.
        if (isIn(text.c_str(), button->name())) button->setVisible(visible);
    }
}
