/*
 * Turns the sound list into records and tick steps, replacing those of an earlier read. Musics go
 * in before effects, the order in which SoundManager compares its sounds with this list.
 */
#include "sound/sound_asset_loader.h"

#include "platform/geometry.h"

void SoundAssetLoader::onDocument(const Xml& document) {
    _rotationTick = document.number("rotationTickAmount") * DEGREES;
    _translationTick = document.number("translationTickPercentage");
    _assetsArray.clear();
    readSounds(document, "musics", true);
    readSounds(document, "effects", false);
}

void SoundAssetLoader::readSounds(const Xml& document, const char* group, bool isMusic) {
    for (const Xml& sounds : document.children(group)) {
        for (const Xml& sound : sounds.children("sound")) {
            // The three parts of the path are joined as they stand: "fx/", "tick" and ".mp3" give
            // "fx/tick.mp3". Only the exact text "true" makes a sound loop.
            _assetsArray.push_back(
                {.name = sound.attribute("NAME"),
                 .path = sound.text("folderName") + sound.text("filename") + sound.text("fileExtension"),
                 .isMusic = isMusic,
                 .loop = sound.attribute("LOOP") == "true",
                 .volume = sound.number("volume", 1)});
        }
    }
}
