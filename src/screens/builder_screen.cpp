/*
 * Shows the player's level slots as buttons in a scroller and opens the chosen one in play as a
 * built level. The slots come from the custom map positions in SavedGame and are read again at
 * each display, so the buttons follow what was saved meanwhile. A press goes through
 * builderButtonPressed(), which opens an empty slot at once and shows the overwrite popup for a
 * filled one. A document given to bring() waits in _brought until openLevel() uses it or the
 * screen is hidden.
 */
#include "screens/builder_screen.h"

#include "animation/animation_constants.h"
#include "board/menu_hud.h"
#include "economy/promo_bundle_manager.h"
#include "editor/player_editor_screen.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "play/map_manager.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "screens/menu_habits.h"
#include "server/level_loader.h"
#include "social/social_network.h"
#include "story/mission_manager.h"
#include "ui/ui_object_library.h"

namespace {

constexpr int EMPTY = MapData::EMPTY;

}  // namespace

void BuilderScreen::populateMenuScreen() {
    MenuScreen::populateMenuScreen();
    const Xml node = _XMLData.child("ScrollableContainer");
    // Without this node mBuilderScroller stays null. The other methods test for that, except
    // showArrows(), whose callers must do it.
    if (!node) return;
    mBuilderScroller = make<ScrollableContainer>(node, true);
    addChild(mBuilderScroller);
}

void BuilderScreen::onDisplay() {
    MenuScreen::onDisplay();
    playMenuMusic();
    GombleEngine::sMenuHud->display(this, MenuHUD::FLAG_SHOW_TOP);
    if (!mBuilderScroller) return;
    for (const auto& button : mBuilderScroller->buttonArray()) showSlot(*button);
    mBuilderScroller->setVisible(true);
    showArrows(PlayerEditorScreen::isLessonDue());
}

std::optional<int> BuilderScreen::levelIn(int slot) {
    const std::vector<int>& levels = SavedGame::getInstance().getCustomMapPosition();
    // Slots count from 1, the vector from 0: with three levels, slot 3 reads levels[2], while 0
    // and 4 give nothing.
    if (slot < 1 || slot > int(levels.size())) return std::nullopt;
    return levels[slot - 1];
}

void BuilderScreen::showSlot(UIButton& button) {
    const std::optional<int> level = levelIn(button.action());
    button.setVisible(level.has_value());
    // A slot that doesn't exist compares unequal to EMPTY, so it doesn't get the mark of a new
    // one.
    if (auto* mark = button.findImageObject(UIObjectLibrary::BUILDER_BUTTON_CREATED_NEW))
        mark->setVisible(level == EMPTY);
    auto* title = button.findTextObject("editor_level_button_text_new");
    if (!title || !level || level == EMPTY) return;
    const LevelLoader::Levels& levels = LevelLoader::getInstance().mLevels;
    const auto known = std::ranges::find(levels, *level, &CustomLevelData::levelID);
    // The level's name needs both the connection and an entry in mLevels; failing either, the
    // title is the slot's number.
    const bool isNamed = SocialNetwork::isConnectedToFacebook() && known != levels.end();
    title->changeText(isNamed ? LocManager::cutToButton(known->levelName) : std::to_string(button.action()));
}

void BuilderScreen::showArrows(bool visible) {
    for (const auto& button : mBuilderScroller->buttonArray()) {
        auto* arrow = button->findImageObject(UIObjectLibrary::BUILDER_BUTTON_CREATED_TUTORIAL_ARROW);
        if (!arrow) continue;
        arrow->setVisible(visible);
        if (!arrow->isAnimated()) continue;
        arrow->getAnimObject()->SetRotation(135);
        arrow->animate(visible ? "bouncy" : AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
    }
}

void BuilderScreen::onHide() {
    MenuScreen::onHide();
    // A document that wasn't opened is dropped here, so it can't turn up in a slot chosen on a
    // later visit.
    _brought = {};
    if (!mBuilderScroller) return;
    showArrows(false);
    mBuilderScroller->setVisible(false);
}

void BuilderScreen::cleanUp() {
    if (mBuilderScroller) {
        removeChild(mBuilderScroller.get());
        mBuilderScroller->cleanUp();
        // Cleared so that a second cleanUp(), or an onHide() after it, finds no scroller to work
        // on.
        mBuilderScroller = nullptr;
    }
    MenuScreen::cleanUp();
}

void BuilderScreen::builderButtonPressed(const ActionArgs& args) {
    const int slot = args.at(1).integer();
    const std::optional<int> level = levelIn(slot);
    if (!level) return;
    engine().EnginePromoBundleManager()->updateEditorBundleDisplayStatus();
    // Stored before the two ways part, so the slot is known also when the overwrite popup comes
    // first.
    SavedGame::getInstance().setClickedSlotIndex(slot);
    if (level != EMPTY)
        return engine().EnginePopupManager()->showPopup(PopupManager::POPUP_OVERWRITE_LEVEL, {*level});
    openLevel(*level);
}

void BuilderScreen::openLevel(int id) {
    const auto built = make<PlayedLevel>(PlayedLevel::Kind::Built);
    built->mapID = id;
    // Moved out, so the document serves one level only; the next one opened gets an empty document
    // unless bring() is called again. This also happens before play(), so an onHide() from there
    // can't take it away.
    built->document = std::exchange(_brought, {});
    engine().EngineMapManager()->play(built);
}

const NamedActions& BuilderScreen::namedActions() const {
    static const NamedActions names(MenuScreen::namedActions(),
                                    {action<&BuilderScreen::builderButtonPressed>("builderButtonPressed")});
    return names;
}
