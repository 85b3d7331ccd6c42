#pragma once

#include "economy/abilities.h"
#include "economy/energy_system.h"
#include "economy/heart_system.h"
#include "economy/monetization_manager.h"
#include "player/saved_game.h"
#include "popups/popup_manager.h"
#include "ui/game_on_stage.h"

// The popups of the packaged game, with its prices, and a player who can press their buttons.
struct ShopsOnStage : GameOnStage {
    ShopsOnStage() {
        catalogue->initializeMonetizationManager(packaged("server/monetization.xml"));
        engine->install(catalogue);
        GombleEngine::sEnergySystem = make<EnergySystem>();
        GombleEngine::sEnergySystem->loadEnergyData(packaged("data/energy.xml"));
        GombleEngine::sHeartSystem = make<HeartSystem>();
        GombleEngine::sHeartSystem->loadHeartData(packaged("data/heartData.xml"));
        engine->install(popups);
        popups->start();
        for (int file : {PopupManager::BUNDLE_CHAPTER, PopupManager::BUNDLE_HUD})
            popups->loadPopupBundle(file);
        pass(500);
    }
    ~ShopsOnStage() override {
        popups->hideAllPopups();
        GombleEngine::sEnergySystem = nullptr;
        GombleEngine::sHeartSystem = nullptr;
    }

    static Xml packaged(const std::string& path) { return Xml::parse(Files::readNow(path).bytes); }

    Popup& show(const std::string& id, const ActionArgs& args = {}) {
        popups->showPopup(id, args);
        popups->update();
        EXPECT_TRUE(popups->isShowing(id)) << id;
        return *popups->getPopup(id);
    }
    // Also shows what the press has asked for.
    void press(PopupButton* button) {
        ASSERT_TRUE(button && button->visible());
        button->doUIButtonAction();
        popups->update();
    }

    const Ref<MonetizationManager> catalogue = make<MonetizationManager>();
    const Ref<PopupManager> popups = make<PopupManager>();
    SavedGame& progress = SavedGame::getInstance();
};
