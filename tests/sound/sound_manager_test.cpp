/*
 * Checks SoundManager mostly by the channels it opens: heard() and loudness() look at
 * SoundChannel::all(). The fixture writes a list and a sound of one second, has a SoundAssetLoader
 * read the list and registers it. Time is moved by hand, so positions come out as exact numbers.
 * The manager is one for the whole process and outlives each test, so the fixture registers a
 * loader that has read nothing before it puts back the clock and the data folder.
 */
#include "sound/sound_manager.h"

#include "game_folder.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "sound/sound_asset_loader.h"
#include "temporary_folder.h"

#include <fstream>
#include <gtest/gtest.h>

namespace {

// missing.wav is never written, and "broken" names this list itself, a file that is there but
// holds no sound.
constexpr const char* LIST = R"(<any>
    <musics>
        <sound NAME="menu" LOOP="true"><filename>second.wav</filename><volume>0.2</volume></sound>
        <sound NAME="level" LOOP="true"><filename>second.wav</filename></sound>
        <sound NAME="once"><filename>second.wav</filename></sound>
    </musics>
    <effects>
        <sound NAME="catch"><filename>second.wav</filename><volume>0.1</volume></sound>
        <sound NAME="missing"><filename>missing.wav</filename></sound>
        <sound NAME="broken"><filename>list.xml</filename></sound>
    </effects>
</any>)";

// A second of silence in one channel of 8000 bytes.
std::string second() {
    using namespace std::string_literals;
    // The suffix s keeps the zero bytes, at which a plain C string would end. A WAV header states
    // the length of its data, so a change to the 8000 below must be made in it too.
    return "RIFF\x64\x1f\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1f\0\0\x40\x1f\0\0\1\0\x08\0data\x40\x1f\0\0"s +
           std::string(8000, '\x80');
}

struct SoundManagerTest : testing::Test {
    SoundManagerTest() {
        Clock::useManual();
        Files::setDataFolder(folder.path);
        std::ofstream(folder.path + "/list.xml") << LIST;
        std::ofstream(folder.path + "/second.wav", std::ios::binary) << second();
        auto list = make<SoundAssetLoader>("list.xml");
        list->startLoading();
        Loop::turn();
        sounds.registerSounds(*list);
    }
    ~SoundManagerTest() override {
        sounds.registerSounds(*make<SoundAssetLoader>(""));
        Loop::clear();
        Clock::useReal();
        Files::setDataFolder(gameFolder());
    }

    void load(const std::vector<std::string>& ids) {
        sounds.loadSounds(ids, [this] { ++loads; });
        for (int turn = 0; turn < 5; ++turn) Loop::turn();
    }
    void wait(double milliseconds) {
        // The clock moves first, so that the turn already sees the new time and can end or restart
        // a sound.
        Clock::advance(milliseconds);
        Loop::turn();
    }

    // Where each sound that plays has got to, in milliseconds.
    static std::vector<double> heard() {
        std::vector<double> positions;
        for (const auto& channel : SoundChannel::all()) positions.push_back(channel->position());
        return positions;
    }
    // A 0 can mean muted as well as nothing playing.
    static double loudness() { return SoundChannel::all().empty() ? 0 : SoundChannel::all()[0]->volume(); }

    TemporaryFolder folder;
    SoundManager& sounds = SoundManager::getInstance();
    int loads = 0;
};

// One callback for each loadSounds() is the rule, whether ids are repeated, lack a file, can't be
// read, aren't in the list or there are none.
TEST_F(SoundManagerTest, LoadingEndsOnceWhateverTheSoundsAreLike) {
    for (const std::vector<std::string>& ids :
         std::vector<std::vector<std::string>>{{"menu", "missing", "broken", "catch", "catch"},
                                               {"missing", "menu"},
                                               {"unknown", "silent"},
                                               {}}) {
        loads = 0;
        load(ids);
        EXPECT_EQ(loads, 1) << testing::PrintToString(ids);
    }
    loads = 0;
    sounds.loadSounds({"menu", "catch"}, [this] { ++loads; });
    EXPECT_EQ(loads, 1);  // at once: they are there
    for (const char* id : {"missing", "broken", "unknown", "silent", "menu"}) sounds.playSoundById(id);
}

