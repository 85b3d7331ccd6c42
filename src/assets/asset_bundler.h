#pragma once

#include "assets/asset_file.h"

#include <vector>

// Something that can be built once all its pictures are there: a screen, a popup,
// a HUD. It starts with AssetManager::loadAssetBundle(*this). It is an Object too, so
// that nobody calls it once it has gone.
class AssetBundler {
public:
    virtual ~AssetBundler() = default;

    virtual std::vector<AssetFile> BundleFiles() = 0;
    // Once, when every file has been loaded or has failed; inside the call that
    // started it when everything was there already.
    virtual void onBundleLoadComplete() = 0;
};
