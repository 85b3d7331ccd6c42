/*
 * Sets, types and erases text in fields, then checks their measures, their contents and the
 * letters as they are really drawn. Widths are compared with the ink found in a picture, heights
 * are turned into a number of lines, and edits are counted by a listener. Text that was set counts
 * as a proposal until a key or keepProposal() changes that, so the order of these calls matters.
 */
#include "platform/text_field.h"

#include "drawing.h"
#include "platform/files.h"
#include "platform/fonts.h"

namespace {

Ref<TextField> textField(const std::string& text, TextFormat format = {.size = 20}) {
    auto field = make<TextField>(200, 100);
    field->setFormat(format);
    field->setText(text);
    return field;
}

// How far the letters reach in a picture of some density, in design pixels.
double inkWidth(TextField& field, double density) {
    Pixels picture(400, 40, density);
    picture.drawObject(&field);
    // Both start where any ink replaces them. Without ink the result is far below zero and fails
    // the comparisons in the tests.
    int first = 1 << 20, last = 0;
    for (int y = 0; y < 40 * density; ++y) {
        for (int x = 0; x < 400 * density; ++x) {
            // The half aims at the middle of each pixel. An opacity below 64 of 255 is taken for
            // the soft rim of a letter, not for ink.
            if (picture.pixelAt((x + 0.5) / density, (y + 0.5) / density) >> 24 < 64) continue;
            first = std::min(first, x), last = std::max(last, x);
        }
    }
    // The last column counts too: ink from 3 to 7 is 5 pixels wide.
    return (last + 1 - first) / density;
}

TEST(TextField, LettersAreAsWideAsMeasuredOnEveryScreen) {
    for (const char* font : {"Arial", "Gomble", "HuelicBold"}) {
        // The text begins and ends with an H, whose upright strokes leave little empty space at
        // either end.
        const Ref<TextField> field = textField("HAVE 12,345 peppers H", {.font = font, .size = 17});
        for (double density : {1.0, 1.37, 2.0, 3.0}) {
            SCOPED_TRACE(font + std::to_string(density));
            EXPECT_NEAR(inkWidth(*field, density), field->textWidth(),
                        3);  // the space beside the outer letters
        }
    }
}

int linesIn(TextField& field) {
    // Divides by the height of a single line in the default format, so the field must have that
    // format too.
    return int(std::lround(field.textHeight() / textField("one")->textHeight()));
}

TEST(TextField, WrappedTextsBreakBetweenWordsAndOnlyThere) {
    struct Case {
        const char* text;
        double width;
        bool wrap;
        int lines;
    };
    // A carriage return with a newline is one break, an empty text still has one line, and spaces
    // at the end don't start another.
    for (const Case& c : {Case{"one two three", 400, true, 1},
                          {"one two three", 60, true, 3},
                          {"one two three", 60, false, 1},
                          {"one\ntwo\r\nthree", 400, false, 3},
                          {"", 60, true, 1},
                          {"one  ", 42, true, 1}}) {
        SCOPED_TRACE(c.text + std::to_string(c.width));
        const Ref<TextField> field = textField(c.text);
        field->setWordWrap(c.wrap);
        field->setWidth(c.width);
        EXPECT_EQ(linesIn(*field), c.lines);
    }
    // A word that fits nowhere is cut, never lost, and no letter in two.
    const Ref<TextField> field = textField("\u00e9\u00e9\u00e9\u00e9\u00e9\u00e9");
    field->setWordWrap(true);
    field->setWidth(30);
    EXPECT_EQ(linesIn(*field), 3);
}

TEST(TextField, ABoxThatFollowsItsTextKeepsOneEdge) {
    struct Case {
        TextAutoSize autoSize;
        double kept;  // the part of the width that stays in place
    };
    for (const Case& c :
         {Case{TextAutoSize::Left, 0}, {TextAutoSize::Center, 0.5}, {TextAutoSize::Right, 1}}) {
        SCOPED_TRACE(c.kept);
        const Ref<TextField> field = textField("short");
        field->setX(100);
        // The field is 200 wide at x = 100, so the point to keep is 100, 200 or 300.
        const double before = field->x() + field->width() * c.kept;
        field->setAutoSize(c.autoSize);
        field->setText("a much longer text than before");
        EXPECT_GT(field->width(), 200);
        EXPECT_GE(field->width(), field->textWidth());
        EXPECT_NEAR(field->x() + field->width() * c.kept, before, 0.001);
    }
}

struct Counter : Object {
    void count(Event&) { ++heard; }
    int heard = 0;
};

TEST(TextField, TypingStopsAtTheLimitAndTellsOfEachEdit) {
    const Ref<TextField> field = textField("");
    auto edits = make<Counter>();
    field->addEventListener(Event::CHANGE, on<&Counter::count>(edits.get()));
    field->setMaxChars(5);
    // Four letters in five bytes: the limit counts letters, so one more still fits and the "h" of
    // the next typing is dropped.
    field->type("Jos\u00e9");
    field->type("\n");
    field->type("ph");
    field->type("x");
    EXPECT_EQ(field->text(), "Jos\u00e9p");
    field->eraseLast();
    field->eraseLast();
    EXPECT_EQ(field->text(), "Jos");
    // The two typings that added something and the two erasures. The line break and the "x"
    // changed nothing and are not told.
    EXPECT_EQ(edits->heard, 4);
}

TEST(TextField, TheFirstKeyTakesThePlaceOfWhatTheGameProposes) {
    const Ref<TextField> field = textField("My recipe");
    field->type("T");
    field->type("omato");
    EXPECT_EQ(field->text(), "Tomato");
    field->setText("My recipe");
    // Erasing a proposal takes all of it, not one letter.
    field->eraseLast();
    EXPECT_EQ(field->text(), "");
    field->setText("My recipe");
    field->keepProposal();
    field->type("s");
    EXPECT_EQ(field->text(), "My recipes");
}

TEST(TextField, NamesInOtherLettersAreWrittenInAFontThatHasThem) {
    Fonts::setFolder(Files::dataFolder() + "/assets/fonts");
    // The wished font stays if it has all the letters, as for the first name; the others need a
    // replacement.
    for (const auto& [name, font] :
         {std::pair{"Zoë", "Gomble"}, {"Ирина", "Arial"}, {"小龍", "Wide"}, {"سارة", "Wide"}})
        EXPECT_EQ(Fonts::familyFor(name, "Gomble"), font) << name;
}

TEST(TextField, AMissingFontIsReplacedByOneThatIsThere) {
    const Ref<TextField> field = textField("words", {.font = "No such font", .size = 20});
    EXPECT_GT(field->textWidth(), 20);
    // Measuring and drawing are both asked, as either could fail without the font.
    EXPECT_GT(inkWidth(*field, 1), 20);
}

}  // namespace
