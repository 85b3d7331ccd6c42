/*
 * Mixes the notes of an effect into one channel and those of a tune into two, adds the answer of a
 * room, and then scales the result to a set loudness. Loudness is measured after the room, since
 * the echoes count too. An effect's buffer grows with its notes and is trimmed last; a tune's
 * length is fixed, and what passes its end is added at its start.
 */
#include "performance.h"

#include "loudness.h"
#include "room.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace {

constexpr float EFFECT_LOUDNESS = 0.125f;
constexpr float TUNE_LOUDNESS = 0.056f;  // music stays behind what happens on the table

// Turns decibels into a factor: 0 gives 1, 20 gives 10 and -6 about 0.5.
float decibels(float value) {
    return std::pow(10.0f, value / 20);
}

Samples playNote(const Instrument& instrument, float frequency, float length) {
    Samples samples;
    for (const Layer& layer : instrument) addLayer(layer, frequency, length, samples);
    return samples;
}

size_t sampleAt(float seconds) {
    return static_cast<size_t>(std::lround(seconds * SAMPLE_RATE));
}

// Cuts the silence behind a sound; what is left ends softly.
void trim(Samples& samples) {
    constexpr float SILENCE = 0.0008f;
    constexpr size_t FADE = 200;
    while (!samples.empty() && std::abs(samples.back()) < SILENCE) samples.pop_back();
    // The last sample is multiplied by 0, the one before it by 1/200, and so on up to full
    // strength. A sound shorter than FADE fades over its whole length, and an empty one stays
    // empty.
    const size_t fade = std::min(FADE, samples.size());
    for (size_t i = 0; i < fade; i++)
        samples[samples.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
}

}  // namespace

Sound perform(const Effect& effect, const Book& book) {
    Sound sound{{Samples()}};
    Samples& samples = sound.channels[0];
    for (const Layer& layer : effect.layers) addLayer(layer, effect.pitch, 0, samples);
    for (const Note& note : effect.notes) {
        const Samples played =
            playNote(book.instruments.at(note.instrument), effect.pitch * note.frequency, note.length);
        const size_t start = sampleAt(note.start);
        // Notes may overlap or come in any order, so the buffer only ever grows; new samples start
        // at 0.
        samples.resize(std::max(samples.size(), start + played.size()));
        for (size_t i = 0; i < played.size(); i++) samples[start + i] += note.level * played[i];
    }

    if (effect.room > 0) {
        Room room(0);
        // Silence for the echoes to ring out in; trim() later removes what stays quiet.
        samples.resize(samples.size() + sampleAt(0.8f));
        for (float& sample : samples) sample += effect.room * room.answer(sample);
    }
    bringTo(EFFECT_LOUDNESS * decibels(effect.loud), loudness(sound), sound);
    trim(samples);
    return sound;
}

Sound perform(const Tune& tune, const Book& book) {
    const size_t length = sampleAt(tune.length);
    Sound sound{{Samples(length), Samples(length)}};
    Samples &left = sound.channels[0], &right = sound.channels[1];

    std::map<std::tuple<std::string, float, size_t>, Samples> played;  // tunes repeat their notes a lot
    for (const Note& note : tune.notes) {
        // Lengths are compared in steps of 32 samples, so tiny differences in timing don't make a
        // new note: 22050 and 22060 both give 689. An empty entry is one that hasn't been played
        // yet.
        Samples& samples = played[{note.instrument, note.frequency, sampleAt(note.length) / 32}];
        if (samples.empty())
            samples = playNote(book.instruments.at(note.instrument), note.frequency, note.length);

        // The squares of both factors add up to the square of the level, so a note keeps its power
        // wherever it sits: pan -1 is all left, 0 gives 0.707 to each side, 1 is all right.
        const float toLeft = note.level * std::cos((note.pan + 1) * PI / 4);
        const float toRight = note.level * std::sin((note.pan + 1) * PI / 4);
        size_t at = sampleAt(note.start) % length;
        for (float sample : samples) {
            left[at] += toLeft * sample;
            right[at] += toRight * sample;
            if (++at == length) at = 0;  // what still rings at the end is heard at the start
        }
    }

    // The first round fills the room with the tune's end, the second is kept.
    Room leftRoom(0), rightRoom(23);
    // The answers are dropped and the channels stay dry, so the second round gets the same input
    // with the rooms already ringing.
    for (size_t i = 0; i < length; i++) leftRoom.answer(left[i]), rightRoom.answer(right[i]);
    for (float& sample : left) sample += tune.room * leftRoom.answer(sample);
    for (float& sample : right) sample += tune.room * rightRoom.answer(sample);

    bringTo(TUNE_LOUDNESS * decibels(tune.loud), averageLoudness(sound), sound);
    return sound;
}
