// Makes the game's WAV files from the descriptions under content/sounds/.
//
//   make_sounds --out DIR [--from DIR] [--only NAME]
#include "loudness.h"
#include "performance.h"
#include "platform/wav_file.h"

#include <cstdio>
#include <exception>
#include <filesystem>
#include <stdexcept>
#include <string>

namespace {

struct Options {
    std::filesystem::path from = "content/sounds";
    std::filesystem::path out;
    std::string only;
};

// Words are read in pairs of a name and its value, so a name at the end without a value, an
// unknown name or a missing --out gives false. An option given twice keeps its later value.
bool readOptions(int count, char** words, Options& options) {
    for (int i = 1; i < count; i += 2) {
        const std::string name = words[i];
        if (i + 1 == count) return false;
        if (name == "--from")
            options.from = words[i + 1];
        else if (name == "--out")
            options.out = words[i + 1];
        else if (name == "--only")
            options.only = words[i + 1];
        else
            return false;
    }
    return !options.out.empty();
}

// Mixes the channels into one row, sample by sample: two channels become L0 R0 L1 R1. The length
// comes from the first channel, so there must be at least one, and the others must be no shorter.
void write(const Sound& sound, const std::filesystem::path& file) {
    Samples byTurns;
    byTurns.reserve(sound.channels.size() * sound.channels[0].size());
    for (size_t i = 0; i < sound.channels[0].size(); i++) {
        for (const Samples& channel : sound.channels) byTurns.push_back(channel[i]);
    }
    if (!writeWav(file, byTurns, static_cast<int>(sound.channels.size()), static_cast<int>(SAMPLE_RATE)))
        throw std::runtime_error("cannot write " + file.string());
}

// Returns how many sounds were written, so that the caller can tell a wrong --only name from
// success. An empty --only lets all of them through.
template <typename Described>
int makeAll(const std::vector<Described>& sounds, const Book& book, const Options& options) {
    int made = 0;
    for (const Described& described : sounds) {
        if (!options.only.empty() && described.name != options.only) continue;
        const Sound sound = perform(described, book);
        write(sound, options.out / (described.name + ".wav"));
        std::printf("%-20s %6.2f s  peak %.2f  loudness %.3f\n", described.name.c_str(),
                    static_cast<float>(sound.channels[0].size()) / SAMPLE_RATE, peak(sound), loudness(sound));
        made++;
    }
    return made;
}

}  // namespace

int main(int count, char** words) {
    Options options;
    if (!readOptions(count, words, options)) {
        std::fprintf(stderr, "usage: make_sounds --out DIR [--from DIR] [--only NAME]\n");
        return 2;
    }
    try {
        const Book book = readBook(options.from);
        std::filesystem::create_directories(options.out);
        // The sum runs both calls, so a name borne by an effect and a tune makes both, the tune's
        // file replacing the effect's. When nothing was made, control goes on to the message and
        // to exit code 1; code 2 is kept for wrong options.
        if (makeAll(book.effects, book, options) + makeAll(book.tunes, book, options) > 0) return 0;
        std::fprintf(stderr, "make_sounds: there is no such sound\n");
    } catch (const std::exception& error) {
        std::fprintf(stderr, "make_sounds: %s\n", error.what());
    }
    return 1;
}
