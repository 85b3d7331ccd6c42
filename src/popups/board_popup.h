#pragma once

#include "board/meta_game_board.h"
#include "engine/gomble_engine.h"
#include "screens/menu_screen_manager.h"
#include "screens/meta_game_menu_screen.h"

// The board that popups of an act speak about; null before there is one.
inline MetaGameBoard* currentBoard() {
    const MenuScreenManager* screens = GombleEngine::getInstance()->EngineMenuScreenManager();
    const MetaGameMenuScreen* screen = screens ? screens->metaGameMenuScreen() : nullptr;
    return screen ? screen->metagameBoard() : nullptr;
}
