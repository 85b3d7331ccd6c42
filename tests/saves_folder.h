/*
 * Points the storage to a temporary folder for one test and back to the former one afterwards.
 */
#pragma once

#include "platform/storage.h"
#include "temporary_folder.h"

// The player's files of one test.
struct SavesFolder : TemporaryFolder {
    SavesFolder() { Storage::setFolder(path); }
    ~SavesFolder() {
        // Pending writes must land in this test's folder before the storage leaves it and the
        // folder goes.
        Storage::finish();
        Storage::setFolder(_before);
    }

private:
    // Read before the constructor's body sets the new folder, as members are initialized first.
    std::string _before = Storage::folder();
};
