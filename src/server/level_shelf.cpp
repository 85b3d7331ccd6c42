#include "server/level_shelf.h"

#include "platform/storage.h"
#include "player/saved_game.h"
#include "server/level_loader.h"

namespace {

using Errand = Journal::Errand;

constexpr int NO_SLOT = -1;  // the shelf is full: it waits

bool contains(const std::vector<int>& ids, int id) {
    return std::ranges::find(ids, id) != ids.end();
}

bool hasSlot(const Errand& level, const std::vector<int>& shelf) {
    return level.slot >= 0 && level.slot < int(shelf.size());
}

bool isSlotFree(const Errand& level, const std::vector<int>& shelf) {
    if (!hasSlot(level, shelf)) return false;
    const int there = shelf[size_t(level.slot)];
    return there == MapData::EMPTY || contains(level.replaced, there);
}

bool hasComeIn(const Errand& level, const std::vector<int>& shelf) {
    if (!level.packet) return false;
    if (LevelLoader::getInstance().hasOwnLevel(level.level)) return contains(shelf, level.level);
    // Then it was replaced, if it ever left.
    return level.packet != Journal::BY_ITSELF && hasSlot(level, shelf) && !isSlotFree(level, shelf);
}

// An older game gave low numbers, and another machine may have given the same. Otherwise it is the level
// itself, which hasn't found its place yet.
bool isNumberTaken(const Errand& level) {
    return !level.packet && level.level < MapData::LOWEST_ID &&
           LevelLoader::getInstance().hasOwnLevel(level.level);
}

void place(Errand& level, std::vector<int>& shelf) {
    const auto gap = std::ranges::find(shelf, MapData::EMPTY);
    if (!isSlotFree(level, shelf)) level.slot = gap == shelf.end() ? NO_SLOT : int(gap - shelf.begin());
    if (level.slot != NO_SLOT) shelf[size_t(level.slot)] = level.level;
}

}  // namespace

std::vector<std::string> placeBuiltLevels(std::vector<Errand> built) {
    SavedGame& game = SavedGame::getInstance();
    std::vector<int> shelf = game.getCustomMapPosition();
    std::erase_if(built, [&, all = built](const Errand& level) {
        return std::ranges::any_of(all,
                                   [&](const Errand& next) { return contains(next.replaced, level.level); });
    });
    std::vector<Errand> missing;
    std::vector<std::string> oldFiles;
    for (Errand& level : built) {
        if (hasComeIn(level, shelf)) {
            LevelLoader::getInstance().removeOwnLevels(level.replaced);
            continue;
        }
        if (isNumberTaken(level)) {
            oldFiles.push_back(levelFile(level.level));
            level.level = MapData::newId();
            Storage::write(levelFile(level.level), Storage::read(oldFiles.back()));
        }
        place(level, shelf);
        level.player = game.getUsername();
        level.packet = 0;
        missing.push_back(std::move(level));
    }
    game.setCustomMapPosition(std::move(shelf));
    Journal::getInstance().replace(game.getUsername(), Journal::STORE_LEVEL, std::move(missing));
    return oldFiles;
}
