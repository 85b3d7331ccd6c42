#include "board/menu_hud.h"

#include "board/friend_bar.h"
#include "board/progress_bar_manager.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "popups/popup_manager.h"

MenuHUD::MenuHUD() = default;

MenuHUD::~MenuHUD() = default;

std::vector<AssetFile> MenuHUD::BundleFiles() {
    return {};
}

void MenuHUD::onBundleLoadComplete() {}

void MenuHUD::display(Sprite* container, unsigned flags) {
    _currentContainer = container;
    _currentFlags = flags;
    update();
}

void MenuHUD::removeDisplay() {}

void MenuHUD::update() {}

void MenuHUD::animateEnergySpend(int, bool, std::optional<Point>, Done onDone) {
    if (onDone) onDone();
}

void MenuHUD::animateHeartSpend(int, bool, std::optional<Point>, Done onDone) {
    if (onDone) onDone();
}

void MenuHUD::animateDedazirSpend(int, bool, std::optional<Point>, Done onDone) {
    if (onDone) onDone();
}

void MenuHUD::actionShowDedazir() {}

void MenuHUD::actionShowEnergy() {
    LocManager& texts = LocManager::getInstance();
    texts.registerVar("energytitle", texts.getStringByID("EnergyBuyMoreTitle"));
    if (PopupManager* popups = GombleEngine::getInstance()->EnginePopupManager()) {
        popups->showPopup("popup_add_energy");
    }
}

void MenuHUD::goToChallengeScreen() {}

void MenuHUD::cleanUp() {
    removeDisplay();
    ProgressBarManager::getInstance().cleanUp();
    _leaderboardBar.reset();
}

const NamedActions& MenuHUD::namedActions() const {
    static const NamedActions names = {{
        action<&MenuHUD::actionShowDedazir>("actionShowDedazir"),
        action<&MenuHUD::actionShowEnergy>("actionShowEnergy"),
        action<&MenuHUD::goToChallengeScreen>("goToChallengeScreen"),
    }};
    return names;
}