TEST_F(SoundManagerTest, OneTunePlaysAtATimeAndRoundAndRound) {
    using Positions = std::vector<double>;
    load({"menu", "level", "once"});
    EXPECT_TRUE(sounds.playBgMusic("menu"));
    wait(400);
    EXPECT_TRUE(sounds.playBgMusic("menu"));
    EXPECT_EQ(heard(), Positions{400});
    // A tune that is already on keeps its place, as the 400 above shows, unless the second
    // argument asks for a new start.
    sounds.playBgMusic("menu", true);
    EXPECT_EQ(heard(), Positions{0});
    // The tune lasts 1000 ms and loops, so after exactly that time it stands at 0 again.
    wait(1000);
    EXPECT_EQ(heard(), Positions{0});

    wait(300);
    sounds.playBgMusic("level");
    EXPECT_EQ(heard(), Positions{0});
    EXPECT_FALSE(sounds.isMusicPlayingById("menu"));
    // An unknown id is refused, yet it still stops the tune that was on.
    EXPECT_FALSE(sounds.playBgMusic("unknown"));
    EXPECT_EQ(heard(), Positions{});

    sounds.playBgMusic("once");
    wait(1000);
    EXPECT_EQ(heard(), Positions{});
    // The tune has ended and its channel is gone, but the manager still takes it for the current
    // one.
    EXPECT_TRUE(sounds.isMusicPlayingById("once"));
}

TEST_F(SoundManagerTest, ATuneGoesOnWhereItWasPaused) {
    using Positions = std::vector<double>;
    load({"menu"});
    sounds.playBgMusic("menu");
    wait(300);
    sounds.pauseBgMusic();
    // A second pause mustn't lose the place, nor a second resume open another channel. The 5000 ms
    // in between don't count, so the tune goes on at 300.
    sounds.pauseBgMusic();
    EXPECT_EQ(heard(), Positions{});
    wait(5000);
    sounds.resumeBgMusic();
    sounds.resumeBgMusic();
    EXPECT_EQ(heard(), Positions{300});
    sounds.pauseBgMusic();
    // Asking for the tune anew, instead of resuming it, gives up the paused place.
    sounds.playBgMusic("menu");
    EXPECT_EQ(heard(), Positions{0});
}

TEST_F(SoundManagerTest, MutingIsHeardAtOnceAndKeepsTheVolume) {
    load({"menu", "catch"});
    sounds.playBgMusic("menu");
    sounds.toggleSoundMute();
    EXPECT_EQ(loudness(), 0.2);
    sounds.toggleMusicMute();
    EXPECT_EQ(loudness(), 0);
    // Set while muted, the master volume shows once the music is back: 0.2 * 0.5 = 0.1. Muting the
    // effects before left the tune at 0.2.
    sounds.setMasterMusicVolume(0.5);
    sounds.toggleMusicMute();
    EXPECT_EQ(loudness(), 0.1);
}

TEST_F(SoundManagerTest, EffectsOverlap) {
    load({"catch"});
    sounds.playSoundById("catch");
    wait(100);
    sounds.playPepperContactSound();  // no such sound here
    sounds.playSoundById("catch");
    EXPECT_EQ(heard(), (std::vector<double>{100, 0}));
}

TEST_F(SoundManagerTest, WhatWasAskedForTooEarlyPlaysWhenItIsThere) {
    sounds.playSoundById("catch");
    sounds.playBgMusic("menu");
    sounds.playBgMusic("level");  // the menu's tune isn't wanted any more
    load({"catch", "menu", "level"});
    // These are the effect and the tune asked for last; "menu" would make them three.
    EXPECT_EQ(heard().size(), 2u);
    EXPECT_FALSE(sounds.isMusicPlayingById("menu"));
}

}  // namespace
