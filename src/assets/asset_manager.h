#pragma once

#include "assets/asset_bundler.h"
#include "assets/clip.h"
#include "engine/value.h"
#include "platform/bitmap.h"
#include "platform/event.h"
#include "platform/xml.h"

#include <map>
#include <set>

class AssetLoader;

// Any name gives a picture. Files are loaded in lists; each list is told once when
// all of it has ended, whether its files arrived or not, and a picture that is
// missing shows the placeholder.
class AssetManager final : public EventDispatcher {
public:
    // How far a bundler is.
    static constexpr int STATE_BUNDLER_IDLE = 0;
    static constexpr int STATE_BUNDLER_LOADING = 1;
    static constexpr int STATE_BUNDLER_LOADED = 2;

    static constexpr int DEFAULT_FONT_SIZE = 12;  // also what a long text shrinks to at the most

    using Done = std::function<void()>;

    static AssetManager& getInstance();

    // Then dispatches the event on this manager, or calls the function. That happens
    // before this returns when all pictures are there already.
    void loadAssetFiles(const std::vector<AssetFile>& files, const std::string& event = {});
    void loadAssetFiles(const std::vector<AssetFile>& files, Done done);

    // A new bitmap of the picture: one that was loaded, else one of those that the
    // game opens with, else the placeholder. Things that the level draws itself get
    // an empty one.
    Ref<Bitmap> ImportAsset(const std::string& name);
    bool isBuiltIn(const std::string& name) const;  // there without being loaded
    // The moving picture and the document among those that the game opens with.
    Ref<Clip> importClip(const std::string& name);
    Xml importDocument(const std::string& name);

    bool isPresent(const std::string& name) const;
    Ref<Pixels> getAssetFileByAssetName(const std::string& name) const;  // null when it isn't loaded
    void addImageToCache(const std::string& path, Ref<Pixels> image);

    // The pictures of animations: single ones, and sheets cut into frames, which are
    // then found by the names that the function gives them (row and column from 1).
    using Loaded = std::function<void(Ref<Pixels> image)>;  // null when it failed
    using FrameNames = std::function<std::string(int row, int column)>;
    void loadSingleAnimEngineAssetWithFileName(const std::string& path, const std::string& name,
                                               Loaded loaded);
    void loadSpriteSheetFile(const AssetFile& sheet, double frameWidth, double frameHeight,
                             FrameNames frameNames, Done done);
    Ref<Pixels> getSpriteSheetData(const std::string& frameName) const;

    void loadAssetBundle(AssetBundler& bundler);
    // Also when it was never loaded.
    bool isAssetBundleCompleted(const AssetBundler& bundler) const;
    // Runs the function when the bundle that is loading now has completed; without
    // one, never: ask isAssetBundleCompleted first.
    void waitForBundle(const AssetBundler& bundler, Done function);

private:
    struct Bundle;
    struct SheetRequest;

    AssetManager();
    Ref<Pixels> embedded(const std::string& name);
    Ref<Pixels> placeholder(const std::string& name);
    void cutSheet(const Value::List& request);

    Ref<AssetLoader> _assetLoader;
    std::vector<std::shared_ptr<Bundle>> _assetBundleQueue;
    std::map<std::string, Ref<Pixels>> _embedded;         // by path
    std::map<std::string, Ref<Pixels>> _sheets;           // by path, for who asks again
    std::map<std::string, Ref<Pixels>> _spritesheetData;  // by frame name
    std::set<std::string> _missing;                       // names that have been complained of
};
