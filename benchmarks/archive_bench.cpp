/*
 * Times the way from an archive on disk to a drawn screen against bare PNG decoding of the same
 * pictures. ArchivedScreen packs up to 60 of the game's pictures into one big file in a temporary
 * folder and makes that the data folder for as long as it lives. A timed round is load() followed
 * by showOn(). The other side, show(), decodes the same bytes from memory on Workers::count()
 * threads and makes textures of them. Both end with window.finish(), so the drawing itself is part
 * of the time.
 */
#include "assets/asset_manager.h"
#include "assets/big_file.h"
#include "assets/gomble_big_file_registry.h"
#include "hidden_window.h"
#include "measure.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "platform/sdl_canvas.h"
#include "platform/unpacker.h"
#include "platform/workers.h"

#include <SDL_image.h>
#include <atomic>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <thread>

namespace {

constexpr size_t PICTURES = 60;

// A screen whose pictures come in one archive, as the game loads it.
class ArchivedScreen {
public:
    ArchivedScreen() {
        std::filesystem::create_directories(_folder);
        std::vector<std::string> paths;
        for (const auto& file :
             std::filesystem::recursive_directory_iterator(Files::dataFolder() + "/assets/levels")) {
            const std::string name = file.path().stem();  // no screen shows several times of day
            const bool isOtherTime =
                name.starts_with("background") && (name.ends_with("_2") || name.ends_with("_3"));
            if (file.path().extension() == ".png" && !isOtherTime) paths.push_back(file.path());
        }
        // A folder's files come in no fixed order. Sorting them first makes every run take the
        // same 60.
        std::sort(paths.begin(), paths.end());
        // Cuts the list but doesn't lengthen it: with fewer pictures isLoaded() is false later,
        // and the measure gives NaN.
        paths.resize(std::min(paths.size(), PICTURES));
        for (const std::string& path : paths) {
            std::ifstream file(path, std::ios::binary);
            pictures.emplace_back(std::istreambuf_iterator<char>(file), std::istreambuf_iterator<char>());
            // Names count from 0, as the size is read before the file is added: the first picture
            // gets "bench/0.png" and "bench0". Descriptors, pictures and files thus share one
            // index.
            const std::string name = std::to_string(_files.size());
            _header.fileDescriptors.push_back({"trunk/bench/", name, "png"});
            _files.emplace_back("bench/" + name + ".png", "bench" + name);
        }
        std::ofstream(_folder + "/bench.big", std::ios::binary) << BigFile::serialize(_header, pictures);
        // Comes last, as the pictures above are read from the real data folder.
        Files::setDataFolder(_folder);
    }
    ~ArchivedScreen() {
        Files::setDataFolder(_dataFolder);
        std::filesystem::remove_all(_folder);
    }

    void load() {
        auto& registry = Gomble_BigFileRegistry::getInstance();
        auto& assets = AssetManager::getInstance();
        // load() runs once per round, so what the round before left in the registry and under
        // these paths is replaced first.
        registry.cleanUp();
        for (const AssetFile& file : _files) assets.addImageToCache(file.assetPath, nullptr);

        registry.registerBigFileHeader("bench", _header.createXML());
        registry.loadBigFiles(_screen.children());
        bool done = false;
        // The callback writes to a local variable, so load() must not return before it has run.
        // The loop below sees to that.
        assets.loadAssetFiles(_files, [&] { done = true; });
        while (!done) {  // the game draws meanwhile
            Loop::turn();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }
    // Its first frame.
    void showOn(const HiddenWindow& window) const {
        // The canvas is given this list before it draws, and the unpacker gets it afterwards, so
        // the drawing has to stand between the two.
        std::vector<SdlCanvas::Packed> packed;
        SdlCanvas canvas(window.renderer, {}, {0, 0, 1024, 768});
        canvas.leaveOutPacked(packed);
        for (const AssetFile& file : _files)
            canvas.drawObject(*AssetManager::getInstance().ImportAsset(file.name));
        Unpacker::unpackNow(window.renderer, packed);
        window.finish();
    }
    bool isLoaded() const {
        return _files.size() == PICTURES &&
               std::all_of(_files.begin(), _files.end(), [](const AssetFile& file) {
                   return AssetManager::getInstance().isPresent(file.name);
               });
    }

    std::vector<std::string> pictures;

private:
    // Member initialisers run before the constructor's body, so this still holds the real folder,
    // which the destructor sets again.
    std::string _dataFolder = Files::dataFolder();
    std::string _folder = std::filesystem::temp_directory_path() / "gomble-archive-bench";
    BigFile_Header _header;
    std::vector<AssetFile> _files;
    Xml _screen =
        Xml::parse("<screen><BIGFILE><name>bench</name><assetPath>bench</assetPath></BIGFILE></screen>");
};

// What any program has to do that wants to show them.
void show(const std::vector<std::string>& pictures, const HiddenWindow& window, unsigned threads) {
    // A slot for each picture: the threads write to different elements and need no lock.
    std::vector<SDL_Surface*> surfaces(pictures.size());
    {
        // next++ hands every index to just one thread, and a thread ends when it draws one past
        // the last. The threads are joined where this block closes, so all surfaces are there
        // before the loop below uses them.
        std::atomic<size_t> next = 0;
        std::vector<std::jthread> decoders;
        for (unsigned i = 0; i < threads; ++i) {
            decoders.emplace_back([&] {
                for (size_t picture = next++; picture < pictures.size(); picture = next++) {
                    const std::string& bytes = pictures[picture];
                    surfaces[picture] = IMG_LoadPNG_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())));
                }
            });
        }
    }
    // Textures are made here and not by the decoders, as SDL's renderer belongs to one thread.
    for (SDL_Surface* surface : surfaces) {
        SDL_DestroyTexture(SDL_CreateTextureFromSurface(window.renderer, surface));
        SDL_FreeSurface(surface);
    }
    window.finish();
}

}  // namespace

double screenAgainstBareDecoding() {
    // Blocks of 128 KiB and more are mapped on their own and go back to the system when freed.
    // Setting the threshold by hand also stops glibc from raising it as such blocks are freed.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);  // memory is fresh each time, as it is for a screen's first visit
    const HiddenWindow window(1024, 768);
    ArchivedScreen screen;
    const auto ours = [&] {
        screen.load();
        screen.showOn(window);
    };
    const double ratio = timeRatio(ours, [&] { show(screen.pictures, window, Workers::count()); });
    return screen.isLoaded() ? ratio : NAN;
}
