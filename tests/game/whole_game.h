/*
 * Runs the game on a clock that moves by hand, so that a test decides when a frame passes. A test
 * creates the preloader and then steps frames, by number or until a condition holds. The game
 * keeps static state, which end() clears.
 */
#pragma once

#include "assets/decompressed_xml_cache.h"
#include "game/preloader.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "platform/loop.h"
#include "player/chapter_data.h"
#include "player/menu_screen_data.h"
#include "saves_folder.h"
#include "ui/loading_animation.h"

#include <chrono>
#include <gtest/gtest.h>
#include <thread>

// The whole game, from the splash on, without a window, for a player whose progress lies
// in a folder of its own.
struct WholeGame : testing::Test {
    explicit WholeGame(const App::Settings& settings = {}) : app(settings) { Clock::useManual(); }
    ~WholeGame() override {
        end();
        DecompressedXMLCache::getInstance().cleanUp();
        Clock::useReal();
    }

    // May be called in mid-test to start afresh, and runs again in the destructor.
    void end() {
        LoadingAnimation::getInstance().detach();
        preloader = nullptr;
        GombleEngine::sChapterData = nullptr;
        GombleEngine::sMenuScreenData = nullptr;
        GombleEngine::sEnergySystem = nullptr;
        Loop::clear();
    }
    void frames(int count) {
        while (count-- > 0) app.frame();
    }
    template <class Condition>
    bool waitFor(Condition condition) {
        using namespace std::chrono;
        const auto end = steady_clock::now() + seconds(20);  // others may use the machine, too
        // Gives up when both 20,000 turns and 20 seconds are used up, so neither a slow machine
        // nor a fast one cuts it short.
        for (int turns = 0; turns < 20'000 || steady_clock::now() < end; ++turns) {
            if (condition()) return true;
            app.frame();
            std::this_thread::sleep_for(microseconds(100));
        }
        return false;
    }

    // Declared before app, so it exists first and goes last.
    const SavesFolder folder;
    App app;
    Ref<GomblePreloader> preloader;
};
