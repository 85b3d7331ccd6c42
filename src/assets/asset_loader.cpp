/*
 * Turns lists of files into cached pictures. loadAssets makes one request that counts the files
 * still missing, and fetch joins each of them to a download on the list or adds a new one. A
 * download is QUEUED until it starts, ACTIVE while its bytes are read and ARRIVED while they are
 * decoded; finish then takes it off the list and counts down its requests. What waits is started
 * by checkDownloadQueue, within the limits of slots, of time in the frame and of the archives'
 * hold.
 */
#include "assets/asset_loader.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "platform/loop.h"

#include <algorithm>
#include <set>

namespace {

// Cuts everything up to and including the first "trunk/": "a/trunk/b/c.png" and "x/trunk/b/c.png"
// share the key "b/c.png". A path without it is its own key.
std::string cacheKey(const std::string& path) {
    static const std::string root = "trunk/";
    const size_t start = path.find(root);
    if (start == std::string::npos) return path;
    const std::string inside = path.substr(start + root.size());
    return inside.substr(0, inside.find(root));
}

}  // namespace

void AssetLoader::readAtOnce(const std::string& path, Files::Done done) {
    Files::exists(path) ? done(Files::readNow(path)) : Files::read(path, std::move(done));
}

void AssetLoader::loadAssets(const std::vector<AssetFile>& files, std::function<void()> done) {
    std::vector<AssetFile> wanted;
    std::set<std::string> paths;
    for (const AssetFile& file : files) {
        // Noted even for a file that is skipped below, so that a second name for the same path
        // finds the picture too.
        _assetFilePathMap[file.name] = file.assetPath;
        if (file.assetPath.empty() || !paths.insert(file.assetPath).second) continue;
        // The cache holds pictures, so an archive is wanted whatever lies there.
        if (file.unpack || !getAssetFromCache(file.assetPath)) wanted.push_back(file);
    }
    if (wanted.empty()) return done();
    // The count is complete before the first fetch. A file may end inside fetch, and a count that
    // grew along the way could reach zero too early.
    const auto request = std::make_shared<Request>(Request{wanted.size(), std::move(done)});
    for (const AssetFile& file : wanted) fetch(file, request);
}

void AssetLoader::fetch(const AssetFile& file, const std::shared_ptr<Request>& request) {
    // Whoever joins a download gets what its first asker started: the unpack function of a later
    // file with the same path isn't used.
    for (const auto& download : _downloads) {
        if (download->file.assetPath == file.assetPath) return download->requests.push_back(request);
    }
    _downloads.push_back(std::make_shared<Download>(Download{file, {request}}));
    if (activeDownloads() < MAX_ACTIVE_DOWNLOAD && hasTime()) startDownload(_downloads.back());
}

// Files of the game are read on the spot, and a screen may ask for a hundred: some of them wait for the next
// frames.
bool AssetLoader::hasTime() {
    constexpr double LONGEST_WORK = 12;  // milliseconds of a frame
    // The first call of a round notes the time and posts a task that ends the round and goes on
    // with the queue. Until then the answer depends on the time since: after 5 milliseconds
    // another file may start, after 12 it has to wait.
    if (!std::exchange(_reads, true)) {
        _readsSince = Clock::now();
        Loop::post(whileAlive(this, [this] {
            _reads = false;
            checkDownloadQueue();
        }));
    }
    return Clock::now() - _readsSince < LONGEST_WORK;
}

// The pointer is taken by value because finish erases it from _downloads; a reference to the
// element there would not survive that.
bool AssetLoader::startDownload(std::shared_ptr<Download> download) {
    const AssetFile& file = download->file;
    // False leaves the download QUEUED and also ends the loop in checkDownloadQueue.
    if (_exclusiveAssetLoadRefCount > 0 && !file.unpack) return false;
    const bool isThere = !file.unpack && getAssetFromCache(file.assetPath);  // an archive brought it
    // Addresses of pictures are put together from what a server knows of a player.
    const bool isHopeless = file.assetPath.find("undefined") != std::string::npos;
    // Nothing is read in either case, but the download has to end all the same, or its requests
    // would never reach zero.
    if (isThere || isHopeless) {
        finish(download);
        return true;
    }
    // Set before the read, which may call back at once and move the state on to ARRIVED.
    download->state = Download::ACTIVE;
    if (file.unpack) download->hold = holdOthers();
    _read(file.assetPath, whileAlive(this, [this, download](const Files::Result& result) {
              if (!result.ok()) return onDownloadDone(download, result.error);
              onBytes(download, result.bytes);
          }));
    return true;
}

