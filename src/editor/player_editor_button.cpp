#include "editor/player_editor_button.h"

#include "editor/editor_world.h"
#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "engine/render_dimensions.h"
#include "level/mouse_manager.h"
#include "level/world.h"
#include "popups/popup_manager.h"
#include "screens/menu_screen_manager.h"
#include "story/unlock_manager.h"
#include "ui/ui_object_library.h"

using namespace UIObjectLibrary;

namespace {

constexpr double DIMMED = 0.2, LOCKED = 0.5;

// The pictures of a thing: something for each table but the first, the thing on each table, the locks.
constexpr size_t EXTRAS = 0, PICTURES = 3, PLAIN_LOCK = 7, HEART_LOCK = 8, PREMIUM = 9, ALL_PICTURES = 10;

constexpr const char* CHAPTER_GLOW = "ui_editor_chapter_glow";
constexpr const char* CHAPTER_LOCK = "ui_editor_minilock";
constexpr const char* CATEGORY_GLOW = "editor_classification_glow";
constexpr const char* CATEGORY_GROUNDS[] = {"editor_classification_mexican_bg",
                                            "editor_classification_fish_bg", "editor_classification_candy_bg",
                                            "editor_classification_bbq_bg"};
// How the names of pictures end that belong to one table.
constexpr const char* TABLES[] = {"_texmex", "_fish", "_candy", "_bbq"};

World& world() {
    return *engine().EngineWorld();
}
PopupManager& popups() {
    return *engine().EnginePopupManager();
}
UnlockManager& unlocks() {
    return *engine().EngineUnlockManager();
}

bool isTableOpen(int chapter) {
    return PlayerEditorScreen::sIsForAuthors || unlocks().isThemeUnlock(chapter);
}
// By the name of its picture.
bool isPieceOpen(const std::string& item) {
    return PlayerEditorScreen::sIsForAuthors || unlocks().isEditorItemUnlock(item);
}

void play(PlayerEditorScreen& menu) {
    playCurrentEditorMap(world());
    engine().EngineMenuScreenManager()->removeCurrentMenu(&menu);
}

struct Tool {
    const char* name;
    void (*use)(PlayerEditorScreen& menu);
};
constexpr Tool TOOLS[] = {
    {PLAYEDITOR_BUTTON_BACK, [](auto&) { popups().showPopup(PopupManager::POPUP_DELETE_LEVEL); }},
    {PLAYEDITOR_BUTTON_PLAY, play},
    {PLAYEDITOR_BUTTON_CLEAN, [](auto&) { loadEmptyWorld(world()); }},
    {PLAYEDITOR_BUTTON_TRASH,
     [](auto& menu) { PlayerEditorButton::setTrashMode(menu, !MouseManager::overTrash); }},
    {PLAYEDITOR_BUTTON_PREFAB_SAVE, [](auto&) { savePrefab(world()); }},
};
// They open a window of the desktop, also while a popup is shown.
constexpr Tool FILE_TOOLS[] = {
    {PLAYEDITOR_BUTTON_SAVE, [](auto&) { saveWorld(world()); }},
    {PLAYEDITOR_BUTTON_LOAD, [](auto&) { uploadWorld(world()); }},
};

template <size_t N>
const Tool* findTool(const Tool (&tools)[N], const std::string& name) {
    const auto* found = std::ranges::find(tools, name, &Tool::name);
    return found == std::end(tools) ? nullptr : found;
}

void showTrashMode(UIButton& button) {
    const bool on = MouseManager::overTrash;
    const auto& looks = button.mSubAssetContainers_Image;
    if (button.name() == PLAYEDITOR_BUTTON_TRASH && looks.size() > 1) {
        looks[0]->setVisible(!on);
        looks[1]->setVisible(on);
    }
    if (button.name() == PLAYEDITOR_BUTTON_PLAY) {
        button.setAlpha(on ? DIMMED : 1);
        button.setMouseEnabled(!on);
    }
}

}  // namespace

PlayerEditorButton::PlayerEditorButton(const Xml& node, PlayerEditorScreen* menu)
    : UIButton(node),
      _menu(menu),
      _list(node.text("list")),
      _type(node.text("type")),
      _category(node.text("category")),
      _prefabPath(node.text("prefabPath")),
      _loadClassification(node.text("loadClassification")),
      _chapter(node.integer("chapter", -1)),
      _objectAngle(node.integer("objectAngle")),
      _loadChapter(node.integer("loadChapter")) {
    updateButtonBackground();
    showTrashMode(*this);
    addTooltipListeners();
}

void PlayerEditorButton::onClick(Event& event) {
    const Tool* tool = findTool(FILE_TOOLS, name());
    if (!tool) return UIButton::onClick(event);
    removeTooltipListeners();
    tool->use(*_menu);
}

// The press isn't for the level below.
void PlayerEditorButton::onMouseDown(Event&) {
    if (MouseManager* mouse = engine().EngineMouseManager()) mouse->setUIPressed(true);
}

void PlayerEditorButton::doUIButtonAction() {
    const Ref<PlayerEditorScreen> menu = _menu;
    addTooltipListeners();
    if (const Tool* tool = findTool(TOOLS, name())) tool->use(*menu);
    if (_list == CATEGORY_CHAPTER_SELECTION) chooseChapter();
    if (_list == CATEGORY_CLASSIFICATION_SELECTION) chooseClassification();
    if (_list == CATEGORY_OBJECT && !isArrow()) chooseObject();
    if (_list == CATEGORY_CHAPTER_SELECTION || _list == CATEGORY_CLASSIFICATION_SELECTION ||
        _list == CATEGORY_OBJECT)
        setTrashMode(*menu, false);
    if (isArrow()) menu->moveList(_list, PlayerEditorScreen::listDirection(_objectAngle));
}

