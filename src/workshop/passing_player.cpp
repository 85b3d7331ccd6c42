#include "workshop/passing_player.h"

#include "platform/storage.h"

#include <cerrno>
#include <cstdlib>
#include <filesystem>

PassingPlayer::PassingPlayer(const std::string& name)
    : _folder(std::filesystem::temp_directory_path() / ("gomble-mubos-" + name + "-XXXXXX")),
      _before(Storage::folder()) {
    if (!mkdtemp(_folder.data()))
        throw std::filesystem::filesystem_error("no place for a player", _folder,
                                                {errno, std::generic_category()});
    Storage::setFolder(_folder);
}

PassingPlayer::~PassingPlayer() {
    Storage::finish();  // what is still being saved would make the folder anew
    Storage::setFolder(_before);
    std::error_code busy;
    std::filesystem::remove_all(_folder, busy);
}
