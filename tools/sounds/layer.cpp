/*
 * Reads a layer from its line and mixes it into samples. The sound of a layer runs from its wave
 * through drive, the low filter and the high filter to its loudness, and is added to what is
 * already there. Curves and loudness are looked at once a block, while the wave and filters run
 * for each sample.
 */
#include "layer.h"

#include "filter.h"
#include "oscillator.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>

namespace {

constexpr float OPEN = 20000;  // hertz: a filter there lets everything pass
constexpr int BLOCK = 16;      // samples between two looks at the curves

const std::map<std::string, Layer::Wave> WAVES = {
    {"tone", Layer::Wave::TONE},
    {"noise", Layer::Wave::NOISE},
    {"pluck", Layer::Wave::PLUCK},
};

Curve readCurve(const Line& line, const std::string& key, float fallback) {
    const std::string text = line.option(key, std::string());
    return text.empty() ? Curve(fallback) : Curve(text, line);
}

// Falls to a thousandth, which nobody hears, within the given seconds.
float fading(float seconds, float within) {
    // The exponential of -6.9 is about 0.001. After half the time about 0.03 is left.
    return std::exp(-6.9f * seconds / within);
}

// Rises from 0 to 1 along half a cosine, then falls towards sustain. After length the release
// multiplies whatever the loudness is then, so a note that ends early doesn't jump. With sustain
// 0.5, one full decay leaves 0.5005.
float loudnessAt(const Layer& layer, float seconds, float length) {
    float loudness = 1;
    if (seconds < layer.attack)
        loudness = 0.5f - 0.5f * std::cos(PI * seconds / layer.attack);
    else
        loudness = layer.sustain + (1 - layer.sustain) * fading(seconds - layer.attack, layer.decay);
    if (seconds > length) loudness *= fading(seconds - length, layer.release);
    return loudness;
}

}  // namespace

bool isLayer(const Line& line) {
    return WAVES.contains(line.words[0]);
}

Layer readLayer(const Line& line) {
    line.allowOptions({"bright", "pitch", "low", "high", "at", "attack", "decay", "sustain", "release",
                       "level", "vibrato", "tremolo", "rate", "bend", "ratio", "drive"});
    // The smallest attack, decay and release are above 0 because loudnessAt divides by them.
    Layer layer{
        .wave = WAVES.at(line.words[0]),
        .harmonics = {},
        .bright = line.option("bright", 0.3f),
        .pitch = readCurve(line, "pitch", 1),
        .low = readCurve(line, "low", OPEN),
        .high = readCurve(line, "high", 10),
        .at = line.option("at", 0.0f),
        .attack = std::max(line.option("attack", 0.003f), 0.001f),
        .decay = std::max(line.option("decay", 0.5f), 0.005f),
        .sustain = line.option("sustain", 0.0f),
        .release = std::max(line.option("release", 0.08f), 0.005f),
        .level = line.option("level", 1.0f),
        .vibrato = readCurve(line, "vibrato", 0),
        .tremolo = line.option("tremolo", 0.0f),
        .rate = line.option("rate", 5.0f),
        .bend = line.option("bend", 0.0f),
        .ratio = line.option("ratio", 1.0f),
        .drive = line.option("drive", 0.0f),
    };
    // Words that are plain numbers are harmonics, wherever they stand in the line: tone 1 0.5
    // gives two. Options contain an equals sign and so don't count as numbers.
    for (const std::string& word : line.words) {
        if (isNumber(word)) layer.harmonics.push_back(toNumber(word, line));
    }
    if (layer.harmonics.empty()) layer.harmonics = {1};
    return layer;
}

void addLayer(const Layer& layer, float frequency, float length, Samples& samples) {
    const float faded = layer.attack + layer.decay;
    if (length <= 0) length = faded;
    // Without sustain the layer may fade before its release is over. Attack 0.003, decay 0.5 and
    // release 0.08 end at 0.18 for a length of 0.1, and at 0.503 for a length of 1.
    const float end = layer.sustain > 0 ? length + layer.release : std::min(faded, length + layer.release);
    const size_t first = static_cast<size_t>(layer.at * SAMPLE_RATE);
    const size_t count = static_cast<size_t>(end * SAMPLE_RATE);
    if (samples.size() < first + count) samples.resize(first + count);

    Noise noise;
    std::optional<Tone> tone;
    std::optional<String> string;
    // A pluck takes its pitch only from here. Later moves of the pitch curve and vibrato reach a
    // tone alone.
    const float start = frequency * layer.pitch.at(0, length);
    if (layer.wave == Layer::Wave::TONE) tone.emplace(layer.harmonics, start);
    if (layer.wave == Layer::Wave::PLUCK) string.emplace(start, layer.bright, layer.decay);

    Filter low, high;
    // These live across blocks, so that neither the filters nor the loudness start afresh at a
    // block's edge.
    float loudness = 0, bendPhase = 0;
    for (size_t block = 0; block < count; block += BLOCK) {
        const float seconds = static_cast<float>(block) / SAMPLE_RATE;
        const float swing = std::sin(2 * PI * layer.rate * seconds);
        const float pitch = frequency * layer.pitch.at(seconds, length) *
                            std::exp2(layer.vibrato.at(seconds, length) * swing / 12);
        // The last hundredth of a second goes to silence, however loud the layer still is.
        const float closing = std::clamp((end - seconds) / 0.01f - 0.1f, 0.0f, 1.0f);
        // Closing falls from 1 to 0 between 0.011 and 0.001 seconds before the end. Tremolo takes
        // its full part off when swing is 1 and nothing when it is -1.
        const float target = layer.level * closing * loudnessAt(layer, seconds, length) *
                             (1 - layer.tremolo * (0.5f + 0.5f * swing));
        low.tune(layer.low.at(seconds, length));
        high.tune(layer.high.at(seconds, length));

        const float bend = layer.bend * loudnessAt(layer, seconds, length);  // duller as it fades
        const size_t blockEnd = std::min(block + BLOCK, count);
        // The loudness moves to its target in small steps over the block, as a jump would be heard
        // as a click.
        const float step = (target - loudness) / BLOCK;
        for (size_t i = block; i < blockEnd; i++) {
            float sample = 0;
            if (tone) {
                bendPhase += pitch * layer.ratio / SAMPLE_RATE;
                // Keeps the phase between 0 and 1, as a growing float would lose precision in long
                // sounds.
                bendPhase -= std::floor(bendPhase);
                sample = tone->next(pitch, bend * std::sin(2 * PI * bendPhase));
            } else if (string) {
                sample = string->next();
            } else {
                sample = noise.next();
            }
            // The division keeps a sample of 1 at 1 while quieter ones are raised: with drive 2,
            // 0.5 becomes about 0.79.
            if (layer.drive > 0) sample = std::tanh(layer.drive * sample) / std::tanh(layer.drive);
            loudness += step;
            samples[first + i] += loudness * high.high(low.low(sample));
        }
    }
}
