// The sounds as players get them: made from content/sounds and listed in data/sounds.xml.
#include "game_folder.h"

#include <SDL.h>
#include <algorithm>
#include <cstdlib>
#include <pugixml.hpp>

namespace {

struct Wav {
    SDL_AudioSpec format{};
    std::vector<int16_t> samples;
};

Wav load(const std::string& path) {
    Wav wav;
    Uint8* bytes = nullptr;
    Uint32 size = 0;
    // A file that can't be loaded gives no samples, which the test's check of the length then
    // reports.
    if (SDL_LoadWAV(path.c_str(), &wav.format, &bytes, &size) == nullptr) return wav;
    const auto* samples = reinterpret_cast<const int16_t*>(bytes);
    // Two bytes make one 16-bit sample, with the channels taking turns. They are copied because
    // SDL's buffer is freed right after.
    wav.samples.assign(samples, samples + size / 2);
    SDL_FreeWAV(bytes);
    return wav;
}

int peak(const Wav& wav) {
    int highest = 0;
    for (const int16_t sample : wav.samples) highest = std::max(highest, std::abs(sample));
    return highest;
}

// How much further it is from the last sample to the first than between any two beside them.
int jumpAtTheSeam(const Wav& wav) {
    const int channels = wav.format.channels, count = static_cast<int>(wav.samples.size());
    // Compares a sample with the one before it in the same channel. Adding count wraps round the
    // end: in stereo with 1000 samples, step(1) compares number 1 with 999.
    auto step = [&](int at) {
        return std::abs(wav.samples[(at + count) % count] - wav.samples[(at - channels + count) % count]);
    };
    int jump = 0, usual = 0;
    for (int at = 0; at < channels; at++) jump = std::max(jump, step(at));
    // Looks at both sides of the seam without crossing it, to learn how steep the sound is there
    // anyway.
    for (int at = channels; at < 20 * channels; at++) usual = std::max({usual, step(at), step(-at)});
    // Zero or less when the seam is no rougher than its surroundings.
    return jump - usual;
}

}  // namespace

TEST(Sounds, AreAllThereLeaveRoomForOthersAndGoRoundWithoutAClick) {
    pugi::xml_document list;
    ASSERT_TRUE(list.load_file((gameFolder() + "/data/sounds.xml").c_str()));
    for (const auto& found : list.select_nodes("//sound")) {
        const pugi::xml_node sound = found.node();
        SCOPED_TRACE(sound.attribute("NAME").value());
        const Wav wav = load(gameFolder() + "/" + sound.child_value("folderName") +
                             sound.child_value("filename") + sound.child_value("fileExtension"));
        ASSERT_GT(wav.samples.size(), 500u);
        // The peak has to lie from 3277 to 22937 of 32768.
        EXPECT_GT(peak(wav), 0.1 * 32768);
        EXPECT_LT(peak(wav), 0.7 * 32768);
        if (sound.attribute("LOOP").as_bool()) {
            EXPECT_LT(jumpAtTheSeam(wav), 50);
        }
    }
}
