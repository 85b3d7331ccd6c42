#pragma once

#include "animation/anim_engine_object_internal.h"
#include "animation/anim_registry.h"
#include "platform/clock.h"
#include "platform/loop.h"

#include <gtest/gtest.h>

// Makes objects from a few lines of animation data, without files or pictures. A
// step shows itself by its shift.
struct Animated : testing::Test {
    Animated() { Clock::useManual(); }
    ~Animated() override {
        Loop::clear();
        Clock::useReal();
    }

    // Steps like <step><shift_x>1</shift_x></step>, bound to the event "go".
    Ref<AnimEngineObjectInternal> object(const std::string& steps, const std::string& playback,
                                         const std::string& type = "FLIPBOOK", int start = 1) {
        read("<anim_description NAME='run'><type>" + type + "</type>" + steps + "</anim_description>" +
             "<anim_object NAME='thing'><animations>" + animation("run", "go", playback, start) +
             "</animations></anim_object>");
        return make<AnimEngineObjectInternal>(registry.object("thing"));
    }

    void read(const std::string& elements) {
        registry = {};
        registry.read(Xml::parse("<data>" + elements + "</data>"));
    }

    static std::string animation(const std::string& description, const std::string& event,
                                 const std::string& playback = "one_shot", int start = 1) {
        return "<animation USE_ASSET_DESCRIPTION='" + description + "'><event>" + event +
               "</event><playback>" + playback + "</playback><step_start>" + std::to_string(start) +
               "</step_start></animation>";
    }

    // So many steps of 100 ms, shifted by 0, 1, 2 and on.
    static std::string steps(int count) {
        std::string all;
        for (int i = 0; i < count; ++i) {
            all += "<step><nextstep>100</nextstep><shift_x>" + std::to_string(i) + "</shift_x></step>";
        }
        return all;
    }

    // A frame of the game: tweens and timers first.
    static void frame(AnimEngineObjectInternal& object, double milliseconds) {
        Clock::advance(milliseconds);
        Loop::turn();
        object.update(milliseconds);
    }

    AnimRegistry registry;
};
