/*
 * Checks text objects on a stage: how the font size adapts to the field, when a bitmap or the live
 * field is displayed, how taps and typing change an input field, and what happens without a field
 * or an area. build gives each field 90 by 40 pixels and a font size of 30, the size that
 * shrinking starts from. The last test covers the filter for typed names.
 */
#include "game_on_stage.h"
#include "ui/illegal_character_manager.h"
#include "ui/text_objects.h"
#include "ui/ui_object_sub_type_text.h"

namespace {

using Texts = GameOnStage;

Ref<UIObjectSubType_Text> build(const std::string& keys) {
    return createTextObject(
        Xml::parse("<TextField><font>Gomble</font><fontsize>30</fontsize><width>90</width>"
                   "<height>40</height>" +
                   keys + "</TextField>"));
}

TEST_F(Texts, ShrinkUntilTheyFitTheirFieldButStayReadable) {
    const auto text = build("<textstring>Ok</textstring>");
    const auto sizeOf = [&](const std::string& words) {
        text->changeText(words);
        return text->getTextFormat().size;
    };
    // The bitmap's top plus half the text's height. It must not move when the text shrinks, so
    // smaller words stay centred where the large ones were.
    const auto middle = [&] { return text->getBitmap()->y() + text->textField()->textHeight() / 2; };
    EXPECT_EQ(sizeOf("Ok"), 30);
    const double middleOfLarge = middle();
    const double shrunk = sizeOf("Einstellungen");
    EXPECT_LT(shrunk, 30);
    EXPECT_GE(shrunk, 12);
    EXPECT_NEAR(middle(), middleOfLarge, 0.01);
    // Shrinking stops at 12, however long the word is.
    EXPECT_EQ(sizeOf("Geschwindigkeitsbegrenzung"), 12);
    // The size is worked out from 30 again at each change, not from the last shrunken size.
    EXPECT_EQ(sizeOf("Ok"), 30);

    const auto wrapped =
        build("<wordWrap>true</wordWrap><textstring>Geschwindigkeitsbegrenzung</textstring>");
    // The word that was shrunk to 12 above keeps its 30 once it may wrap.
    EXPECT_EQ(wrapped->getTextFormat().size, 30);
}

TEST_F(Texts, AreAPictureUnlessThePlayerTypes) {
    const auto label = build("<textstring>Peppers</textstring>");
    ASSERT_TRUE(label->getBitmap());
    EXPECT_EQ(label->getChildAt(0), label->getBitmap());
    label->setRenderToBitmap(false);
    EXPECT_EQ(label->getChildAt(0), label->textField());

    const auto entry = build("<type>INPUT</type><maxChars>3</maxChars>");
    show(entry);
    tap({10, 10});
    EXPECT_EQ(app.stage().focus(), entry->textField());
    // The limit of 3 counts characters, not bytes: ñ takes two bytes in UTF-8. The negative start
    // of the last slice counts from the end, so -2 of 3 is index 1.
    entry->textField()->type("ñandú");
    EXPECT_EQ(entry->getText(), "ñan");
    EXPECT_EQ(entry->length(), 3);
    EXPECT_EQ(entry->slice(0, 1), "ñ");
    EXPECT_EQ(entry->slice(-2, entry->length()), "an");
}

TEST_F(Texts, GiveWayToTheFirstKeyUnlessTheyAreTappedTwice) {
    for (const int taps : {1, 2}) {
        const auto entry = build("<type>INPUT</type><textstring>My recipe</textstring>");
        show(entry);
        for (int i = 0; i < taps; ++i) tap({10, 10});
        entry->textField()->type("s");
        // After one tap the first key replaces the whole text; after a second tap the text stays
        // and the key is added at its end.
        EXPECT_EQ(entry->getText(), taps == 1 ? "s" : "My recipes");
    }
}

TEST_F(Texts, WithoutAFieldOrItsAreaAreEmpty) {
    // Made without a node, it has no text field: changes are dropped and reading gives an empty
    // string.
    const auto none = make<UIObjectSubType_Text>();
    none->changeText("a");
    none->appendText("b");
    EXPECT_EQ(none->getText() + none->slice(0, 5), "");
    const auto flat =
        createTextObject(Xml::parse("<TextField><textstring>seen later</textstring></TextField>"));
    // Without a width and a height there is nothing to draw, but the words are kept.
    EXPECT_EQ(flat->getBitmap(), nullptr);
    EXPECT_EQ(flat->getText(), "seen later");
}

TEST(TypedNames, KeepLettersDigitsSpacesAndExclamationMarks) {
    // Rejected characters are dropped, not replaced, and accented letters are among them: ñandú
    // becomes and.
    EXPECT_EQ(IllegalCharacterManager::handleRejectedCharacter("Level 7, ñandú's \"best\"!"),
              "Level 7 ands best!");
    EXPECT_EQ(IllegalCharacterManager::handleRejectedCharacter(":-)"), "");
}

}  // namespace
