/*
 * Tests loading and playing of sounds with small WAV files written into a temporary folder. Most
 * tests run on a manual clock: advancing it makes time pass, and a turn of the loop then delivers
 * what is due. The last one uses real time to go through the mixer. Volume, clock and data folder
 * are global, so the fixture sets them before each test.
 */
#include "platform/audio.h"

#include "platform/clock.h"
#include "platform/files.h"
#include "temporary_folder.h"
#include "turn_until.h"

#include <fstream>
#include <gtest/gtest.h>

namespace {

// The same value all through, silence unless told, in one channel of 8000 samples a second.
std::string wav(int milliseconds, char level = 0) {
    // WAV numbers have their lowest byte first: 8000, or 0x1F40, becomes 40 1F 00 00 in four
    // bytes.
    const auto number = [](uint32_t value, int bytes) {
        std::string text;
        for (; bytes-- > 0; value >>= 8) text += char(value);
        return text;
    };
    // 8000 samples a second of 2 bytes each make 16 bytes a millisecond, so 500 milliseconds take
    // 8000 bytes.
    const uint32_t size = uint32_t(milliseconds * 16);
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
           number(8000, 4) + number(16000, 4) + number(2, 2) + number(16, 2) + "data" + number(size, 4) +
           std::string(size, level);
}

struct AudioTest : testing::Test {
    AudioTest() {
        Clock::useManual();
        SoundChannel::setGlobalVolume(1);  // a game that was tested before is louder
        Files::setDataFolder(folder.path);
    }
    ~AudioTest() override {
        Loop::clear();
        Clock::useReal();
        Files::setDataFolder(before);
    }

    void write(const std::string& name, const std::string& bytes) {
        std::ofstream(folder.path + "/" + name) << bytes;
    }
    // The answer must not come within the call but in a later turn of the loop, and exactly once.
    // A failed load returns null and leaves its reason in error.
    Ref<Sound> load(const std::string& name) {
        Ref<Sound> loaded;
        int answers = 0;
        Sound::load(name, [&](Ref<Sound> sound, const std::string& reason) {
            loaded = sound, error = reason;
            ++answers;
        });
        EXPECT_EQ(answers, 0);
        for (int turn = 0; turn < 5; ++turn) Loop::turn();
        EXPECT_EQ(answers, 1);
        return loaded;
    }

