#pragma once

#include <functional>
#include <memory>
#include <string>

// One file to load: a picture that is afterwards found by its name, unless it is
// an archive of many.
struct AssetFile {
    // The path counts from the packaged game's folder, or is an http address.
    AssetFile(const std::string& path, std::string name);

    // Ordinary files wait while anybody keeps a copy of this.
    using Hold = std::shared_ptr<void>;

    std::string assetPath;
    std::string name;

    // Set for an archive: it takes the bytes as they are and no picture is made of
    // them. It starts although others hold the loads, and holds them itself until
    // its pictures are ready, so that nobody fetches those one by one.
    std::function<void(const std::string& bytes, Hold hold)> unpack;
};
