#include "assets/decompressed_xml_cache.h"
#include "platform/files.h"
#include "platform/loop.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

// The game starts from its packed files or from the loose ones: they must say the same.
TEST(PackedGame, HoldsEveryDataFileAsItLiesLoose) {
    auto& cache = DecompressedXMLCache::getInstance();
    cache.loadCompressedXML("Gomble.dat");
    Loop::turn();
    int files = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(Files::dataFolder() + "/data")) {
        if (file.path().extension() != ".xml") continue;
        const std::string path = std::filesystem::relative(file, Files::dataFolder());
        EXPECT_EQ(cache.getXML(path).toText(), Xml::parse(Files::readNow(path).bytes).toText()) << path;
        ++files;
    }
    EXPECT_GT(files, 0);
    cache.cleanUp();
}

}  // namespace
