#include "editor/player_editor_screen.h"

#include "assets/asset_manager.h"
#include "assets/gomble_big_file_registry.h"
#include "economy/promo_bundle_manager.h"
#include "editor/editor_mouse_context.h"
#include "editor/editor_world.h"
#include "editor/player_editor_button.h"
#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"
#include "level/editor_object_set.h"
#include "level/entity_manager.h"
#include "level/interactive_element.h"
#include "level/mouse_manager.h"
#include "level/render_entity.h"
#include "level/touch_manager.h"
#include "level/world.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "server/telemetry_manager.h"
#include "ui/text_objects.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_library.h"

using namespace UIObjectLibrary;

namespace {

constexpr const char* DELETE_IMAGE = "$$playerEditorDeleteImage$$";
constexpr const char* TOMATO = "tomato";

bool isKeptBack(const Xml& element) {
    return element.child("internalTool") && !PlayerEditorScreen::sIsForAuthors;
}

// Paths count from the editor's own folder.
void addFile(std::vector<AssetFile>& files, const Xml& element, const std::string& root) {
    if (!element.child("assetPath") || isKeptBack(element)) return;
    files.emplace_back((element.child("ignoreRoot") ? "" : root) + element.text("assetPath"),
                       element.text("name"));
}

// The mark lies on the middle of what it marks.
Ref<Sprite> deleteMark(const std::string& picture) {
    const auto mark = make<Sprite>();
    mark->setName(DELETE_IMAGE);
    const Ref<Bitmap> bitmap = AssetManager::getInstance().ImportAsset(picture);
    bitmap->setPosition(-bitmap->width() / 2, -bitmap->height() / 2);
    mark->addChild(bitmap);
    return mark;
}

World* world() {
    return engine().EngineWorld();
}

PopupManager& popups() {
    return *engine().EnginePopupManager();
}

}  // namespace

std::vector<AssetFile> PlayerEditorScreen::BundleFiles() {
    Gomble_BigFileRegistry::getInstance().loadBigFiles(_XMLData.children("BIGFILE"));
    const std::string root = _XMLData.text("root");
    std::vector<AssetFile> files;
    for (const Xml& element : _XMLData.children()) {
        addFile(files, element, root);
        for (const Xml& part : element.children("subasset")) addFile(files, part, root);
        for (const Xml& part : element.child("tooltip").children("subasset")) addFile(files, part, root);
    }
    return files;
}

void PlayerEditorScreen::populateMenuScreen() {
    for (const auto& object : _displayObjectArray) removeChild(object.get());
    _displayObjectArray.clear();
    _lists.clear();
    for (const Xml& node : _XMLData.children("UIAnchorElement")) {
        _lists[node.text("name")] = {.step = {node.number("stepX"), node.number("stepY")},
                                     .anchor = node.text("anchor"),
                                     .offsetX = node.integer("offsetX"),
                                     .offsetY = node.integer("offsetY")};
    }
    for (const Xml& node : _XMLData.children("Image")) {
        if (node.attribute("TYPE") == DELETE_IMAGE) {
            _deleteImage = node.text("name");
        } else {
            addDisplayObject(UIObjectSubType_Image::fromXML(node));
        }
    }
    changeGhostAssetVisibility(false);
    for (const Xml& node : _XMLData.children("Button")) {
        if (!isOffered(node)) continue;
        const auto button = make<PlayerEditorButton>(node, this);
        addDisplayObject(button);
        if (const auto list = _lists.find(button->list()); list != _lists.end())
            list->second.buttons.push_back(button.get());
    }
    for (const Xml& node : _XMLData.children("TextField")) addDisplayObject(createTextObject(node));
    arrangeLists();
}

bool PlayerEditorScreen::isOffered(const Xml& button) const {
    const std::string list = button.text("list");
    const bool isOfKind =
        !button.child("classification") || button.text("classification") == _currentClassificationDisplay;
    if (isKeptBack(button)) return false;
    if (list == CATEGORY_CLASSIFICATION_SELECTION) return true;
    if (list == CATEGORY_OBJECT)
        return isOfKind && button.integer("chapterAvailable") <= _currentChapterDisplay;
    const int chapter = button.integer("chapter", -1);
    return button.attribute("TYPE") == name() && isOfKind &&
           (chapter == 0 || chapter == _currentChapterDisplay);
}

void PlayerEditorScreen::showChapter(int chapter) {
    if (std::exchange(_currentChapterDisplay, chapter) != chapter && isBuilt()) populateMenuScreen();
}

void PlayerEditorScreen::takeLevel(World& level) {
    showChapter(level.chapter());
    switchDoorsChapter(level, level.chapter());
    engine().EngineMouseManager()->setEditorContext(make<EditorMouseContext>(&level));
    engine().EngineTouchManager()->setEditorContext(make<EditorMouseContext>(&level));
}

