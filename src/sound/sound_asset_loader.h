#pragma once

#include "platform/event.h"
#include "platform/xml.h"

#include <string>
#include <vector>

// A sound as the list describes it.
struct SoundAssetInfo {
    std::string name;
    std::string path;  // below the game's data
    bool isMusic = false;
    bool loop = false;
    double volume = 1;
};

// Reads the list of all sounds, data/sounds.xml. It raises Event::COMPLETE, within
// startLoading() when the file lies in the bundle, or Event::ERROR.
class SoundAssetLoader final : public EventDispatcher {
public:
    explicit SoundAssetLoader(std::string path) : _path(std::move(path)) {}

    void startLoading();

    // Tunes first, then effects, each in the order of the file.
    const std::vector<SoundAssetInfo>& assetsArray() const { return _assetsArray; }
    double rotationTick() const { return _rotationTick; }  // radians
    double translationTick() const { return _translationTick; }

private:
    void read(const Xml& root);

    std::string _path;
    std::vector<SoundAssetInfo> _assetsArray;
    double _rotationTick = 0;
    double _translationTick = 0;
};
