/*
 * Puts a path through withDataPath before anyone can compare or load it.
 */
#include "assets/asset_file.h"

#include "assets/data_path.h"

AssetFile::AssetFile(const std::string& path, std::string name)
    : assetPath(withDataPath(path)), name(std::move(name)) {}
