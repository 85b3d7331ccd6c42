/*
 * Finds pictures by name and tells those who asked when their files have ended. The AssetLoader
 * fetches files and keeps the loaded pictures; added here are the embedded pictures, the
 * placeholder, the frames cut from sheets and the queue of bundles under way. ImportAsset starts
 * no load, so a picture has to be loaded before it is asked for, or something else shows. The
 * frames of a sheet can be found only after a deferred process has run cutSheet.
 */
#include "assets/asset_manager.h"

#include "assets/asset_loader.h"
#include "assets/sprite_sheet.h"
#include "engine/deferred_process.h"
#include "platform/log.h"

#include <algorithm>

namespace {

// What must show before, or without, anything that is loaded. Two popups share one
// closing cross.
std::string embeddedPath(const std::string& name) {
    const bool isCross = name == "ui_pre_facebook_button_close";
    return "assets/embedded/" + (isCross ? "ui_server_button_close" : name) + ".png";
}

constexpr Point CLIP_FRAME = {665, 385};

// Level objects that have no picture: they are drawn from their shape.
bool drawsItself(const std::string& name) {
    static const std::set<std::string> names = {
        "plank",         "teleport_death",         "air_tunnel",    "stretcher",
        "goo",           "wall_horizontal",        "wall_vertical", "magnetzone",
        "projectedball", "cannon_rotator_trigger", "$fx$"};
    return names.contains(name);
}

}  // namespace

// One load of a bundler that is under way. The plain pointer is compared freely, but it may be
// called through only while life still gives the object.
struct AssetManager::Bundle {
    AssetBundler* bundler;
    Weak<Object> life;  // the bundler's
    std::vector<Done> functions = {};
};

// Everything that cutSheet needs, made an Object so that it can travel as a Value in the arguments
// of a deferred process.
struct AssetManager::SheetRequest : Object {
    SheetRequest(AssetFile file, Point frame, FrameNames names, Done finished)
        : sheet(std::move(file)), frameSize(frame), frameNames(std::move(names)), done(std::move(finished)) {}

    AssetFile sheet;
    Point frameSize;
    FrameNames frameNames;
    Done done;
};

AssetManager::AssetManager() : _assetLoader(make<AssetLoader>()) {}

AssetManager& AssetManager::getInstance() {
    // Made with new and never deleted, so it is still there while other statics are destroyed at
    // the end of the program.
    static auto& instance = *new AssetManager;
    return instance;
}

void AssetManager::loadAssetFiles(const std::vector<AssetFile>& files, const std::string& event) {
    loadAssetFiles(files, [this, event] {
        if (!event.empty()) dispatchEvent(event);
    });
}

void AssetManager::loadAssetFiles(const std::vector<AssetFile>& files, Done done) {
    _assetLoader->loadAssets(files, std::move(done));
}

Ref<Bitmap> AssetManager::ImportAsset(const std::string& name) {
    Ref<Pixels> image = getAssetFileByAssetName(name);
    if (!image) image = embedded(name);
    if (!image && !drawsItself(name)) image = placeholder(name);
    return make<Bitmap>(image);
}

bool AssetManager::isBuiltIn(const std::string& name) const {
    return drawsItself(name) || Files::exists(embeddedPath(name));
}

Ref<Pixels> AssetManager::embedded(const std::string& name) {
    const std::string path = embeddedPath(name);
    // Looked up before the file is: the cross that placeholder draws is kept under a path that may
    // have no file. A picture that couldn't be decoded is kept as null, so it is read and reported
    // once.
    if (_embedded.contains(path)) return _embedded.at(path);
    if (name.empty() || !Files::exists(path)) return nullptr;
    std::string error;
    const Ref<Pixels> image = Pixels::decode(Files::readNow(path).bytes, Pixels::GAME_DENSITY, &error);
    if (!image) Log::error("pictures", path + ": " + error);
    return _embedded[path] = image;
}

Ref<Pixels> AssetManager::placeholder(const std::string& name) {
    // A file that is missing was told of when it was loaded.
    if (!_assetLoader->isKnown(name) && _missing.insert(name).second) {
        Log::warn("pictures", "no file gives \"" + name + "\"");
    }
    if (Ref<Pixels> image = embedded("NoImage")) return image;
    // Without a usable NoImage file a crossed box of 64 by 64 is drawn. It is kept under the path
    // of that file, so the next call gets it from embedded.
    const auto cross = make<Sprite>();
    Graphics& graphics = cross->graphics();
    graphics.lineStyle(4, 0xD9488B);
    graphics.beginFill(0xFFD9EA);
    graphics.drawRect(2, 2, 60, 60);
    graphics.endFill();
    graphics.moveTo(16, 16), graphics.lineTo(48, 48);
    graphics.moveTo(48, 16), graphics.lineTo(16, 48);
    const auto image = make<Pixels>(64, 64);
    image->drawObject(cross.get());
    return _embedded[embeddedPath("NoImage")] = image;
}

Ref<Clip> AssetManager::importClip(const std::string& name) {
    return make<Clip>(embeddedPath(name), CLIP_FRAME);
}

Xml AssetManager::importDocument(const std::string& name) {
    const Files::Result file = Files::readNow("data/popups/" + name + ".xml");
    // Holds the message of a failed read, or takes that of a failed parse, so one log line serves
    // both. The caller gets a document that tests as false.
    std::string error = file.error;
    const Xml document = file.ok() ? Xml::parse(file.bytes, &error) : Xml();
    if (!document) Log::error("data files", name + ": " + error);
    return document;
}

