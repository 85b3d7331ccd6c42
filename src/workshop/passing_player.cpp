#include "workshop/passing_player.h"

#include "platform/storage.h"

#include <unistd.h>

PassingPlayer::PassingPlayer(const std::string& name)
    : _folder(std::filesystem::temp_directory_path() /
              ("gomble-mubos-" + name + "-" + std::to_string(getpid()))) {
    std::filesystem::remove_all(_folder);  // an old process of that number may have been stopped
    Storage::setFolder(_folder);
}

PassingPlayer::~PassingPlayer() {
    Storage::finish();  // what is still being saved would make the folder anew
    std::error_code busy;
    std::filesystem::remove_all(_folder, busy);
}
