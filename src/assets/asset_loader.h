#pragma once

#include "assets/asset_file.h"
#include "platform/files.h"
#include "platform/pixels.h"

#include <map>
#include <vector>

// Fetches the files behind the asset manager, each once however many ask for it,
// and keeps the pictures.
class AssetLoader final : public Object {
public:
    static constexpr size_t MAX_ACTIVE_DOWNLOAD = 5;

    // Packaged files arrive at once, so that all pictures of a screen are unpacked
    // side by side.
    using Read = std::function<void(const std::string& path, Files::Done done)>;
    static void readAtOnce(const std::string& path, Files::Done done);

    explicit AssetLoader(Read read = readAtOnce) : _read(std::move(read)) {}

    // Calls back once, when every file has been loaded or has failed.
    void loadAssets(const std::vector<AssetFile>& files, std::function<void()> done);

    // A name leads to the path that it was last asked for with. What stands before
    // "trunk/" in a path doesn't count: archives name their pictures by the folder
    // that they were packed from.
    Ref<Pixels> getAssetFromCache(const std::string& path) const;
    Ref<Pixels> getAssetFromCacheByName(const std::string& name) const;
    void addImageToCache(const std::string& path, Ref<Pixels> image);
    void removeFromCache(const std::string& path);
    bool isKnown(const std::string& name) const { return _assetFilePathMap.contains(name); }

private:
    struct Request {
        size_t missing;
        std::function<void()> done;
    };
    struct Download {
        AssetFile file;
        std::vector<std::shared_ptr<Request>> requests;
        enum { QUEUED, ACTIVE, ARRIVED } state = QUEUED;
        AssetFile::Hold hold = {};  // an archive's
    };

    void fetch(const AssetFile& file, const std::shared_ptr<Request>& request);
    bool hasTime();
    bool startDownload(std::shared_ptr<Download> download);
    void onBytes(const std::shared_ptr<Download>& download, const std::string& bytes);
    void onDownloadDone(const std::shared_ptr<Download>& download, const std::string& error = {});
    void finish(const std::shared_ptr<Download>& download);
    void checkDownloadQueue();
    size_t activeDownloads() const;
    AssetFile::Hold holdOthers();

    Read _read;
    std::vector<std::shared_ptr<Download>> _downloads;  // in the order they were asked for
    std::map<std::string, Ref<Pixels>> _cache;
    std::map<std::string, std::string> _assetFilePathMap;
    int _exclusiveAssetLoadRefCount = 0;
    bool _isChecking = false;
    bool _reads = false;     // in this frame
    double _readsSince = 0;  // on the clock
};
