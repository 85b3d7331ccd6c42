/*
 * Checks that a feature's number selects one bit of the set, and that feature 0 is off before a
 * set is given.
 */
#include "engine/ab_feature_manager.h"

#include <gtest/gtest.h>

namespace {

TEST(ABFeatureManager, KnowsEachFeatureByItsBit) {
    const auto features = make<ABFeatureManager>();
    EXPECT_FALSE(features->isFeatureEnable(0));
    // Bits 0, 2 and 15: both ends of the range and one between.
    features->setAbFeatureSet(0x8005);
    for (int feature = 0; feature < 16; ++feature)
        EXPECT_EQ(features->isFeatureEnable(feature), feature == 0 || feature == 2 || feature == 15)
            << feature;
}

}  // namespace