void PlayerEditorButton::setTrashMode(PlayerEditorScreen& menu, bool on) {
    MouseManager::overTrash = on;
    for (UIButton* button : menu.getButtons()) showTrashMode(*button);
}

void PlayerEditorButton::chooseChapter() {
    if (!isTableOpen(_loadChapter)) return popups().showPopup(PopupManager::POPUP_BUY_THEME, {_loadChapter});
    _menu->setCurrentChapterDisplay(_loadChapter);
    _menu->populateMenuScreen();
    switchDoorsChapter(world(), _loadChapter);
    switchBackgroundChapter(world(), _loadChapter);
}

void PlayerEditorButton::chooseClassification() {
    _menu->setCurrentClassificationDisplay(_loadClassification);
    _menu->populateMenuScreen();
}

void PlayerEditorButton::chooseObject() {
    if (_itemName.empty() || isPieceOpen(_itemName)) return loadObject();
    UnlockableEditorItem* item = unlocks().getUnlockableEditorItem(_itemName);
    if (item && item->requiredHearts() > 0) {
        popups().showPopup(PopupManager::POPUP_TRY_BUILD_ELEMENT, {item, this, _loadChapter});
    } else {
        popups().showPopup(PopupManager::POPUP_BUY_THEME, {_loadChapter});
    }
}

int PlayerEditorButton::objectChapter() const {
    return _chapter == -1 ? _menu->currentChapterDisplay() : _chapter;
}

void PlayerEditorButton::loadObject() {
    const int chapter = objectChapter();
    if (_type == "Prefab") return loadPrefab(world(), _prefabPath, chapter);
    world().loadSingleAsset(_category, chapter, [alive = Ref<PlayerEditorButton>(this), chapter] {
        alive->createObject(chapter);
    });
}

// In the middle of the editor's area. The level may have been left while its picture loaded.
void PlayerEditorButton::createObject(int chapter) const {
    using namespace RenderDimensions;
    if (world().state() != World::STATE_EDITOR || !world().entityManager() || isFull(world())) return;
    const double x = getRenderingWidth() / 2.0, y = getEditorRenderingHeight() / 2.0;
    if (_type == "Physic") world().loadPhysicObject(_category, x, y, chapter, _objectAngle);
    if (_type == "Render") world().loadRenderObject(_category, x, y, chapter, _objectAngle);
}

void PlayerEditorButton::updateButtonBackground() {
    if (_list == CATEGORY_CHAPTER_SELECTION) {
        if (auto* glow = findImageObject(CHAPTER_GLOW)) {
            addChildAt(glow, 0);
            glow->setVisible(_menu->currentChapterDisplay() == _loadChapter);
        }
        updateLockState();
    } else if (_list == CATEGORY_CLASSIFICATION_SELECTION) {
        if (auto* glow = findImageObject(CATEGORY_GLOW)) {
            addChildAt(glow, 0);
            glow->setVisible(_menu->currentClassificationDisplay() == _loadClassification);
        }
        const size_t table = size_t(_menu->currentChapterDisplay() - 1);
        for (size_t i = 0; i < std::size(CATEGORY_GROUNDS); ++i) {
            if (auto* ground = findImageObject(CATEGORY_GROUNDS[i])) ground->setVisible(i == table);
            for (const auto& picture : mSubAssetContainers_Image) {
                if (picture->name().ends_with(TABLES[i])) picture->setVisible(i == table);
            }
        }
    } else if (_list == CATEGORY_OBJECT && mSubAssetContainers_Image.size() >= ALL_PICTURES) {
        updateObject();
    }
}

void PlayerEditorButton::showPart(size_t index, bool visible) {
    mSubAssetContainers_Image[index]->setVisible(visible);
}

void PlayerEditorButton::updateObject() {
    for (size_t i = 0; i < ALL_PICTURES; ++i) showPart(i, false);
    _loadChapter = _menu->currentChapterDisplay();
    const size_t table = size_t(_loadChapter - 1);
    if (table > 0) showPart(EXTRAS + table - 1, true);
    showPart(PICTURES + table, true);
    _itemName = mSubAssetContainers_Image[PICTURES + table]->name();

    const UnlockableEditorItem* item = unlocks().getUnlockableEditorItem(_itemName);
    const bool isLocked = item && !isPieceOpen(_itemName);
    const int hearts = isLocked ? item->requiredHearts() : 0;
    UIObjectSubType_Text* price = findTextObject(PLAYEDITOR_TEXT_HEART);
    if (hearts > 0 && price) price->changeText(std::to_string(hearts));
    showPart(HEART_LOCK, hearts > 0);
    showPart(PLAIN_LOCK, isLocked && hearts == 0);
    showPart(PREMIUM, isLocked && hearts == 0 && item->bundle()->isPremium());
    setAlpha(isLocked && hearts == 0 ? LOCKED : 1);
    for (size_t i = PLAIN_LOCK; i < ALL_PICTURES; ++i) mSubAssetContainers_Image[i]->setAlpha(1 / alpha());
    if (price) price->setAlpha(1 / alpha());
}

void PlayerEditorButton::updateLockState() {
    if (_list != CATEGORY_CHAPTER_SELECTION) return;
    if (auto* lock = findImageObject(CHAPTER_LOCK)) lock->setVisible(!isTableOpen(_loadChapter));
}
