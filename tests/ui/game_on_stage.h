#pragma once

#include "engine/gomble_engine.h"
#include "platform/app.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/fonts.h"
#include "platform/loop.h"
#include "platform/text_field.h"
#include "platform/xml.h"
#include "ui/ui_anchor_manager.h"

#include <gtest/gtest.h>

// The game's root on a stage without a window, with a finger and with time that
// passes only when it is told to.
struct GameOnStage : testing::Test {
    GameOnStage() {
        Clock::useManual();
        Fonts::setFolder(Files::dataFolder() + "/assets/fonts");
        engine->enterStage(app.stage());
        GombleEngine::sUIAnchorManager = make<UIAnchorManager>();
    }
    ~GameOnStage() override {
        GombleEngine::sUIAnchorManager = nullptr;
        Loop::clear();
        Clock::useReal();
    }

    template <class T>
    Ref<T> show(Ref<T> object) {
        engine->addChild(object);
        return object;
    }

    void pass(double milliseconds) {
        for (; milliseconds > 0; milliseconds -= 10) app.frame(std::min(milliseconds, 10.0));
    }
    void tap(Point place) {
        app.pointers().press(place);
        app.pointers().release(place);
    }
    // Slow enough not to be a flick.
    void drag(Point from, Point way) {
        app.pointers().press(from);
        pass(200);
        app.pointers().move(from + way);
        app.pointers().release(from + way);
    }
    void flick(Point from, Point way) {
        app.pointers().press(from);
        app.pointers().move(from + way);
        app.pointers().release(from + way);
    }

    App app{{}};
    Ref<GombleEngine> engine = make<GombleEngine>();
};