    TemporaryFolder folder;
    // Initialised before the constructor's body runs, so it holds the folder that was set before
    // this test.
    std::string before = Files::dataFolder();
    std::string error;
};

// Starts its sound again from the end of the last playing, as looped music does.
struct Loops : Object {
    explicit Loops(Sound* sound) : sound(sound) { play(0); }
    // Replaces the channel, so after each end the member stands for the latest playing.
    void play(double start) {
        channel = SoundChannel::play(sound, start, 0.5);
        channel->addEventListener(Event::COMPLETE, on<&Loops::again>(this), false, 0, true);
    }
    void again(Event&) {
        ++ends;
        play(0);
    }
    Sound* sound;
    Ref<SoundChannel> channel;
    int ends = 0;
};

TEST_F(AudioTest, ASoundEndsInTheFrameInWhichItRunsOut) {
    write("tune.wav", wav(500));
    const Ref<Sound> sound = load("tune.wav");
    ASSERT_TRUE(sound) << error;
    EXPECT_NEAR(sound->length(), 500, 1);

    const auto loops = make<Loops>(sound.get());
    struct Case {
        double wait;
        int ends;
        double position;
    };
    // The waits add up: 300, 499, then 501, which is past the end. The next playing starts at 0
    // and does not inherit the extra millisecond. A wait of 5000 in one turn still ends the sound
    // once and not ten times.
    for (const Case& c : {Case{300, 0, 300}, {199, 0, 499}, {2, 1, 0}, {5000, 2, 0}, {100, 2, 100}}) {
        SCOPED_TRACE(c.wait);
        Clock::advance(c.wait);
        Loop::turn();
        EXPECT_EQ(loops->ends, c.ends);
        EXPECT_NEAR(loops->channel->position(), c.position, 1);
    }
    loops->channel->stop();
    // From 400 there are 100 milliseconds left, so 101 bring the third end. The stop that follows
    // must not count as another.
    loops->play(400);
    Clock::advance(101);
    Loop::turn();
    EXPECT_EQ(loops->ends, 3);
    loops->channel->stop();
    Clock::advance(1000);
    Loop::turn();
    EXPECT_EQ(loops->ends, 3);
    EXPECT_FALSE(loops->channel->isPlaying());
}

TEST_F(AudioTest, TooManySoundsAtOnceAreTurnedAway) {
    write("tune.wav", wav(500));
    const Ref<Sound> sound = load("tune.wav");
    // The channels returned here are not kept, and yet all 32 places stay taken until the sounds
    // have run out.
    for (int i = 0; i < 32; ++i) EXPECT_TRUE(SoundChannel::play(sound.get()));
    EXPECT_FALSE(SoundChannel::play(sound.get()));
    Clock::advance(501);
    Loop::turn();
    EXPECT_TRUE(SoundChannel::play(sound.get()));
}

TEST_F(AudioTest, WhatIsNoSoundIsAnErrorThatNamesTheFile) {
    // 30 bytes end within the header, which is 44 long.
    write("cut.wav", wav(500).substr(0, 30));
    write("text.wav", "la la la");
    write("empty.wav", "");
    write("silent.wav", wav(0));
    std::string damaged = wav(500);
    // The rate stands 12 bytes after the start of the tag: 4 for the tag, 4 for the size of the
    // chunk and 2 each for format and channels.
    damaged.replace(damaged.find("fmt ") + 12, 4, 4, 0);  // no samples a second
    write("damaged.wav", damaged);
    for (const char* name : {"damaged.wav", "cut.wav", "text.wav", "empty.wav", "silent.wav", "none.wav"}) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(load(name));
        EXPECT_TRUE(error.starts_with(name)) << error;
    }
}

TEST_F(AudioTest, ARecordingHoldsWhatHasPlayedAsLoudAsItWas) {
    write("hum.wav", wav(100, 0x40));
    const Ref<Sound> sound = load("hum.wav");
    const Ref<SoundChannel> loud = SoundChannel::play(sound.get()),
                            soft = SoundChannel::play(sound.get(), 0, 0.25);
    std::vector<float> heard(882);  // 10 milliseconds
    loud->addTo(heard);             // all of them before it began
    EXPECT_EQ(heard, std::vector<float>(882));
    Clock::advance(50);
    loud->addTo(heard);
    soft->addTo(heard);
    // Both bytes of a sample are 0x40, so it is 16448 / 32768, about 0.502. addTo adds to what is
    // there: once at full volume and once at a quarter make about 0.627, from the first value to
    // the last.
    for (const size_t at : {0, 400, 881}) EXPECT_NEAR(heard[at], 1.25 * 0x4040 / 32768, 0.01);
}

// The same through the mixer, in real time: the tests' device makes no noise.
TEST_F(AudioTest, TheMixerPlaysFromTheStartPositionToTheEnd) {
    write("tune.wav", wav(2000));
    const Ref<Sound> sound = load("tune.wav");
    Clock::useReal();
    SoundChannel::setGlobalVolume(4);
    const auto loops = make<Loops>(sound.get());
    // Keeps the first playing, which began at 0, while the next line starts a second with 50
    // milliseconds left. When that one ends, the first must still be going, which shows that the
    // start position was heeded.
    const Ref<SoundChannel> whole = loops->channel;
    loops->play(1950);
    EXPECT_TRUE(turnUntil([&] { return loops->ends == 1; }));
    EXPECT_TRUE(whole->isPlaying());
    SoundChannel::setGlobalVolume(1);
}

}  // namespace
