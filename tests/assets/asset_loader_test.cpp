/*
 * Drives AssetLoader with a file layer that only writes down what it is asked to read. A test
 * starts some loads, looks at the transfers under way and then lets single ones arrive or fail, in
 * an order of its choice. The diary collects the names of the lists that have ended, so the order
 * of callbacks can be compared as text. Time stands still unless a reading is said to take some.
 */
#include "assets/asset_loader.h"

#include "assets/pictures.h"
#include "platform/clock.h"
#include "platform/loop.h"

#include <gtest/gtest.h>

namespace {

// A slow file layer: each transfer ends when the test says so.
struct AssetLoaderTest : testing::Test {
    AssetLoaderTest() { Clock::useManual(); }
    ~AssetLoaderTest() override { Clock::useReal(); }

    void load(const std::string& who, const std::vector<std::string>& paths) {
        std::vector<AssetFile> files;
        for (const std::string& path : paths) files.emplace_back(path, path);
        loader->loadAssets(files, [this, who] { diary += who + " "; });
    }
    void loadArchive(const std::string& path) {
        AssetFile archive(path, path);
        // Keeping the hold makes the archive count as still being unpacked until the test resets
        // it.
        archive.unpack = [this](const std::string&, AssetFile::Hold given) { hold = std::move(given); };
        loader->loadAssets({archive}, [this, path] { diary += path + " "; });
    }

    // The transfers under way, in their order.
    std::string running() const {
        std::string all;
        for (const auto& [path, done] : transfers) all += path + " ";
        return all;
    }
    Files::Done take(const std::string& path) {
        auto transfer = std::find_if(transfers.begin(), transfers.end(),
                                     [&](const auto& running) { return running.first == path; });
        if (transfer == transfers.end()) throw std::logic_error(path + " isn't under way");
        // The entry is removed before its callback is called, because the answer can start further
        // transfers, which are added to this same vector.
        const Files::Done done = transfer->second;
        transfers.erase(transfer);
        return done;
    }
    void arrive(const std::string& path) {
        static const std::string bytes = picture(1, 1);
        take(path)({.bytes = bytes});
        // The picture may need further turns before it is in the cache, so the test waits for it
        // there.
        ASSERT_TRUE(turnUntil([&] { return bool(loader->getAssetFromCache(path)); }));
    }
    void fail(const std::string& path) { take(path)({.error = path + ": gone"}); }

    double readingTakes = 0;  // milliseconds
    std::vector<std::pair<std::string, Files::Done>> transfers;
    std::string diary;
    AssetFile::Hold hold;
    // Declared last, the loader is created after the members its lambda uses and destroyed before
    // them.
    Ref<AssetLoader> loader = make<AssetLoader>([this](const std::string& path, Files::Done done) {
        Clock::advance(readingTakes);
        transfers.emplace_back(path, std::move(done));
    });
};

TEST_F(AssetLoaderTest, WhatWouldHoldUpAFrameIsReadInTheNextOnes) {
    // Two readings use up 16 ms, after which the loader leaves the other two paths to the next
    // turn.
    readingTakes = 8;
    load("screen", {"1", "2", "3", "4"});
    EXPECT_EQ(running(), "1 2 ");
    Loop::turn();
    EXPECT_EQ(running(), "1 2 3 4 ");
}

TEST_F(AssetLoaderTest, FetchesFiveAtATimeAndEachPathOnce) {
    // The empty path is skipped and the second 2 adds nothing, which leaves seven paths: five
    // start, 6 and 7 queue. The second list starts nothing itself, as 2 is under way and 7 is
    // queued.
    load("first", {"1", "2", "3", "", "2", "4", "5", "6", "7"});
    load("second", {"2", "7"});
    EXPECT_EQ(running(), "1 2 3 4 5 ");
    arrive("2");
    EXPECT_EQ(running(), "1 3 4 5 6 ");
    // A failure frees its place just as an arrival does, so 7 starts now.
    fail("1");
    EXPECT_EQ(running(), "3 4 5 6 7 ");
    EXPECT_EQ(diary, "");
    arrive("7");
    EXPECT_EQ(diary, "second ");
    for (const char* path : {"3", "4", "5", "6"}) arrive(path);
    EXPECT_EQ(diary, "second first ") << "a file that failed has ended too";
    load("third", {"2", "7", "2"});
    EXPECT_EQ(diary, "second first third ") << "what is there is there at once";
    EXPECT_EQ(running(), "");
}

TEST_F(AssetLoaderTest, EmptyAndHopelessListsEndAtOnce) {
    load("empty", {});
    // Empty paths, and an address with undefined in it, start no transfer, but the callback is
    // still owed and comes within the call.
    load("nameless", {"", ""});
    load("nobody", {"https://pictures/undefined/small"});
    EXPECT_EQ(diary, "empty nameless nobody ");
    EXPECT_EQ(running(), "");
}

TEST_F(AssetLoaderTest, PicturesWaitUntilAnArchiveIsUnpacked) {
    load("before", {"1"});
    loadArchive("a.big");
    loadArchive("b.big");
    load("screen", {"assets/2", "3"});
    // What was under way before the archives goes on; the screen asked for later has to wait, even
    // for 3, which is in neither archive.
    EXPECT_EQ(running(), "1 a.big b.big ");
    take("a.big")({.bytes = "archive"});
    fail("b.big");
    Loop::turn();
    EXPECT_EQ(running(), "1 ") << "its pictures are still being read";
    // The part of the path before assets/ doesn't count: this picture is found as assets/2.
    loader->addImageToCache("/home/me/trunk/assets/2", make<Pixels>(1, 1));
    hold.reset();
    Loop::turn();
    EXPECT_EQ(running(), "1 3 ") << "what the archive brought is not fetched again";
    arrive("3");
    EXPECT_EQ(diary, "a.big b.big screen ");
}

TEST_F(AssetLoaderTest, AnArchiveThatFailsHoldsNobodyUp) {
    loadArchive("a.big");
    load("screen", {"1"});
    fail("a.big");
    Loop::turn();
    EXPECT_EQ(running(), "1 ");
}

TEST_F(AssetLoaderTest, WhoWaitsMayAskForMoreAtOnceOrFail) {
    loader->loadAssets({{"1", "1"}}, [this] { load("more", {"1", "2"}); });
    // An exception from one callback must not keep the next list from being told.
    loader->loadAssets({{"1", "1"}}, [] { throw std::runtime_error("a screen that can't be built"); });
    load("last", {"1"});
    arrive("1");
    // The list called more was asked for inside a callback; it has 1 already but still waits for
    // 2.
    EXPECT_EQ(diary, "last ");
    arrive("2");
    EXPECT_EQ(diary, "last more ");
}

TEST_F(AssetLoaderTest, ANameLeadsToThePathItWasLastAskedForWith) {
    const auto old = make<Pixels>(1, 1), packed = make<Pixels>(1, 1);
    loader->addImageToCache("assets/old.png", old);
    loader->addImageToCache("/build/trunk/assets/new.png", packed);
    loader->loadAssets({{"assets/old.png", "button"}}, [] {});
    EXPECT_EQ(loader->getAssetFromCacheByName("button"), old);
    loader->loadAssets({{"assets/new.png", "button"}}, [] {});
    EXPECT_EQ(loader->getAssetFromCacheByName("button"), packed);
    // Only the given name leads to the picture; its path is not a name here.
    EXPECT_EQ(loader->getAssetFromCacheByName("assets/new.png"), nullptr);
}

}  // namespace
