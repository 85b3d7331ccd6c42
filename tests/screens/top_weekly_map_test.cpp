/*
 * Checks which rows of a comma-separated table become weekly maps. A row has to fit the expected
 * form as a whole, since it is to name a level of the store; one that doesn't fit is left out, and
 * good rows around it are still read.
 */
#include "screens/top_weekly_map.h"

#include <gtest/gtest.h>

namespace {

TEST(TopWeeklyMap, TakesOnlyRowsThatNameALevelOfTheStore) {
    struct Case {
        const char* what;
        const char* row;
        bool isTaken;
    };
    for (const Case& c : {
             Case{"a whole rating", "12,my_level.xml,7,4,8,2", true},
             Case{"a broken rating, and more fields", "12,my_level.xml,7,4.75,19,4,new", true},
             Case{"the header", "owner,file_name,level,rating,sum,count", false},
             Case{"two underscores", "12,my_best_level.xml,7,4,8,2", false},
             Case{"no underscore", "12,level.xml,7,4,8,2", false},
             Case{"a point without digits", "12,my_level.xml,7,4.,8,2", false},
             Case{"an empty field", "12,my_level.xml,,4,8,2", false},
             Case{"a carriage return", "12,my_level.xml,7,4,8,2\r", false},
             Case{"another folder", "12,../my_level.xml,7,4,8,2", false},
             Case{"a query", "12,my_level.xml?x=1,7,4,8,2", false},
             Case{"a number beyond all numbers", "12,my_level.xml,99999999999,4,8,2", false},
         }) {
        SCOPED_TRACE(c.what);
        EXPECT_EQ(TopWeeklyMap::readTable(c.row).size(), c.isTaken ? 1 : 0);
    }
    // The blank line and the end of the text give no row of their own. The rating 4.75 is cut to
    // 4, not rounded to 5.
    const std::vector<TopWeeklyMap> maps = TopWeeklyMap::readTable("12,a_1,7,4.75,19,4\n\n13,b_2,8,0,0,0\n");
    ASSERT_EQ(maps.size(), 2);
    EXPECT_EQ(maps[0].rating, 4);
    EXPECT_EQ(maps[1].userID, "13");
}

}  // namespace
