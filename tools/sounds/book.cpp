/*
 * Turns a folder of text descriptions into one Book. Each file's lines are cut into sections that
 * start at a header, and a section becomes an instrument, an effect or a tune. The files add to
 * the same Book in sorted order, so an effect can build on one from an earlier file. Instrument
 * names are checked only after the last file, so a note may name an instrument described later.
 */
#include "book.h"

#include "tune_reader.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <span>
#include <stdexcept>

namespace {

using Section = std::span<const Line>;  // a header line and what belongs to it

bool isHeader(const Line& line) {
    return line.words[0] == "instrument" || line.words[0] == "effect" || line.words[0] == "tune";
}

Instrument readInstrument(Section section) {
    Instrument instrument;
    for (const Line& line : section.subspan(1)) {
        if (!isLayer(line)) line.fail("an instrument has tone, noise and pluck lines, not " + line.words[0]);
        instrument.push_back(readLayer(line));
    }
    return instrument;
}

Note readPlay(const Line& line) {
    line.allowOptions({"at", "length", "level"});
    if (line.words.size() < 3) line.fail("write: play INSTRUMENT NOTE at=SECONDS");
    Note note{.from = line, .instrument = line.words[1]};
    // An x is a hit and gets frequency 1. Otherwise noteFrequency gives 0 for what it can't read,
    // which the next line turns into an error.
    note.frequency = line.words[2] == "x" ? 1 : noteFrequency(line.words[2]);
    if (note.frequency <= 0) line.fail("not a note: " + line.words[2]);
    note.start = line.option("at", 0.0f);
    note.length = line.option("length", 0.0f);
    note.level = line.option("level", 1.0f);
    return note;
}

// One that is like another begins as that, up so many semitones.
Effect readEffect(Section section, const std::vector<Effect>& before) {
    const Line& header = section.front();
    header.allowOptions({"like", "up", "room", "loud"});
    Effect effect;
    // The copy brings the layers, notes, room, loudness and pitch of the other effect. Lines of
    // this section are then added to them and don't replace them.
    if (const std::string like = header.option("like", std::string()); !like.empty()) {
        const auto found = std::ranges::find(before, like, &Effect::name);
        if (found == before.end()) header.fail("no effect " + like + " before this one");
        effect = *found;
    }
    effect.name = header.words[1];
    effect.room = header.option("room", effect.room);
    effect.loud = header.option("loud", effect.loud);
    // Multiplies what was copied: up=12 on an effect whose pitch is already 2 gives 4, and up=-12
    // gives 1.
    effect.pitch *= std::exp2(header.option("up", 0.0f) / 12);
    for (const Line& line : section.subspan(1)) {
        if (isLayer(line))
            effect.layers.push_back(readLayer(line));
        else if (line.words[0] == "play")
            effect.notes.push_back(readPlay(line));
        else
            line.fail("an effect has play, tone, noise and pluck lines, not " + line.words[0]);
    }
    return effect;
}

void readSection(Section section, Book& book) {
    const Line& header = section.front();
    if (!isHeader(header)) header.fail("expected instrument, effect or tune before " + header.words[0]);
    if (header.words.size() < 2) header.fail("a name is missing");

    // A repeated instrument name replaces the earlier one. Effects and tunes are appended, and a
    // second one of the same name is caught in checkNames.
    if (header.words[0] == "instrument")
        book.instruments[header.words[1]] = readInstrument(section);
    else if (header.words[0] == "effect")
        book.effects.push_back(readEffect(section, book.effects));
    else
        book.tunes.push_back(readTune(section));
}

void readFile(const std::filesystem::path& file, Book& book) {
    const std::vector<Line> lines = readLines(file);
    for (auto start = lines.begin(); start != lines.end();) {
        // The search starts after the header, or it would find that header again and the loop
        // would never move on.
        const auto end = std::find_if(start + 1, lines.end(), isHeader);
        readSection(Section(start, end), book);
        start = end;
    }
}

void checkNames(const Book& book) {
    // Effects and tunes share this set, so an effect can't have the name of a tune either.
    std::set<std::string> names;
    auto check = [&](const auto& sound) {
        if (!names.insert(sound.name).second) throw std::runtime_error("two sounds are named " + sound.name);
        for (const Note& note : sound.notes) {
            if (!book.instruments.contains(note.instrument))
                note.from.fail("no instrument " + note.instrument);
        }
    };
    std::ranges::for_each(book.effects, check);
    std::ranges::for_each(book.tunes, check);
}

}  // namespace

Book readBook(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (entry.path().extension() == ".txt") files.push_back(entry.path());
    }
    // The order of a directory walk is unspecified. Sorting makes it certain which effects come
    // before one that is like another.
    std::ranges::sort(files);

    Book book;
    for (const auto& file : files) readFile(file, book);
    checkNames(book);
    return book;
}
