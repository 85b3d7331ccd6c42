/*
 * Tests packed archives on two levels. BigFile turns a header and a list of file contents into
 * bytes and back, and has to stop at the first damage. Gomble_BigFileRegistry reads the headers
 * named in HEADERS.XML, loads the archives a screen lists, and leaves their pictures where
 * AssetManager finds them. The registry tests write real archives into a packaged folder and then
 * ask for single pictures as a screen would.
 */
#include "assets/big_file.h"

#include "assets/asset_manager.h"
#include "assets/gomble_big_file_registry.h"
#include "assets/packaged_folder.h"
#include "assets/pictures.h"

#include <gtest/gtest.h>

namespace {

BigFile_Header headerOf(const std::vector<std::pair<std::string, std::string>>& files) {
    BigFile_Header header;
    for (const auto& [name, extension] : files) {
        header.fileDescriptors.push_back({"trunk/assets/hud/", name, extension});
    }
    return header;
}

TEST(BigFile, HoldsPicturesAsTheyAreAndCompressesTheRest) {
    // Packing fills in the sizes that unpacking needs, so the same header has to go through
    // serialize before it is written out or used to unpack.
    BigFile_Header header = headerOf({{"back", "png"}, {"map", "xml"}, {"OLD", "GIF"}});
    const std::vector<std::string> files = {"12345", std::string(1000, 'x'), ""};
    const std::string archive = BigFile::serialize(header, files);
    // Four bytes come first, then each file: two bytes for the length of its tag, 10 or octal 12,
    // the tag and the content. That makes 4 + 2 + 10 + 5 = 21, and the length has to be given
    // because the text contains zeros.
    EXPECT_EQ(archive.substr(0, 21), std::string("\0\0\0\1\0\12IMAGE_FILE12345", 21));
    // The thousand equal letters have to shrink for the archive to stay this small.
    EXPECT_LT(archive.size(), 100u);

    BigFile_Header read;
    // The header goes through text, as it would through its file, so a field lost in the XML would
    // show when unpacking.
    read.parseXML(Xml::parse(header.createXML().toText()));
    std::vector<std::string> found;
    BigFile::unpack(archive, read, [&](const FileDescriptor& descriptor, std::string bytes) {
        // The count of files found so far is the index of the current one, because it is added
        // only afterwards.
        EXPECT_EQ(descriptor.path(), header.fileDescriptors[found.size()].path());
        found.push_back(std::move(bytes));
    });
    EXPECT_EQ(found, files);
}

TEST(BigFile, StopsAtDamageAndSaysWhatItIs) {
    BigFile_Header header = headerOf({{"hud_back", "png"}, {"hud_next", "png"}});
    const std::string good = BigFile::serialize(header, {"12345", "67890"});
    // Gives the number of files handed over before the fault together with its message, so that a
    // test sees both where and why unpacking stopped.
    const auto firstFault = [&](const std::string& archive) -> std::string {
        int found = 0;
        try {
            BigFile::unpack(archive, header, [&](const FileDescriptor&, std::string) { ++found; });
        } catch (const std::exception& fault) {
            return std::to_string(found) + " " + fault.what();
        }
        return "none";
    };
    std::string otherTag = good;
    // Past the first 4 bytes, the first file takes 2 + 10 + 5 = 17 and the length of the next tag
    // 2, so this hits the first letter of the second tag.
    otherTag[4 + 17 + 2] = 'X';
    EXPECT_EQ(firstFault(otherTag), "1 Sentinels do not match for bigfilepacked filehud_next.png");
    EXPECT_EQ(firstFault(good.substr(0, good.size() - 1)), "1 it ends too early");
    EXPECT_EQ(firstFault(""), "0 it ends too early");
    // A negative size is reported like an archive that is too short, before any file is handed
    // over.
    header.fileDescriptors[0].packedSize = -1;
    EXPECT_EQ(firstFault(good), "0 it ends too early");
}

struct RegistryTest : testing::Test {
    // The registry outlives the test, so it has to forget its headers and archives before the next
    // one; this runs while the folder still exists.
    ~RegistryTest() override { registry.cleanUp(); }

