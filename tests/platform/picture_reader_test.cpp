#include "assets/pictures.h"

#include <gtest/gtest.h>

namespace {

TEST(PictureReader, EndsAtTheEndOfWhatArrived) {
    const std::string whole = picture(4, 4);
    EXPECT_TRUE(Pixels::decode(whole, 2));
    for (size_t length = 0; length < whole.size(); ++length) {
        SCOPED_TRACE(length);
        std::string reason;
        ASSERT_FALSE(Pixels::decode(whole.substr(0, length), 2, &reason));
        EXPECT_NE(reason, "");
    }
}

TEST(PictureReader, SetsNoMemoryAsideForWhatAFileMerelyClaims) {
    std::string claims = picture(4, 4), reason;
    claims.replace(16, 8, 8, '\xff');  // width and height
    EXPECT_FALSE(Pixels::decode(claims, 2, &reason));
    EXPECT_EQ(reason, "the picture is too large");
}

}  // namespace
