/*
 * Draws small pictures of known colours and reads single pixels back, directly, through parts,
 * enlarged, or after a way through PNG bytes. Those bytes also serve to test that unpacked pixels
 * can be forgotten and restored, that broken input gives a reason, and that pictures decoded
 * beside the game are handed over by the loop's turns.
 */
#include "platform/pixels.h"

#include "drawing.h"
#include "platform/bitmap.h"
#include "platform/pixel_store.h"
#include "temporary_folder.h"
#include "turn_until.h"

#include <fstream>
#include <numeric>

namespace {

constexpr uint32_t RED = 0xffff0000, BLUE = 0xff0000ff;

// Red on the left, blue on the right, 10 wide each.
Ref<Pixels> twoColors() {
    auto picture = make<Pixels>(20, 10);
    picture->drawObject(rectangle({0, 0, 10, 10}, 0xff0000).get());
    picture->drawObject(rectangle({10, 0, 10, 10}, 0x0000ff).get());
    return picture;
}

// Goes through a real file, since savePng takes a path. The folder is declared first and so
// outlives the stream that reads from it.
std::string pngOf(const Pixels& picture) {
    const TemporaryFolder folder;
    const std::string path = folder.path + "/picture.png";
    EXPECT_TRUE(picture.savePng(path));
    std::ifstream file(path, std::ios::binary);
    return std::string(std::istreambuf_iterator<char>(file), {});
}

TEST(Pixels, APartShowsNothingBeyondItsPicture) {
    // The part keeps its full width and height although it begins 5 above the picture. Its (2, 2)
    // is (7, -3) in the whole and so empty, while (2, 7) is (7, 2), on the red half, and (7, 7) is
    // (12, 2), on the blue one.
    const Ref<Pixels> whole = twoColors(), right = whole->part({5, -5, 10, 10});
    EXPECT_EQ(right->width(), 10);
    EXPECT_EQ(right->pixelAt(2, 2), 0u);  // above
    EXPECT_EQ(right->pixelAt(2, 7), RED);
    EXPECT_EQ(right->pixelAt(7, 7), BLUE);
    // A part of the part can't reach what the part itself doesn't show.
    const Ref<Pixels> inner = right->part({-5, 5, 20, 5});
    // This is (-3, 7) in the part and (2, 2) in the whole, which is red there, but lies left of
    // what the part shows.
    EXPECT_EQ(inner->pixelAt(2, 2), 0u);
    EXPECT_EQ(inner->pixelAt(7, 2), RED);
    EXPECT_EQ(inner->pixelAt(17, 2), 0u);
}

TEST(Pixels, APartDrawnLargeKeepsItsNeighboursOut) {
    auto bitmap = make<Bitmap>(twoColors()->part({0, 0, 10, 10}));
    // Ten pixels become 80. Smoothing at that edge could mix in the blue that lies next to the
    // part in the shared picture.
    bitmap->setScale(8);
    auto holder = make<Sprite>();
    holder->addChild(bitmap);
    Pixels large(100, 80);
    large.drawObject(holder.get());
    EXPECT_EQ(large.pixelAt(79, 40), RED);
    EXPECT_EQ(large.pixelAt(81, 40), 0u);
}

TEST(Pixels, SavedAndReadAgainTheyKeepTheirColoursAndOpacity) {
    Pixels picture(10, 10, 1);
    picture.drawObject(rectangle({0, 0, 10, 10}, 0xff8000, 0.5).get());
    const Ref<Pixels> again = Pixels::decode(pngOf(picture), 2);
    ASSERT_TRUE(again);
    // Ten pixels at a density of 2 are 5 design pixels.
    EXPECT_EQ(again->width(), 5);
    expectColor(*again, {2, 2}, 0x80ff8000);
}

TEST(Pixels, APackedPictureComesBackAsOftenAsItIsNeededAndKeepsWhatIsDrawnIntoIt) {
    // A hundred rounds stand for as many frames in which nobody looks at the picture, enough for
    // its unpacked pixels to be dropped.
    const auto forget = [] {
        for (int frame = 0; frame < 100; ++frame) Pixels::Store::forgetUnseen();
    };
    const Ref<Pixels> picture = Pixels::decode(pngOf(*twoColors()), 2);
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->width(), 20);
    for (const char* time : {"first", "again"}) {
        SCOPED_TRACE(time);
        // Asked before pixelAt, which unpacks the pixels. In the second round it proves that
        // forget() has really dropped them.
        EXPECT_FALSE(picture->store().isReady());
        EXPECT_EQ(picture->pixelAt(2, 2), RED);
        EXPECT_EQ(picture->pixelAt(12, 2), BLUE);
        forget();
    }
    // From here on the packed bytes no longer match the picture, so forgetting must not bring the
    // old red back at (2, 2).
    picture->drawObject(rectangle({0, 0, 5, 5}, 0x0000ff).get());
    forget();
    EXPECT_EQ(picture->pixelAt(2, 2), BLUE);
    EXPECT_EQ(picture->pixelAt(7, 2), RED);
}

TEST(Pixels, BytesThatAreNoPictureGiveAReason) {
    const std::string png = pngOf(*twoColors());
    std::string huge = png;
    // The header's checksum stays as it was, so this case asks for some reason, not for a
    // particular one.
    huge.replace(16, 8, "\x00\x01\x00\x00\x00\x01\x00\x00", 8);  // claims 65536 x 65536
    struct Case {
        const char* what;
        std::string bytes;
    };
    for (const Case& c : {Case{"nothing", ""},
                          {"text", "<html>not found</html>"},
                          {"cut", png.substr(0, 60)},
                          {"only the beginning", png.substr(0, 8)},
                          {"huge", huge},
                          {"the beginning of a JPEG", "\xff\xd8\xff\xe0"}}) {
        SCOPED_TRACE(c.what);
        std::string error;
        EXPECT_FALSE(Pixels::decode(c.bytes, 1, &error));
        EXPECT_NE(error, "");
    }
}

TEST(Pixels, EachPictureReadBesideTheGameArrivesOnceInALaterTurn) {
    const std::string png = pngOf(*twoColors());
    constexpr int COUNT = 50;
    // Counted for each picture, because a sum alone would not tell one that came twice from one
    // that is missing.
    std::vector<int> arrived(COUNT), failed(COUNT);
    for (int i = 0; i < COUNT; ++i) {
        // The index is captured by value, since the callback runs after the loop has ended. Odd
        // ones get the PNG and even ones the broken bytes, 25 each.
        Pixels::decodeLater(i % 2 ? png : "broken", 2, [&, i](Ref<Pixels> pixels, const std::string& error) {
            ++arrived[i];
            failed[i] += !pixels && !error.empty();
        });
    }
    // Nothing may arrive before a turn of the loop, however quickly it was decoded.
    EXPECT_EQ(arrived, std::vector<int>(COUNT));
    const auto sum = [](const std::vector<int>& counts) {
        return std::accumulate(counts.begin(), counts.end(), 0);
    };
    turnUntil([&] { return sum(arrived) == COUNT; });
    // One more turn gives a second delivery the chance to show up.
    Loop::turn();
    EXPECT_EQ(arrived, std::vector<int>(COUNT, 1));
    EXPECT_EQ(sum(failed), COUNT / 2);
}

}  // namespace