    void writeArchive(const std::string& name, const std::vector<std::string>& pictures) {
        BigFile_Header header;
        std::vector<std::string> files;
        for (const std::string& file : pictures) {
            header.fileDescriptors.push_back({"trunk/assets/" + name + "/", file, "png"});
            files.push_back(picture(8, 8));
        }
        // The archive must be packed before the header is written, since packing sets the sizes in
        // it.
        folder.write("assets/" + name + ".big", BigFile::serialize(header, files));
        folder.write(name + "_bigheader.xml", header.createXML().toText());
    }
    int loadHeaders() {
        // Counts the calls instead of setting a flag, so that being told twice would show as well.
        int calls = 0;
        registry.loadAndRegisterHeaders([&] { ++calls; });
        for (int turn = 0; turn < 3; ++turn) Loop::turn();
        return calls;
    }
    static std::vector<Xml> archives(const std::vector<std::string>& names) {
        Xml screen = Xml::create("screen");
        for (const std::string& name : names) {
            Xml archive = screen.append("BIGFILE");
            archive.append("name", name);
            // The path is given without its .big ending.
            archive.append("assetPath", "assets/" + name);
        }
        return screen.children();
    }
    // Which of the pictures come when a screen asks for them.
    std::string load(const std::string& folderName, const std::vector<std::string>& names) {
        std::vector<AssetFile> files;
        for (const std::string& name : names) {
            files.emplace_back("assets/" + folderName + "/" + name + ".png", folderName + name);
        }
        bool done = false;
        assets.loadAssetFiles(files, [&] { done = true; });
        EXPECT_TRUE(turnUntil([&] { return done; }));
        std::string found;
        // A file that can't be loaded ends its transfer too, so after the wait only isPresent
        // tells which pictures came.
        for (const std::string& name : names) found += assets.isPresent(folderName + name) ? name + " " : "";
        return found;
    }

    PackagedFolder folder;
    AssetManager& assets = AssetManager::getInstance();
    Gomble_BigFileRegistry& registry = Gomble_BigFileRegistry::getInstance();
};

TEST_F(RegistryTest, AScreensPicturesComeFromItsArchive) {
    writeArchive("shop", {"buy", "sell"});
    // One header is missing and one is listed twice, yet the callback has to come exactly once.
    folder.write("HEADERS.XML",
                 R"(<Headers><Header file="shop_bigheader.xml"/><Header file="gone_bigheader.xml"/>
                                    <Header file="shop_bigheader.xml"/></Headers>)");
    EXPECT_EQ(loadHeaders(), 1);
    registry.loadBigFiles(archives({"shop"}));
    registry.loadBigFiles(archives({"shop"}));  // a second screen that shares it
    // No archive and no loose file has steal, so it is left out without holding up the others.
    EXPECT_EQ(load("shop", {"buy", "sell", "steal"}), "buy sell ");
    // The header of gone could not be read, so its archive is unknown and is refused at once.
    EXPECT_THROW(registry.loadBigFiles(archives({"gone"})), std::runtime_error);
}

TEST_F(RegistryTest, ADamagedArchiveGivesWhatItCanAndHoldsNobodyUp) {
    writeArchive("cut", {"1", "2", "3"});
    folder.write("HEADERS.XML", R"(<Headers><Header file="cut_bigheader.xml"/></Headers>)");
    std::string archive = Files::readNow("assets/cut.big").bytes;
    // The search goes backwards: the inner one finds the third tag, the outer one starts just
    // before it and finds the second.
    archive[archive.rfind("IMAGE_FILE", archive.rfind("IMAGE_FILE") - 1)] = 'X';  // the second tag
    folder.write("assets/cut.big", archive);
    EXPECT_EQ(loadHeaders(), 1);
    registry.loadBigFiles(archives({"cut"}));
    folder.write("assets/cut/3.png", picture(8, 8));  // lies there loose as well
    // Unpacking stops at the second picture, so only 1 comes from the archive. The third is then
    // read from its own file, while 2 is nowhere else.
    EXPECT_EQ(load("cut", {"1", "2", "3"}), "1 3 ");
}

TEST_F(RegistryTest, TheStartGoesOnWithoutArchives) {
    // There is no HEADERS.XML at all here; the list written next is present but empty. Both must
    // call back once.
    EXPECT_EQ(loadHeaders(), 1);
    folder.write("HEADERS.XML", "<Headers/>");
    EXPECT_EQ(loadHeaders(), 1);
}

}  // namespace
