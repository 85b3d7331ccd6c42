/*
 * Points the game's data folder at a temporary one for as long as an object lives, and puts the
 * old one back afterwards.
 */
#pragma once

#include "platform/files.h"
#include "platform/loop.h"
#include "temporary_folder.h"

#include <fstream>

// A packaged game of a few files, for one test.
class PackagedFolder {
public:
    PackagedFolder() { Files::setDataFolder(_folder.path); }
    ~PackagedFolder() {
        // Work still queued in the loop must not run on into the next test, where this folder is
        // gone.
        Loop::clear();
        Files::setDataFolder(_before);
    }

    std::string place(const std::string& path) const { return _folder.path + "/" + path; }

    void write(const std::string& path, const std::string& bytes) const {
        std::filesystem::create_directories(std::filesystem::path(place(path)).parent_path());
        std::ofstream(place(path), std::ios::binary) << bytes;
    }
    void remove(const std::string& path) const { std::filesystem::remove(place(path)); }

private:
    TemporaryFolder _folder;
    // Read before the constructor's body changes the setting, so it holds the earlier folder.
    std::string _before = Files::dataFolder();
};
