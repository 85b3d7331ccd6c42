/*
 * Builds the HUD of a level from the UI data, keeps it up to date and takes it down again.
 * populateUIAssetPackage gathers and loads the pictures of the nodes that fit the screen; once
 * they are there, populateUI makes an object of each such node and sorts it into the lists that
 * the find methods search. Each frame, update lets the layer give way to popups, settles charges
 * and steers the lesson's animations. cleanUp empties the lists and makes a load that is still
 * under way count for nothing.
 */
#include "play/ui_manager.h"

#include "assets/asset_manager.h"
#include "assets/gomble_big_file_registry.h"
#include "assets/xml_data_helper.h"
#include "economy/abilities.h"
#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"
#include "level/launch_gesture.h"
#include "level/world.h"
#include "platform/find_named.h"
#include "platform/log.h"
#include "play/tutorial_manager.h"
#include "player/menu_screen_data.h"
#include "popups/popup_manager.h"
#include "ui/text_objects.h"
#include "ui/tool_tip.h"
#include "ui/ui_object_library.h"

namespace {

constexpr const char* TRIES_IMAGE = "gamehud_img_nb_tries";

// What needs more room on some screens stands there twice.
bool fits(const Xml& node) {
    const int width = RenderDimensions::getRenderingWidth();
    // Both bounds belong to the range. Without a maxWidth the screen's own width stands in for it,
    // so there is no upper limit: a node with only a minWidth of 800 fits at 800 and at 2000, but
    // not at 799.
    return width >= node.integer("minWidth") && width <= node.integer("maxWidth", width);
}

bool isOfHud(const Xml& node) {
    return node.attribute("TYPE") == "mainGameUI" && fits(node);
}

void addFiles(std::vector<AssetFile>& files, const Xml& element) {
    const auto add = [&](const Xml& node) {
        if (node.child("assetPath")) files.emplace_back(node.text("assetPath") + ".png", node.text("name"));
    };
    for (const Xml& part : element.children("subasset")) {
        if (part.attribute("TYPE") != "text") add(part);
    }
    ToolTip::addFiles(files, element);
    add(element);
    // Only this kind goes on into its children. Their pictures are gathered by the same function,
    // so their subassets and tool tips are included.
    if (element.name() != "PowerupContainer") return;
    for (const char* kind : {"Image", "Button"}) {
        for (const Xml& child : element.children(kind)) addFiles(files, child);
    }
}

}  // namespace

UiManager::UiManager(World* world)
    : _world(world),
      _uiData(GombleEngine::sMenuScreenData ? GombleEngine::sMenuScreenData->mUIData->xmlDataObject()
                                            : Xml()) {}

UiManager::~UiManager() = default;

void UiManager::populateUIAssetPackage(std::function<void()> built) {
    Gomble_BigFileRegistry::getInstance().loadBigFiles(_uiData.children("BIGFILE"));
    std::vector<AssetFile> files;
    XMLDataHelper::doOnEveryNodeXML(_uiData, [&](const Xml& node) {
        if (isOfHud(node)) addFiles(files, node);
    });
    std::vector<Xml> highlights = _uiData.children("TutorialHighlight");
    // Highlights follow the same width rule as the HUD's nodes, so the helper never sees the
    // variants for other screens.
    std::erase_if(highlights, std::not_fn(fits));
    _tutorialHighlightHelper = TutorialHighlightHelper(highlights);
    // The callback remembers the number of its own build. If cleanUp or another call has raised
    // _build meanwhile, say from 3 to 4, the pictures of build 3 arrive too late: nothing is built
    // and built() isn't called.
    AssetManager::getInstance().loadAssetFiles(files, whileAlive(this, [this, build = ++_build, built] {
                                                   if (build != _build) return;
                                                   populateUI();
                                                   built();
                                               }));
}

void UiManager::populateUI() {
    XMLDataHelper::doOnEveryNodeXML(_uiData, [this](const Xml& node) {
        if (isOfHud(node)) build(node);
    });
    // Without any data everything would be lacking, and the list would tell nothing.
    if (_uiData) reportMissing();
    _isBuilt = true;
}

void UiManager::build(const Xml& node) {
    const std::string kind = node.name(), name = node.text("name");
    for (const char* unused :
         {UIObjectLibrary::SAVE_BUTTON, UIObjectLibrary::HUD_WIN_BUTTON, UIObjectLibrary::HUD_RESET_BUTTON}) {
        if (name == unused) return;
    }
    if (kind == "TextField") {
        _textObjects.push_back(createTextObject(node));
    } else if (kind == "Image") {
        const auto image = UIObjectSubType_Image::fromXML(node);
        // The picture of the tries is kept apart because showTries switches it together with its
        // text. So findImageObject doesn't find it, and cleanUp has to release it separately.
        if (name != TRIES_IMAGE) return _imageObjects.push_back(image);
        _triesImage = image;
    } else if (kind == "PowerupContainer") {
        mAbilityContainer = make<PowerupContainer>(node, this);
    } else {
        // Every kind not named above becomes a button. One whose name is the hudButton of an
        // ability goes to the ability bar, where findButton doesn't look.
        const bool isAbility = findAbility(&FamilyAbility::hudButton, name);
        (isAbility ? mAbilityButtons : mButtons).push_back(make<HudButton>(node, this));
    }
}

