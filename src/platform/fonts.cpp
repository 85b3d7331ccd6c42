/*
 * Finds the font file for a family, opens it in the wanted size and style, and keeps a limited
 * number of fonts open. File lookups are remembered as well, failed ones included. The choice of a
 * family for a text uses the same cache to ask which letters a font has.
 */
#include "platform/fonts.h"

#include "platform/files.h"
#include "platform/log.h"
#include "platform/utf8.h"

#include <filesystem>
#include <limits>
#include <map>
#include <tuple>
#include <utility>

namespace {

constexpr size_t MOST_OPEN = 64;
constexpr const char* PLAIN_FAMILY = "Arial";
constexpr const char* WIDE_FAMILY = "Wide";  // knows the letters of all alphabets, and is no beauty
constexpr uint32_t LAST_LATIN_LETTER = 0x24F;

struct OpenFont {
    TTF_Font* font;
    uint64_t lastUse;
};

struct State {
    ~State() {
        // Fonts have to be closed before the library is shut down.
        for (auto& [key, open] : fonts) TTF_CloseFont(open.font);
        if (started) TTF_Quit();
    }

    std::string folder;                        // empty: that of the packaged game
    std::map<std::string, std::string> files;  // by folder and family, also of those that got a substitute
    std::map<std::tuple<std::string, int, int, int>, OpenFont> fonts;
    uint64_t uses = 0;
    bool started = false;
} sState;

bool isFontFile(const std::filesystem::path& path) {
    return path.extension() == ".ttf" || path.extension() == ".otf";
}

std::string findFile(const std::string& folder, const std::string& family) {
    std::string substitute;
    // A folder that can't be read looks like an empty one, and the result is an empty name.
    std::error_code failure;
    for (const auto& entry : std::filesystem::directory_iterator(folder, failure)) {
        const std::filesystem::path& path = entry.path();
        if (!isFontFile(path)) continue;
        if (path.stem() == family) return path;
        // The same one on every machine, whatever the order of the folder.
        if (substitute.empty() || path.string() < substitute) substitute = path;
    }
    Log::warn("fonts", "no font \"" + family + "\" in \"" + folder + "\"; " +
                           (substitute.empty() ? "its texts stay empty" : substitute + " stands in"));
    return substitute;
}

// An empty answer is remembered too, so a missing family is searched for and warned about once per
// folder. The reference stays good, as map entries don't move.
const std::string& fileOf(const std::string& family) {
    const std::string folder = sState.folder.empty() ? Files::dataFolder() + "/assets/fonts" : sState.folder;
    const std::string key = folder + "/" + family;
    const auto known = sState.files.find(key);
    return known != sState.files.end() ? known->second : sState.files[key] = findFile(folder, family);
}

// Needs at least one open font. Whoever still holds its pointer is left with a closed font, so
// pointers from Fonts::get are for use at once, not for keeping.
void closeOldest() {
    const auto oldest =
        std::min_element(sState.fonts.begin(), sState.fonts.end(),
                         [](const auto& a, const auto& b) { return a.second.lastUse < b.second.lastUse; });
    TTF_CloseFont(oldest->second.font);
    sState.fonts.erase(oldest);
}

TTF_Font* open(const std::string& file, int size, int style, int outline) {
    // The library starts with the first font that is opened.
    if (!std::exchange(sState.started, true)) TTF_Init();
    // One point at so many dots an inch: the only way to ask SDL_ttf for fractions of a pixel.
    TTF_Font* font = TTF_OpenFontDPI(file.c_str(), 1, size, size);
    if (!font) {
        Log::error("fonts", file + ": " + TTF_GetError());
        return nullptr;
    }
    TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL);  // letters keep their widths
    TTF_SetFontStyle(font, style);
    TTF_SetFontOutline(font, outline);
    return font;
}

// All packaged fonts have the Latin ones.
int missingLetters(const std::string& text, const std::string& family) {
    // Counts every occurrence, so a missing letter that comes twice weighs double.
    int missing = 0;
    for (size_t i = 0; i < text.size(); i = Utf8::offset(text, 1, i)) {
        if (uint8_t(text[i]) < 0x80) continue;
        const uint32_t letter = Utf8::character(text, i);
        if (letter <= LAST_LATIN_LETTER) continue;
        // Any size would do, since only the presence of letters is asked.
        TTF_Font* font = Fonts::get(family, 12, 0);
        missing += font && !TTF_GlyphIsProvided32(font, letter);
    }
    return missing;
}

}  // namespace

std::string Fonts::familyFor(const std::string& text, const std::string& family) {
    std::string best = family;
    int fewest = std::numeric_limits<int>::max();
    for (const std::string& name : {family, std::string(PLAIN_FAMILY), std::string(WIDE_FAMILY)}) {
        const int missing = missingLetters(text, name);
        // Only strictly fewer wins, so on a tie the earlier name stays, the wanted family first.
        // If it lacks 3 letters, the plain one 3 and the wide one 0, the wide one is taken.
        if (missing < fewest) best = name;
        fewest = std::min(fewest, missing);
        // A text of Latin letters ends here in the first round, without opening a font.
        if (fewest == 0) break;
    }
    return best;
}

void Fonts::setFolder(const std::string& folder) {
    // Files are remembered by folder, so what was found in the old one can't be mistaken for the
    // new one's.
    sState.folder = folder;
}

TTF_Font* Fonts::get(const std::string& family, double pixelSize, int style, int outline) {
    const std::string& file = fileOf(family);
    if (file.empty()) return nullptr;
    // 12.5 pixels become 900 dots an inch, and one point of that is 900 / 72 = 12.5 pixels. The
    // lower limit of 72 keeps letters at least one pixel in size.
    const int size = std::max(int(std::lround(pixelSize * 72)), 72);  // an inch has 72 points
    // By file rather than family, so families with the same substitute share one open font.
    const std::tuple key(file, size, style, outline);
    auto found = sState.fonts.find(key);
    if (found == sState.fonts.end()) {
        // Room is made before the new font goes in, so there are never more than MOST_OPEN.
        if (sState.fonts.size() >= MOST_OPEN) closeOldest();
        TTF_Font* font = open(file, size, style, outline);
        // A failure isn't remembered: the next call tries again and logs again.
        if (!font) return nullptr;
        found = sState.fonts.emplace(key, OpenFont{font, 0}).first;
    }
    // A running count instead of a time, so no two fonts tie for the oldest.
    found->second.lastUse = ++sState.uses;
    return found->second.font;
}
