/*
 * Loads the list of archives, then one header for each, and later the archives themselves, whose
 * pictures go decoded into the asset manager's cache. Headers are held by name, and each archive
 * refers to its header, so loadAndRegisterHeaders() has to call back before loadBigFiles() is
 * used. An archive's state decides whether it is asked for again.
 */
#include "assets/gomble_big_file_registry.h"

#include "assets/asset_manager.h"
#include "assets/big_file.h"
#include "engine/orvo_event_listener.h"
#include "platform/log.h"

#include <algorithm>
#include <stdexcept>

Gomble_BigFileRegistry& Gomble_BigFileRegistry::getInstance() {
    static auto& instance = *new Gomble_BigFileRegistry;
    return instance;
}

void Gomble_BigFileRegistry::loadAndRegisterHeaders(std::function<void()> done) {
    _done = std::move(done);
    const auto list = make<GenericXMLLoader>("HEADERS.XML");
    // COMPLETE and ERROR share one handler, so a list or header that can't be read still leads on
    // to the callback.
    for (const char* type : {Event::COMPLETE, Event::ERROR}) {
        OrvoEventListener::addEventListener(list.get(), type, on<&Gomble_BigFileRegistry::onList>(this));
    }
    list->startLoading();
}

void Gomble_BigFileRegistry::onList(Event& event) {
    _loading.clear();
    // After an ERROR the document of this new loader is still empty, so no header is found and the
    // callback runs at once.
    for (const Xml& header : as<GenericXMLLoader>(event.target)->xmlData().children("Header")) {
        const auto loader = make<GenericXMLLoader>(header.attribute("file"));
        for (const char* type : {Event::COMPLETE, Event::ERROR}) {
            OrvoEventListener::addEventListener(loader.get(), type,
                                                on<&Gomble_BigFileRegistry::onHeader>(this));
        }
        // All loaders are in the list before the first one starts. With two bundled headers, the
        // first reports while the second is still listed, so _done runs once, after the second.
        _loading.push_back(loader);
    }
    if (_loading.empty()) return _done();
    // Those of the bundle leave the list while they are started.
    for (const auto& loader : std::vector(_loading)) loader->startLoading();
}

void Gomble_BigFileRegistry::onHeader(Event& event) {
    const Ref<GenericXMLLoader> loader = as<GenericXMLLoader>(event.target);
    const std::string file = loader->xmlName();
    // The name is what stands before the suffix; where the suffix is missing, find gives npos and
    // the whole file name is used.
    const std::string name = file.substr(0, file.find(BigFile_Header::BIGFILE_HEADER_NAME_APPEND));
    // A header that failed is not registered, but it still leaves the list below, so that the
    // callback isn't held up.
    if (loader->isLoaded()) registerBigFileHeader(name, loader->xmlData());
    std::erase(_loading, loader);
    if (_loading.empty()) _done();
}

void Gomble_BigFileRegistry::registerBigFileHeader(const std::string& name, const Xml& header) {
    // A known header is left as it is, since archives may refer to it. std::map keeps such
    // references valid while other headers are added.
    if (!_headers.contains(name)) _headers[name].parseXML(header);
}

void Gomble_BigFileRegistry::loadBigFiles(const std::vector<Xml>& elements) {
    for (const Xml& element : elements) {
        if (!element.child("assetPath")) continue;
        const std::string name = element.text("name");
        if (!_headers.contains(name)) throw std::runtime_error("Failed to match bigfile header for " + name);
        const std::string path = element.text("assetPath") + element.text("ext", ".big");
        // try_emplace returns the entry that is there already, with its state, so an archive
        // listed by several screens isn't loaded anew for each.
        load(name, _archives.try_emplace(name, Archive{path, _headers.at(name)}).first->second);
    }
}

void Gomble_BigFileRegistry::load(const std::string& name, Archive& archive) {
    // Only a waiting archive is started. One whose header describes no files is never asked for.
    if (archive.state != Archive::WAITING || archive.header.fileDescriptors.empty()) return;
    archive.state = Archive::LOADING;
    AssetFile file(archive.assetPath, name);
    file.unpack = [this, &archive](const std::string& bytes, const AssetFile::Hold&) {
        unpack(archive, bytes);
    };
    AssetManager::getInstance().loadAssetFiles({file}, [&archive] {
        // One that didn't come is tried again by the next screen that lists it.
        if (archive.state == Archive::LOADING) archive.state = Archive::WAITING;
    });
}

void Gomble_BigFileRegistry::unpack(Archive& archive, const std::string& bytes) {
    // Set before the work begins: the callback in load() puts only a LOADING archive back to
    // WAITING, so a damaged one isn't loaded over and over.
    archive.state = Archive::UNPACKED;
    std::vector<std::pair<std::string, std::string>> pictures;  // path and bytes
    // After damage the pictures that are left are loaded one by one.
    guarded(archive.assetPath, [&] {
        BigFile::unpack(bytes, archive.header, [&](const FileDescriptor& descriptor, std::string picture) {
            if (descriptor.fileExt != "png" && descriptor.fileExt != "jpg") return;
            pictures.emplace_back(descriptor.path(), std::move(picture));
        });
    });
    // A picture that can't be decoded is only logged, and the rest still reach the cache.
    for (auto& [path, picture] : pictures) {
        std::string error;
        const Ref<Pixels> image = Pixels::decode(picture, Pixels::GAME_DENSITY, &error);
        if (image)
            AssetManager::getInstance().addImageToCache(path, image);
        else
            Log::warn("pictures", path + ": " + error);
    }
}

void Gomble_BigFileRegistry::cleanUp() {
    // Archives hold references into _headers, so none may outlast the headers.
    _archives.clear();
    _headers.clear();
}
