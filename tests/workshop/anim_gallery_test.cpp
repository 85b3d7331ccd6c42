/*
 * Opens the gallery by name: two known names give 0 and leave a picture called after them in a
 * temporary folder, while an unknown one gives 1.
 */
#include "workshop/anim_gallery.h"

#include "platform/clock.h"
#include "platform/loop.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

namespace {

TEST(AnimGallery, SavesAPictureOfEachExhibit) {
    const TemporaryFolder pictures;
    App app({});
    EXPECT_EQ(AnimGallery::open(app, "confetti", pictures.path), 0);
    EXPECT_EQ(AnimGallery::open(app, "object_not_found", pictures.path), 0);
    EXPECT_EQ(AnimGallery::open(app, "no such name", pictures.path), 1);
    for (const char* name : {"confetti", "object_not_found"}) {
        EXPECT_TRUE(std::filesystem::exists(pictures.path + "/" + name + ".png")) << name;
    }
    Loop::clear();
    Clock::useReal();
}

}  // namespace
