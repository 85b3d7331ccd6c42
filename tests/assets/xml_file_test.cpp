/*
 * Follows XML files from the disk or from the compressed bundle to the loaders that hand them out.
 * Loose files are answered with a later turn of the loop, those in the bundle within startLoading.
 * A Reader listens to loaders and to the cache and writes each event into a diary, so a test can
 * compare what was heard and in which order. The cache is shared by all tests and is therefore
 * emptied after each.
 */
#include "assets/compression.h"
#include "assets/decompressed_xml_cache.h"
#include "assets/generic_xml_loader.h"
#include "assets/packaged_folder.h"
#include "player/data_loader.h"

#include <gtest/gtest.h>

namespace {

// Writes down what it hears of a file.
class Reader : public Object {
public:
    std::string diary;

    void listen(EventDispatcher& file) {
        for (const char* type : {Event::COMPLETE, Event::ERROR, DecompressedXMLCache::CACHE_READY,
                                 DecompressedXMLCache::CACHE_LOADING_ERROR}) {
            file.addEventListener(type, on<&Reader::hear>(this), false, 0, true);
        }
    }
    void hear(Event& event) { diary += event.type + " "; }
};

struct XmlFileTest : testing::Test {
    ~XmlFileTest() override { cache.cleanUp(); }

    // What the bundle's listeners heard when this was its file.
    std::string loadBundle(const std::string& bytes) {
        Reader bundleReader;
        bundleReader.listen(cache);
        // Writing the bundle again replaces the file only; what the cache already holds stays.
        folder.write("Gomble.dat", bytes);
        cache.loadCompressedXML("Gomble.dat");
        Loop::turn();
        return bundleReader.diary;
    }

    PackagedFolder folder;
    DecompressedXMLCache& cache = DecompressedXMLCache::getInstance();
    Reader reader;
};

TEST_F(XmlFileTest, IsTheSameFromTheBundleAndLoose) {
    const std::string text = "<fish><name>Sole</name></fish>";
    const auto load = [&] {
        auto file = make<GenericXMLLoader>(
            "data/fish.xml",
            std::vector<GenericXMLLoader::Callback>{nullptr, [&](GenericXMLLoader& loader) {
                                                        reader.diary += loader.xmlName() + ":" +
                                                                        loader.xmlData().text("name") + " ";
                                                    }});
        reader.listen(*file);
        // The local reference ends with this lambda, so the loading itself has to keep the file
        // alive until it answers.
        file->startLoading();
    };
    folder.write("data/fish.xml", text);
    load();
    EXPECT_EQ(reader.diary, "") << "a loose file comes with a later turn";
    Loop::turn();
    // Takes the diary and empties it, so the second round starts from nothing.
    EXPECT_EQ(std::exchange(reader.diary, ""), "fish.xml:Sole complete ");

    // With the loose file gone, the next answer can only come from the bundle.
    folder.remove("data/fish.xml");
    EXPECT_EQ(loadBundle(DecompressedXMLCache::serialize({{"data/fish.xml", Xml::parse(text)}})),
              "cache_ready ");
    load();
    EXPECT_EQ(reader.diary, "fish.xml:Sole complete ");
}

TEST_F(XmlFileTest, ThatFailsSaysWhichItWas) {
    folder.write("data/cut.xml", "<a>\n<b></a>");
    folder.write("data/empty.xml", "");
    // A missing file, one that is broken off and an empty one look the same to listeners; only the
    // error text, which begins with the path, tells them apart.
    for (const char* path : {"data/none.xml", "data/cut.xml", "data/empty.xml"}) {
        SCOPED_TRACE(path);
        auto file = make<DataLoader>(path);
        reader.diary.clear();
        reader.listen(*file);
        file->startLoading();
        Loop::turn();
        EXPECT_EQ(reader.diary, "error ");
        EXPECT_FALSE(file->isLoaded());
        EXPECT_TRUE(file->error().starts_with(path)) << file->error();
    }
}

TEST_F(XmlFileTest, ThatItsReaderRefusesHasFailed) {
    folder.write("data/fish.xml", "<fish/>");
    auto file = make<GenericXMLLoader>("data/fish.xml",
                                       std::vector<GenericXMLLoader::Callback>{
                                           [](GenericXMLLoader&) { throw std::runtime_error("no fins"); }});
    reader.listen(*file);
    file->startLoading();
    Loop::turn();
    EXPECT_EQ(reader.diary, "error ");
    EXPECT_EQ(file->error(), "data/fish.xml: no fins");
}

TEST_F(XmlFileTest, CalledOffOrStartedAgainAnswersOnceOrNever) {
    folder.write("data/fish.xml", "<fish/>");
    auto file = make<DataLoader>("data/fish.xml");
    reader.listen(*file);
    file->startLoading();
    // Starting again while the first load is pending must not lead to a second answer.
    file->startLoading();
    Loop::turn();
    EXPECT_EQ(reader.diary, "complete ");
    file->startLoading();
    // Called off before the turn in which the file would come, the load reports neither success
    // nor failure.
    file->cleanUp();
    Loop::turn();
    EXPECT_EQ(reader.diary, "complete ");
}

TEST_F(XmlFileTest, ADamagedBundleLeavesWhatWasThere) {
    const auto bundle = [](const char* text) {
        return DecompressedXMLCache::serialize({{"a.xml", Xml::parse(text)}});
    };
    const std::string good = bundle("<first/>");
    EXPECT_EQ(loadBundle(good), "cache_ready ");
    // Three kinds of damage: packed data cut short, sound packing around broken XML, and bytes
    // that were not packed at all.
    EXPECT_EQ(loadBundle(good.substr(0, good.size() - 6)), "cache_loading_error ");
    EXPECT_EQ(loadBundle(Compression::pack("<files><compressedItem")), "cache_loading_error ");
    EXPECT_EQ(loadBundle("PNG"), "cache_loading_error ");
    // A second good bundle is reported as ready, but a document already held under the same path
    // is not replaced, as the name first shows below.
    EXPECT_EQ(loadBundle(bundle("<second/>")), "cache_ready ") << "after a reconnection it is loaded again";
    Xml copy = cache.getXML("a.xml");
    EXPECT_EQ(copy.name(), "first");
    // The cache hands out copies, so a reader can change its document without spoiling it for the
    // next one.
    copy.append("changed");
    EXPECT_FALSE(cache.getXML("a.xml").hasElements());
    // Paths have to match in upper and lower case too.
    EXPECT_FALSE(cache.getXML("A.xml"));
}

TEST_F(XmlFileTest, DataLoadersKeepTheDocumentWhereTheirOwnerReadsIt) {
    folder.write("data/a.xml", "<a/>");
    folder.write("localization/a.txt", "id,text");
    // The third argument decides where the document goes: with true it is in xmlDataObject and
    // xmlData stays empty, otherwise it is the other way round. A txt file is kept as plain text.
    auto plain = make<DataLoader>("data/a.xml"), object = make<DataLoader>("data/a.xml", "xml", true),
         text = make<DataLoader>("localization/a.txt", "txt");
    for (const auto& loader : {plain, object, text}) loader->startLoading();
    Loop::turn();
    EXPECT_EQ(plain->xmlData().name(), "a");
    EXPECT_FALSE(plain->xmlDataObject());
    EXPECT_FALSE(object->xmlData());
    EXPECT_EQ(object->xmlDataObject().name(), "a");
    EXPECT_EQ(text->txtData(), "id,text");
}

}  // namespace
