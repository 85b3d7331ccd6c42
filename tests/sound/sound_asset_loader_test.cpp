/*
 * Checks how SoundAssetLoader turns an XML list into sound entries. read() writes the list into a
 * folder of its own, makes that the data folder, loads it and puts the result into text. The data
 * folder is shared by the process and is set back only after the turn of the loop in which the
 * loading ends.
 */
#include "sound/sound_asset_loader.h"

#include "game_folder.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "temporary_folder.h"

#include <fstream>
#include <gtest/gtest.h>

namespace {

// The list as one line a sound, tunes in capitals.
std::string read(const std::string& list) {
    const TemporaryFolder folder;
    std::ofstream(folder.path + "/sounds.xml") << list;
    Files::setDataFolder(folder.path);
    auto loader = make<SoundAssetLoader>("sounds.xml");
    loader->startLoading();
    Loop::turn();
    Files::setDataFolder(gameFolder());

    std::string lines;
    for (const SoundAssetInfo& sound : loader->assetsArray()) {
        lines += (sound.isMusic ? "MUSIC " : "effect ") + sound.name + " " + sound.path +
                 (sound.loop ? " loops " : " ") + std::to_string(int(sound.volume * 100)) + "%\n";
    }
    return lines;
}

// LOOP='TRUE' doesn't make a sound loop, 'true' does. An empty volume gives 100%, and b has no
// file name, so its path is empty and two spaces meet.
TEST(SoundAssetLoader, ListsTunesBeforeEffectsInTheOrderOfTheFile) {
    EXPECT_EQ(
        read("<any>"
             "<effects><sound NAME='tick' LOOP='TRUE'><folderName>fx/</folderName><filename>t</filename>"
             "<fileExtension>.wav</fileExtension><volume>0.25</volume></sound></effects>"
             "<musics><sound NAME='a' LOOP='true'><filename>a</filename></sound></musics>"
             "<musics><sound NAME='b'><volume/></sound></musics>"
             "</any>"),
        "MUSIC a a loops 100%\n"
        "MUSIC b  100%\n"
        "effect tick fx/t.wav 25%\n");
}

}  // namespace
