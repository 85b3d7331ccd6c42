/*
 * Feeds condition texts to Expression and checks the whole number that comes out. Names are
 * answered by a small evaluator, so no level is needed. Texts that are no condition must be
 * reported as invalid and still evaluate to 0.
 */
#include "animation/expression.h"

#include <gtest/gtest.h>

namespace {

// Knows A, B and ASKED; the last one is true the first time only.
struct Answers : Evaluator {
    double evalName(const std::string& name) override {
        // Each question moves the count on, so a second one reveals whether the first took place.
        if (name == "ASKED") return asked++ == 0;
        return name == "A" ? 1 : name == "B" ? 2.9 : 0;
    }
    int asked = 0;
};

int valueOf(const std::string& text) {
    Answers answers;
    return Expression(text).eval(answers);
}

TEST(Expression, JoinsWholeNumbersFromLeftToRight) {
    struct Case {
        const char* text;
        int value;
    };
    // No operator binds tighter than another: 1 + 2 * 3 is (1 + 2) * 3 = 9. Results lose their
    // fraction towards zero, so -7 / 2 gives -3.
    for (const Case& c : {Case{"1 + 2 * 3", 9},
                          {"1 + (2 * 3)", 7},
                          {"2 * (1 + 3)", 8},
                          {"7 / 2", 3},
                          {"0 - 7 / 2", -3},
                          {"5 / 0", 0},
                          {"1 < 2 == 1", 1},
                          {"2147483647 + 1", -2147483648},
                          {"3 && 5", 1},
                          {"0 || 0", 0},
                          {"007", 7},
                          {"12abc + 1", 1},
                          {"A && (B == 2)", 1},
                          {"UNKNOWN == 0", 1},
                          {"A) || B - 5", 1},
                          {"1 =< 2", 1},
                          {"1 <== 2", 0}}) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(valueOf(c.text), c.value);
    }
}

TEST(Expression, IsNothingWhenItIsNoCondition) {
    for (const char* text :
         {"", "-1", "A B", "1.5", "(A", "A &&", "A = B", "()", "A && ()", "&& A", "A + + B"}) {
        SCOPED_TRACE(text);
        EXPECT_FALSE(Expression(text).isValid());
        EXPECT_EQ(valueOf(text), 0);
    }
}

TEST(Expression, AsksForEveryNameWhateverTheOperators) {
    Answers answers;
    // The 0 already settles the &&, yet ASKED has to be asked here, which is why the next line
    // gets 0.
    EXPECT_EQ(Expression("0 && ASKED").eval(answers), 0);
    EXPECT_EQ(Expression("ASKED").eval(answers), 0);
}

}  // namespace