bool PlayerEditorScreen::isLessonDue() {
    return !sIsForAuthors && !SavedGame::getInstance().getBuilderTutorialPlayed();
}

void PlayerEditorScreen::onDisplay() {
    TelemetryManager::addData(TelemetryMetric::SCREEN_EDITOR);
    MenuScreen::onDisplay();
    PlayerEditorButton::setTrashMode(*this, false);  // or the first press would take away what it touches
    for (UIButton* button : getButtons()) {
        if (auto* piece = as<PlayerEditorButton>(button)) piece->updateLockState();
        button->addTooltipListeners();
    }
    if (!isTutorialActive() && isLessonDue()) {
        _tutorial = make<TutorialGomble>(this);
        _tutorial->start();
    }
    if (_currentChapterDisplay == 1) setSpecialButtonVisible(false);

    const PromoBundleManager* offers = engine().EnginePromoBundleManager();
    if (sIsForAuthors || isTutorialActive() || !offers || !offers->displayEditorBundle()) return;
    if (const auto offer = engine().EnginePromoBundleManager()->getRandomEditorBundle())
        popups().showPopup(PopupManager::POPUP_BUY_PROMO_BUNDLE, {Value(Ref<Object>(offer))});
}

void PlayerEditorScreen::onHide() {
    MenuScreen::onHide();
    for (UIButton* button : getButtons()) button->removeTooltipListeners();
}

void PlayerEditorScreen::onResize() {
    MenuScreen::onResize();
    arrangeLists();
    if (!isTutorialActive()) return;
    _tutorial->reapplyCurrentStep();
    if (popups().mCurrentPopup) popups().redrawCurrentPopups();
}

void PlayerEditorScreen::update(double) {
    setObjectHighlights(MouseManager::overTrash);
    if (isTutorialActive()) _tutorial->verifyRequirement();
    if (_tutorial && _tutorial->isTutorialCompleted()) resetTutorial();
}

// --- the carousels ---

void PlayerEditorScreen::arrangeLists() {
    for (const auto& [name, list] : _lists) positionList(list);
    for (const auto& [name, list] : _lists) setVisibleButtonFromList(list);
    setSpecialButtonVisible(_currentChapterDisplay != 1);
}

// Arrows take no place of their own: one stands before the first button, one after the last.
void PlayerEditorScreen::positionList(const ButtonList& list) {
    UIAnchorManager& anchors = *GombleEngine::sUIAnchorManager;
    const Point start = anchors.computePosition(list.anchor, list.offsetX, list.offsetY);
    int place = 0, width = 0, height = 0, gap = 0;
    for (PlayerEditorButton* button : list.buttons) {
        if (button->isArrow()) continue;
        const Point position = start + list.step * place++;
        button->moveTo(position.x, position.y);
        width = std::max(width, int(button->GetWidth()));
        height = std::max(height, int(button->GetHeight()));
        if (button->visible()) gap = int(list.step.x - button->GetWidth() + LEFT_ARROW_SHADOW_WIDTH);
    }
    for (PlayerEditorButton* arrow : list.buttons) {
        if (!arrow->isArrow()) continue;
        const bool leads = listDirection(arrow->objectAngle()) == 1;
        const Point size{arrow->GetWidth(), arrow->GetHeight()};
        if (list.isHorizontal()) {
            const double x = leads ? start.x - size.x - gap : start.x + MAX_HORIZONTAL * list.step.x;
            arrow->moveTo(x, start.y + (height - size.y) / 2);
        } else {
            const double y = leads ? start.y + MAX_VERTICAL * list.step.y : start.y - size.y;
            arrow->moveTo(start.x + (width - size.x) / 2, y);
        }
    }
}

// The arrows count, too: there are two, or none.
void PlayerEditorScreen::setVisibleButtonFromList(const ButtonList& list) {
    const bool scrolls = int(list.buttons.size()) - 2 > list.capacity();
    int shown = 0;
    for (PlayerEditorButton* button : list.buttons)
        button->setVisible(button->isArrow() ? scrolls : shown++ < list.capacity());
}

void PlayerEditorScreen::moveList(const std::string& name, int direction) {
    ButtonList& list = _lists[name];
    const auto isEntry = [](const PlayerEditorButton* button) { return !button->isArrow(); };
    if (direction > 0) {
        const auto last = std::find_if(list.buttons.rbegin(), list.buttons.rend(), isEntry);
        if (last != list.buttons.rend()) std::rotate(list.buttons.begin(), last.base() - 1, last.base());
    } else {
        const auto first = std::find_if(list.buttons.begin(), list.buttons.end(), isEntry);
        if (first != list.buttons.end()) std::rotate(first, first + 1, list.buttons.end());
    }
    positionList(list);
    setVisibleButtonFromList(list);
}