void UiManager::reportMissing() const {
    const HudButton* timer = findButton(UIObjectLibrary::GAMEHUD_TIMER);
    std::string missing;
    // Gathers the names into one text, divided by commas, so that a single log line reports
    // everything.
    const auto require = [&](const std::string& name, bool isThere) {
        if (!isThere) missing += (missing.empty() ? "" : ", ") + name;
    };
    require(UIObjectLibrary::HUD_BACK_BUTTON, findButton(UIObjectLibrary::HUD_BACK_BUTTON));
    require(UIObjectLibrary::HUD_BACK_BUTTON_FRAME, findImageObject(UIObjectLibrary::HUD_BACK_BUTTON_FRAME));
    require(UIObjectLibrary::GAMEHUD_TXT_LEVEL, findTextObject(UIObjectLibrary::GAMEHUD_TXT_LEVEL));
    // The time stands within the timer button and not among the HUD's own texts, so the button
    // must be found first.
    require(UIObjectLibrary::GAMEHUD_TXT_TIME,
            timer && timer->findTextObject(UIObjectLibrary::GAMEHUD_TXT_TIME));
    require("a PowerupContainer", bool(mAbilityContainer));
    for (const auto& button : mAbilityButtons) {
        for (const char* part :
             {UIObjectLibrary::HUD_ABILITY_TXT_ABILITY_AMOUNT, UIObjectLibrary::HUD_ABILITY_NUMBER})
            require(part + (" in " + button->name()),
                    button->findTextObject(part) || button->findImageObject(part));
    }
    if (!missing.empty()) Log::warn("HUD", "data/menu_screen/UIData.xml lacks " + missing);
}

UIObjectSubType_Text* UiManager::levelBox() const {
    return findTextObject(UIObjectLibrary::GAMEHUD_TXT_LEVEL);
}

UIObjectSubType_Text* UiManager::timeBox() const {
    const HudButton* timer = findButton(UIObjectLibrary::GAMEHUD_TIMER);
    return timer ? timer->findTextObject(UIObjectLibrary::GAMEHUD_TXT_TIME) : nullptr;
}

UIObjectSubType_Text* UiManager::triesText() const {
    return findTextObject("gamehud_txt_nb_tries");
}

// Changes nothing unless both the text and its picture are there, so neither is shown without the
// other.
void UiManager::showTries(const std::string& text, bool visible) {
    UIObjectSubType_Text* box = triesText();
    if (!box || !_triesImage) return;
    box->changeText(text);
    box->setVisible(visible);
    _triesImage->setVisible(visible);
}

void UiManager::cleanUp() {
    // Raised before anything is released, so that a load begun earlier can't fill the lists again
    // afterwards.
    ++_build;
    _isBuilt = false;
    clearTutorialArrows();
    const auto release = [](const Ref<UIObjectSubType_Common>& object) {
        // The object cleans up while it still has its parent. One that was never put on the screen
        // has none to be taken from.
        object->cleanUp();
        if (object->parent()) object->parent()->removeChild(object.get());
    };
    // Here and below the member is emptied first and the old value released after, so whoever asks
    // the HUD meanwhile doesn't find an object that is already cleaned up. The exchanged value
    // keeps the objects alive until then.
    if (mAbilityContainer) release(std::exchange(mAbilityContainer, nullptr));
    if (_triesImage) release(std::exchange(_triesImage, nullptr));
    for (const auto& button : std::exchange(mAbilityButtons, {})) release(button);
    for (const auto& button : std::exchange(mButtons, {})) release(button);
    for (const auto& text : std::exchange(_textObjects, {})) release(text);
    for (const auto& image : std::exchange(_imageObjects, {})) release(image);
    engine().removeChild(_layer.get());
}

void UiManager::update() {
    giveWayToPopups();
    giveBackCharge();
    // Who aims has understood, and looks at their own finger.
    const TutorialManager* tutorials = engine().EngineTutorialManager();
    // Hides the arrows as long as a launch gesture is going on and shows them again after it.
    // Without a running lesson they are left as they are.
    if (tutorials && tutorials->isTutorialRunning()) toggleTutorialAnimations(!LaunchGesture::current());
    playFlightLesson();
}

// They bring the counters of the menus, which need its place, and lie over the dark of a lesson. A level that
// waits for its popup begins anew afterwards: an ability used before would be lost.
void UiManager::giveWayToPopups() {
    const PopupManager* popups = engine().EnginePopupManager();
    const bool isCovered = (popups && popups->isPopupShown()) || _world->state() == World::STATE_WAITING;
    // Stands before the early return below, so a mask that appears while the layer is already
    // hidden is paused as well.
    if (isCovered && _tutorialHighlight) {
        pauseTutorialHightlight();
        _isHighlightCovered = true;
    }
    // Differing values mean that the layer is as it should be: covered and hidden, or free and
    // shown. Only when both are equal has something changed, and the rest runs once for each
    // change.
    if (isCovered != _layer->visible()) return;
    _layer->setVisible(!isCovered);
    if (isCovered) return;
    showCharges();  // they may have sold some
    // Only a mask that a cover has paused comes back here, not one that was paused for another
    // reason.
    if (_isHighlightCovered) resumeTutorialHighlight();
}

HudButton* UiManager::findButton(const std::string& name) const {
    return findNamed(mButtons, name);
}

UIObjectSubType_Text* UiManager::findTextObject(const std::string& name) const {
    return findNamed(_textObjects, name);
}

UIObjectSubType_Image* UiManager::findImageObject(const std::string& name) const {
    return findNamed(_imageObjects, name);
}

// Button and frame are separate objects of the data, and each may be lacking without the other, so
// both are looked up and switched on their own.
void UiManager::setBackButtonVisible(bool visible) {
    if (HudButton* button = findButton(UIObjectLibrary::HUD_BACK_BUTTON)) button->setVisible(visible);
    if (UIObjectSubType_Image* frame = findImageObject(UIObjectLibrary::HUD_BACK_BUTTON_FRAME))
        frame->setVisible(visible);
}

void UiManager::setBackButtonEnabled(bool enabled) {
    if (HudButton* button = findButton(UIObjectLibrary::HUD_BACK_BUTTON)) button->setMouseEnabled(enabled);
}
