/*
 * Turns the lines of a tune into notes with times in seconds. Reading only collects: the header
 * sets tempo and form, and each later line adds a chord, a part, a track or bars to what came
 * last. finish() then plays it all, from the form down through parts, tracks and bars to words, so
 * a chord may stand below the bars that use it. Places are counted in beats until secondsAt()
 * converts them. Tracks and bars point to the caller's lines, which must outlive the reader.
 */
#include "tune_reader.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <sstream>
#include <stdexcept>

namespace {

using Words = std::vector<std::string>;

// One track while it is read: a line of options and the bars below it.
struct Track {
    const Line* header;
    std::vector<std::pair<const Line*, Words>> bars;
};

// What sounds together for some bars.
struct Part {
    std::string name;
    std::vector<Track> tracks;

    // The longest track decides; shorter ones are repeated by playTrack().
    size_t length() const {  // in bars
        size_t bars = 0;
        for (const Track& track : tracks) bars = std::max(bars, track.bars.size());
        return bars;
    }
};

// Takes the header first, then add() for each line in order, then finish() once: finish() appends
// to _tune, so a second call would double the notes.
class TuneReader {
public:
    explicit TuneReader(const Line& header);

    void add(const Line& line);
    Tune finish();

private:
    void addBars(const Line& line);
    size_t playParts(const std::string& names, size_t start);
    void playTrack(const Track& track, size_t start, size_t bars);
    void playBar(const Track& track, size_t bar, const Line& line, const Words& words);
    void playWord(const Track& track, const Line& line, std::string word, float from, float to);
    float secondsAt(float beat) const;

