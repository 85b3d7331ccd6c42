/*
 * Packs a tiny game, deletes its loose files and then loads the screen and its pictures again from
 * the packed result. The loading follows the order of the game: the compressed XML first, then the
 * headers of the big files, the screen's own data and at last the pictures it names.
 */
#include "pack/packer.h"

#include "assets/asset_manager.h"
#include "assets/decompressed_xml_cache.h"
#include "assets/gomble_big_file_registry.h"
#include "assets/packaged_folder.h"
#include "assets/pictures.h"
#include "player/data_loader.h"

#include <gtest/gtest.h>

namespace {

// The pictures sit at different depths, in a node, a subasset and a row of a list, so the packer
// must search the whole tree. The last one has no file, which must not stop the run.
constexpr const char* SCREEN = R"(<screen>
    <BIGFILE><name>shop</name><assetPath>assets/packed/shop</assetPath></BIGFILE>
    <Image><name>wall</name><assetPath>assets/packer/wall</assetPath></Image>
    <Button><name>buy</name><assetPath>assets/packer/buy</assetPath>
        <subasset><name>coin</name><assetPath>assets/packer/coin</assetPath></subasset></Button>
    <List><Row><name>hat</name><assetPath>assets/packer/hat</assetPath></Row></List>
    <Image><name>missing</name><assetPath>assets/packer/missing</assetPath></Image></screen>)";

TEST(Packer, MakesAGameThatNeedsNoLooseFiles) {
    PackagedFolder folder;
    folder.write("data/menu_screen/shop.xml", SCREEN);
    const std::vector<std::string> names = {"wall", "buy", "coin", "hat"};
    for (const std::string& name : names) folder.write("assets/packer/" + name + ".png", picture(8, 8));
    Packer().run();
    // From here on nothing can be found loose, so whatever loads has come out of the package.
    std::filesystem::remove_all(folder.place("assets/packer"));
    std::filesystem::remove_all(folder.place("data"));

    auto& cache = DecompressedXMLCache::getInstance();
    auto& registry = Gomble_BigFileRegistry::getInstance();
    auto& assets = AssetManager::getInstance();
    cache.loadCompressedXML("Gomble.dat");
    Loop::turn();
    bool known = false;
    registry.loadAndRegisterHeaders([&] { known = true; });
    // Checked without turning the loop: the callback must have run before loadAndRegisterHeaders()
    // returns.
    EXPECT_TRUE(known) << "all of the list is in the bundle";
    const auto screen = make<DataLoader>("data/menu_screen/shop.xml");
    screen->startLoading();
    ASSERT_TRUE(screen->isLoaded());

    registry.loadBigFiles(screen->xmlData().children("BIGFILE"));
    std::vector<AssetFile> files;
    for (const std::string& name : names)
        files.emplace_back("assets/packer/" + name + ".png", "packer_" + name);
    bool done = false;
    assets.loadAssetFiles(files, [&] { done = true; });
    ASSERT_TRUE(turnUntil([&] { return done; }));
    for (const std::string& name : names) EXPECT_TRUE(assets.isPresent("packer_" + name)) << name;

    // Both are shared by the whole process and would otherwise carry this game into later tests.
    registry.cleanUp();
    cache.cleanUp();
}

}  // namespace