bool AssetManager::isPresent(const std::string& name) const {
    // Only loaded pictures count: an embedded one shows in ImportAsset but doesn't make its name
    // present.
    return bool(getAssetFileByAssetName(name));
}

Ref<Pixels> AssetManager::getAssetFileByAssetName(const std::string& name) const {
    return _assetLoader->getAssetFromCacheByName(name);
}

void AssetManager::addImageToCache(const std::string& path, Ref<Pixels> image) {
    _assetLoader->addImageToCache(path, std::move(image));
}

void AssetManager::loadSingleAnimEngineAssetWithFileName(const std::string& path, const std::string& name,
                                                         Loaded loaded) {
    const AssetFile file(path, name);
    // The picture is looked up by its path, because the name may have been given to another path
    // by the time the load ends. It has to be the path from the AssetFile, which has been through
    // withDataPath.
    loadAssetFiles({file}, [this, path = file.assetPath, loaded = std::move(loaded)] {
        loaded(_assetLoader->getAssetFromCache(path));
    });
}

void AssetManager::loadSpriteSheetFile(const AssetFile& sheet, double frameWidth, double frameHeight,
                                       FrameNames frameNames, Done done) {
    const auto request =
        make<SheetRequest>(sheet, Point{frameWidth, frameHeight}, std::move(frameNames), std::move(done));
    // Also for a sheet that is there: who asks goes on preparing until this returns.
    const auto cutLater = [this, request] {
        DeferredProcessManager::getInstance().addDeferredProcess(
            {on<&AssetManager::cutSheet>(this), {Value(request)}, "cutting " + request->sheet.assetPath});
    };
    // A sheet that has been cut is no longer in the loader's cache, so asking the loader would
    // fetch it again.
    if (_sheets.contains(sheet.assetPath)) return cutLater();
    loadAssetFiles({sheet}, cutLater);
}

// Runs once for each request, also when the sheet failed to load: then no frames are added, and
// done is called all the same.
void AssetManager::cutSheet(const Value::List& arguments) {
    const auto* request = arguments.front().object<SheetRequest>();
    const std::string& path = request->sheet.assetPath;
    // True for the first request after a load. If two requests waited for the same sheet, the
    // second finds nothing here and cuts the picture kept in _sheets, with its own frame size.
    if (Ref<Pixels> image = _assetLoader->getAssetFromCache(path)) {
        // Its name may also be that of an object, which mustn't show the whole sheet.
        _assetLoader->removeFromCache(path);
        _sheets[path] = image;
    }
    if (_sheets.contains(path)) {
        const SpriteSheet frames(_sheets.at(path), request->frameSize);
        for (int row = 0; row < frames.numRows(); ++row) {
            for (int column = 0; column < frames.numColumns(); ++column) {
                // The sheet counts from 0 and the names from 1: the frame in row 0, column 2 is
                // kept under frameNames(1, 3). A name that comes up again gets the later frame.
                _spritesheetData[request->frameNames(row + 1, column + 1)] = frames.frame(row, column);
            }
        }
    }
    request->done();
}

Ref<Pixels> AssetManager::getSpriteSheetData(const std::string& frameName) const {
    auto found = _spritesheetData.find(frameName);
    return found == _spritesheetData.end() ? nullptr : found->second;
}

void AssetManager::loadAssetBundle(AssetBundler& bundler) {
    // The cast goes sideways, from the bundler to the Object that the same instance also is.
    const auto bundle = std::make_shared<Bundle>(Bundle{&bundler, dynamic_cast<Object*>(&bundler)});
    // Queued before BundleFiles is called and before the load, which may end at once: the function
    // below has to find the entry to remove it.
    _assetBundleQueue.push_back(bundle);
    // Whoever waits is told, whatever goes wrong on the way.
    std::vector<AssetFile> files;
    // If the list stays empty, the load below completes before it returns.
    guarded("the files of a bundle", [&] { files = bundler.BundleFiles(); });
    loadAssetFiles(files, [this, bundle] {
        // Removed first, so that the bundler already counts as completed inside
        // onBundleLoadComplete and may be loaded again from there.
        std::erase(_assetBundleQueue, bundle);
        // The strong reference keeps the bundler until its call has returned.
        if (Ref<Object> alive = bundle->life.get())
            guarded("a loaded bundle", [&] { bundle->bundler->onBundleLoadComplete(); });
        // The bundle has left the queue, so waitForBundle can't add to this list while the loop
        // runs over it.
        for (const Done& function : bundle->functions) guarded("what waits for a bundle", function);
    });
}

bool AssetManager::isAssetBundleCompleted(const AssetBundler& bundler) const {
    return std::none_of(_assetBundleQueue.begin(), _assetBundleQueue.end(),
                        [&](const auto& bundle) { return bundle->bundler == &bundler; });
}

void AssetManager::waitForBundle(const AssetBundler& bundler, Done function) {
    for (const auto& bundle : _assetBundleQueue) {
        // When the same bundler is being loaded twice, the function goes to the earlier load.
        if (bundle->bundler == &bundler) return bundle->functions.push_back(std::move(function));
    }
}