    Tune _tune;
    float _secondsPerBeat;
    int _beats;    // of a bar
    float _swing;  // where the second half of a beat starts: 0.5 is even
    std::string _form;
    std::map<std::string, Words> _chords;
    // This first part is always there, so front() and back() are valid from the start. Tracks
    // above the first part line land in it and play through the whole tune.
    std::vector<Part> _parts = {{"all through", {}}};
    // A fixed start makes the same section give the same unevenness each time.
    uint32_t _hand = 1;  // that plays is never quite even
};

TuneReader::TuneReader(const Line& header) {
    header.allowOptions({"tempo", "beats", "swing", "form", "room", "loud"});
    _tune.name = header.words[1];
    _tune.room = header.option("room", 0.1f);
    _tune.loud = header.option("loud", 0.0f);
    // Tempo counts beats per minute: 120 gives 0.5 seconds.
    _secondsPerBeat = 60 / header.option("tempo", 120.0f);
    _form = header.option("form", std::string());
    _beats = static_cast<int>(header.option("beats", 4.0f));
    _swing = header.option("swing", 0.5f);
}

void TuneReader::add(const Line& line) {
    const std::string& kind = line.words[0];
    if (kind == "chord" && line.words.size() > 2) {
        // A chord named again replaces the earlier one, also for bars that were read before it,
        // since names are looked up only when playing.
        _chords[line.words[1]] = Words(line.words.begin() + 2, line.words.end());
    } else if (kind == "part" && line.words.size() > 1) {
        _parts.push_back({line.words[1], {}});
    } else if (kind == "track" && line.words.size() > 1) {
        line.allowOptions({"level", "pan", "strum", "gate"});
        // The track belongs to the latest part and keeps the line, whose options are read again
        // for each word played.
        _parts.back().tracks.push_back({&line, {}});
    } else if (kind == "|" && !_parts.back().tracks.empty()) {
        addBars(line);
    } else {
        line.fail("expected a chord, a part, a track or its bars between |");
    }
}

// "| C4 E4 | % | G4 |": a bar shares its time evenly among its words, % repeats the bar before.
void TuneReader::addBars(const Line& line) {
    // The bars of the whole track, so % can repeat a bar from the line above.
    auto& bars = _parts.back().tracks.back().bars;
    Words words;
    for (size_t i = 1; i < line.words.size(); i++) {
        if (line.words[i] != "|") {
            words.push_back(line.words[i]);
            // Words gather until the next |. A word at the very end of the line has none after it
            // and is refused.
            if (i + 1 < line.words.size()) continue;
            line.fail("the last bar isn't closed by |");
        }
        if (words == Words{"%"}) {
            if (bars.empty()) line.fail("% has no bar to repeat");
            // The bar's words are copied, not the sign, so several % in a row all repeat the same
            // bar.
            words = bars.back().second;
        }
        // Counts in twelfths of a beat: 4 beats make 48, which 3, 6 or 16 words share evenly and 5
        // don't. The empty bar is tested first, because the remainder of a division by 0 is
        // undefined.
        if (words.empty() || _beats * 12 % words.size() != 0) {
            line.fail("a bar of " + std::to_string(_beats) + " beats can't be shared by " +
                      std::to_string(words.size()) + " words");
        }
        bars.emplace_back(&line, words);
        words.clear();
    }
}

Tune TuneReader::finish() {
    // Without a form, the tune is as long as the longest track above the first part. With one,
    // each entry between commas starts where the one before ended.
    size_t bars = _form.empty() ? _parts.front().length() : 0;
    std::istringstream form(_form);
    for (std::string names; std::getline(form, names, ',');) bars += playParts(names, bars);
    // Comes after the form, since only now is the number of bars known that these tracks have to
    // fill.
    for (const Track& track : _parts.front().tracks) playTrack(track, 0, bars);
    _tune.length = secondsAt(static_cast<float>(bars) * static_cast<float>(_beats));
    return _tune;
}

// "A+horns": those two at once. Returns how many bars they take.
size_t TuneReader::playParts(const std::string& names, size_t start) {
    std::vector<const Part*> played;
    std::istringstream stream(names);
    for (std::string name; std::getline(stream, name, '+');) {
        const auto part = std::ranges::find(_parts, name, &Part::name);
        if (part == _parts.end()) throw std::runtime_error(_tune.name + " has no part " + name);
        // The pointers hold because no part is added while the tune is being played.
        played.push_back(&*part);
    }
    size_t bars = 0;
    // Parts that sound at once all last as long as the longest of them; their tracks repeat to
    // fill it.
    for (const Part* part : played) bars = std::max(bars, part->length());
    for (const Part* part : played) {
        for (const Track& track : part->tracks) playTrack(track, start, bars);
    }
    return bars;
}

// A track that is shorter than what it belongs to starts again.
void TuneReader::playTrack(const Track& track, size_t start, size_t bars) {
    // Only whole repeats are allowed: a track of 2 bars fills 8 by playing four times, one of 3
    // doesn't fit.
    if (track.bars.empty() || bars % track.bars.size() != 0) {
        track.header->fail(std::to_string(track.bars.size()) + " bars don't fit into " +
                           std::to_string(bars));
    }
    for (size_t bar = 0; bar < bars; bar++) {
        const auto& [line, words] = track.bars[bar % track.bars.size()];
        playBar(track, start + bar, *line, words);
    }
}

void TuneReader::playBar(const Track& track, size_t bar, const Line& line, const Words& words) {
    const float step = static_cast<float>(_beats) / static_cast<float>(words.size());
    const float start = static_cast<float>(bar) * static_cast<float>(_beats);
    for (size_t i = 0; i < words.size(); i++) {
        // A dot is a rest and a dash holds the word before it. In a bar of 4 beats, "C4 - . E4"
        // plays C4 from 0 to 2 and E4 from 3 to 4. A dash at the start of a bar or after a rest is
        // silent; it doesn't reach back over the bar line.
        if (words[i] == "." || words[i] == "-") continue;
        size_t end = i + 1;
        while (end < words.size() && words[end] == "-") end++;
        playWord(track, line, words[i], start + step * static_cast<float>(i),
                 start + step * static_cast<float>(end));
    }
}

// A word is a note, notes joined by +, a chord's name, or x for a hit; ! makes it louder, ? softer.
void TuneReader::playWord(const Track& track, const Line& line, std::string word, float from, float to) {
    const float inBar = std::fmod(from, static_cast<float>(_beats));
    // The first beat of a bar is the strongest, the other whole beats follow, and what falls
    // between beats is weakest.
    float level = inBar == 0 ? 1.0f : inBar == std::floor(inBar) ? 0.92f : 0.8f;
    if (word.ends_with('!'))
        level *= 1.25f, word.pop_back();
    else if (word.ends_with('?'))
        level *= 0.6f, word.pop_back();

    Words names;
    if (_chords.contains(word)) {
        names = _chords[word];
    } else {
        // Splits at each +: "C4+E4" is cut at 2 and at its end, 5, and a start of 6 ends the loop.
        // A word without + gives just itself.
        for (size_t start = 0; start <= word.size();) {
            const size_t end = std::min(word.find('+', start), word.size());
            names.push_back(word.substr(start, end - start));
            start = end + 1;
        }
    }

    const Line& header = *track.header;
    Note note{.from = line, .instrument = header.words[1]};
    note.start = secondsAt(from);
    // Measured between two converted times, so swing changes the length as well as the start. A
    // gate below 1 leaves a gap before the next word.
    note.length = (secondsAt(to) - note.start) * header.option("gate", 0.95f);
    note.level = level * header.option("level", 1.0f);
    note.pan = header.option("pan", 0.0f);
    // A hand runs over the strings, and back up between the beats.
    if (inBar != std::floor(inBar)) std::ranges::reverse(names);
    _hand = _hand * 1664525 + 1013904223;
    // The low bits of such a generator repeat soon, so the upper 24 are used; a float holds them
    // exactly. The result runs from 0 to just under 1, which makes a word up to 7 ms late and
    // scales its level by 0.92 to 1.08. All notes of a word share it.
    const float uneven = static_cast<float>(_hand >> 8) / static_cast<float>(1 << 24);
    note.start += 0.007f * uneven;
    note.level *= 0.92f + 0.16f * uneven;
    for (const std::string& name : names) {
        note.frequency = name == "x" ? 1 : noteFrequency(name);
        if (note.frequency <= 0) line.fail("not a note: " + name);
        _tune.notes.push_back(note);
        // The delay adds up from note to note: with a strum of 0.02 the third note starts 0.04
        // seconds after the first.
        note.start += header.option("strum", 0.0f);
    }
}

float TuneReader::secondsAt(float beat) const {
    const float whole = std::floor(beat);
    const float part = beat - whole;
    const float swung = part < 0.5f ? part * 2 * _swing : _swing + (part - 0.5f) * 2 * (1 - _swing);
    return (whole + swung) * _secondsPerBeat;
}

}  // namespace

// The first line is the header, so the section must not be empty.
Tune readTune(std::span<const Line> section) {
    TuneReader reader(section.front());
    for (const Line& line : section.subspan(1)) reader.add(line);
    return reader.finish();
}