void PlayerEditorScreen::setSpecialButtonVisible(bool visible) {
    if (UIButton* button = findButton(BTN_CLASSIFICATION_SPECIAL)) button->setVisible(visible);
}

void PlayerEditorScreen::changeButtonsVisibilityWithException(const std::vector<std::string>& names,
                                                              bool visible) {
    for (const auto& [listName, list] : _lists) {
        for (PlayerEditorButton* button : list.buttons) {
            if (std::ranges::find(names, button->name()) == names.end()) button->setVisible(visible);
        }
    }
}

void PlayerEditorScreen::changeSpecificButtonMouseClick(const std::vector<std::string>& names, bool enabled) {
    for (const std::string& name : names) {
        if (UIButton* button = findButton(name)) button->setMouseEnabled(enabled);
    }
}

// What may be deleted bears a mark as long as the delete mode is on.
void PlayerEditorScreen::setObjectHighlights(bool on) {
    const EntityManager* entities = world() ? world()->entityManager() : nullptr;
    if (!entities) return;
    for (const Ref<PhysicEntity>& entity : entities->entityList()) {
        RenderEntity* drawn = entity->renderEntity();
        if (!drawn || !entity->deletable()) continue;
        if (!drawn->m_vSubObjects.empty() && drawn->m_vSubObjects.front().m_myRenderEntity)
            drawn = drawn->m_vSubObjects.front().m_myRenderEntity.get();
        DisplayObject* mark = drawn->sprite()->getChildByName(DELETE_IMAGE);
        if (on && !mark) drawn->sprite()->addChild(deleteMark(_deleteImage));
        if (!on && mark) drawn->sprite()->removeChild(mark);
    }
}

// --- the lesson in building ---

void PlayerEditorScreen::meetRequirement(const std::string& name) {
    if (!_tutorial) return;
    _tutorial->setRequirementMet(name);
    if (name == TutorialGomble::LEVEL_COMPLETED_AND_SHARE) _tutorial->verifyRequirement();
}

void PlayerEditorScreen::resetTutorial() {
    _tutorial = nullptr;
    changeGhostAssetVisibility(false);
}

UIObjectSubType_Image* PlayerEditorScreen::ghost() const {
    return findContainer_Image(PLAYEDITOR_IMAGE_TUTORIAL_TOMATO);
}

void PlayerEditorScreen::changeGhostAssetVisibility(bool visible) {
    if (ghost()) ghost()->setVisible(visible);
}

// From the middle of its place in a level, where the file puts it, to the editor's scale.
void PlayerEditorScreen::updateGhostAssetPosition() {
    UIObjectSubType_Image* image = ghost();
    if (!image || !world()) return;
    const double zoom = world()->playerEditorZoom();
    const Point half{image->GetWidth() / 2, image->GetHeight() / 2};
    const Point place = (Point{image->x(), image->y()} - half) * zoom;
    image->setScale(zoom);
    image->setPosition(RenderDimensions::EDITOR_PANEL_WIDTH / 2 +
                           RenderDimensions::getEditorHorizontalPadding(zoom) + place.x,
                       RenderDimensions::getEditorVerticalPadding(zoom) + place.y);
}

// One tomato of the pair covers the left end of the pale one, the other one its right end.
void PlayerEditorScreen::isGhostOccupied(const PhysicEntity* entity) {
    const UIObjectSubType_Image* image = ghost();
    if (!entity || !isTutorialActive() || !image || !image->visible()) return;
    const Point left{image->x(), image->y()};
    const Point right = left + Point{image->GetWidth() * image->scaleX(), 0};
    const auto isNear = [](Point a, Point b) {
        return std::abs(a.x - b.x) <= TutorialGomble::GHOST_TOMATO_THRESHOLD_X &&
               std::abs(a.y - b.y) <= TutorialGomble::GHOST_TOMATO_THRESHOLD_Y;
    };
    const auto corner = [](const Entity& tomato, int side) {
        return (tomato.position() + Point{side * tomato.size().x / 2, -tomato.size().y / 2}) *
               tomato.physicsScale();
    };
    const EditorObjectSet* set = entity->objectSet();
    if (!set || set->name() != std::string(TOMATO) + TOMATO) return;
    std::vector<const Entity*> tomatoes;
    for (const Weak<Entity>& member : set->entityArray()) {
        const auto* element = as<InteractiveElement>(member.get());
        if (element && element->renderEntity()->assetName() == TOMATO) tomatoes.push_back(element);
    }
    if (tomatoes.size() < 2) return;
    for (const auto& [one, other] : {std::pair{0, 1}, std::pair{1, 0}}) {
        if (isNear(corner(*tomatoes[size_t(one)], -1), left) &&
            isNear(corner(*tomatoes[size_t(other)], 1), right))
            return _tutorial->setRequirementMet(TutorialGomble::TOMATO_GOMBLE_PLACED_CORRECTLY);
    }
}