void AssetLoader::onBytes(const std::shared_ptr<Download>& download, const std::string& bytes) {
    // From here on the download no longer takes one of the slots, so others can be read while this
    // one is decoded.
    download->state = Download::ARRIVED;
    const AssetFile& file = download->file;
    if (file.unpack) {
        // Whatever copy of the hold unpack keeps makes ordinary files wait even after this
        // download has gone.
        file.unpack(bytes, download->hold);
        return onDownloadDone(download);
    }
    const Pixels::Decoded keep =
        whileAlive(this, [this, download](Ref<Pixels> image, const std::string& error) {
            const std::string& path = download->file.assetPath;
            if (!image) return onDownloadDone(download, path + ": " + error);
            // In the cache first, so that the functions called by onDownloadDone find the picture.
            addImageToCache(path, image);
            onDownloadDone(download);
        });
    // Nobody knows what comes from the web; the game's own pictures are unpacked when they are seen.
    if (Files::isAddress(file.assetPath)) {
        Pixels::decodeLater(bytes, 1, keep);
    } else {
        Loop::post([bytes, keep] {
            std::string error;
            const Ref<Pixels> image = Pixels::decode(bytes, Pixels::GAME_DENSITY, &error);
            keep(image, error);
        });
    }
    checkDownloadQueue();
}

void AssetLoader::onDownloadDone(const std::shared_ptr<Download>& download, const std::string& error) {
    if (!error.empty()) Log::warn("pictures", error);
    finish(download);
    checkDownloadQueue();
}

void AssetLoader::finish(const std::shared_ptr<Download>& download) {
    // Off the list before anyone is told: who asks for the same path again from there gets a new
    // download instead of joining one that has ended.
    std::erase(_downloads, download);
    // Whoever joined last is told first. They may ask for more files at once.
    for (size_t i = download->requests.size(); i-- > 0;) {
        const auto request = download->requests[i];
        // Failed files count down as well. A request for three files goes from 3 to 2 to 1, and
        // its function runs when the last one makes it 0.
        if (--request->missing == 0) guarded("what waits for pictures", request->done);
    }
}

void AssetLoader::checkDownloadQueue() {
    if (std::exchange(_isChecking, true)) return;  // a file that is there at once ends inside its start
    const auto startNext = [this] {
        const auto next = std::find_if(_downloads.begin(), _downloads.end(), [](const auto& download) {
            return download->state == Download::QUEUED;
        });
        return next != _downloads.end() && hasTime() && startDownload(*next);
    };
    // The active ones are counted anew each time, since a file that arrives inside its start
    // leaves its slot free at once.
    while (activeDownloads() < MAX_ACTIVE_DOWNLOAD && startNext()) {
    }
    _isChecking = false;
}

size_t AssetLoader::activeDownloads() const {
    return std::count_if(_downloads.begin(), _downloads.end(),
                         [](const auto& download) { return download->state == Download::ACTIVE; });
}

AssetFile::Hold AssetLoader::holdOthers() {
    ++_exclusiveAssetLoadRefCount;
    // The pointer owns nothing; it is there for its deleter, which runs when the last copy goes.
    // With two archives the count is 2, and ordinary files go on when both holds are back.
    return AssetFile::Hold(this, whileAlive(this, [this](void*) {
                               --_exclusiveAssetLoadRefCount;
                               guarded("what waits for an archive", [this] { checkDownloadQueue(); });
                           }));
}

Ref<Pixels> AssetLoader::getAssetFromCache(const std::string& path) const {
    auto found = _cache.find(cacheKey(path));
    return found == _cache.end() ? nullptr : found->second;
}

Ref<Pixels> AssetLoader::getAssetFromCacheByName(const std::string& name) const {
    auto found = _assetFilePathMap.find(name);
    return found == _assetFilePathMap.end() ? nullptr : getAssetFromCache(found->second);
}

void AssetLoader::addImageToCache(const std::string& path, Ref<Pixels> image) {
    _cache[cacheKey(path)] = std::move(image);
}

void AssetLoader::removeFromCache(const std::string& path) {
    _cache.erase(cacheKey(path));
}
