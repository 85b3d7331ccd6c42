#pragma once

#include "assets/xml_file.h"

#include <vector>

// A sound as the list describes it.
struct SoundAssetInfo {
    std::string name;
    std::string path;  // below the game's data
    bool isMusic = false;
    bool loop = false;
    double volume = 1;

    bool operator==(const SoundAssetInfo&) const = default;
};

// The list of all sounds, data/sounds.xml.
class SoundAssetLoader final : public XmlFile {
public:
    using XmlFile::XmlFile;

    // Tunes first, then effects, each in the order of the file.
    const std::vector<SoundAssetInfo>& assetsArray() const { return _assetsArray; }
    double rotationTick() const { return _rotationTick; }  // radians
    double translationTick() const { return _translationTick; }

private:
    void onDocument(const Xml& document) override;
    void readSounds(const Xml& document, const char* group, bool isMusic);

    std::vector<SoundAssetInfo> _assetsArray;
    double _rotationTick = 0;
    double _translationTick = 0;
};
