/*
 * Checks how createTextObject turns an XML node into a text object: which words it shows in which
 * language, whether it is drawn as a bitmap or stays a live field, what format it gets and where
 * it stands. The fixture prepares the fonts and the English texts before each test, and create
 * wraps the keys under test in a node that already has a width and a height. The results are read
 * back from the object and from its text field.
 */
#include "ui/text_objects.h"

#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "game_folder.h"
#include "platform/app.h"
#include "platform/fonts.h"
#include "platform/loop.h"
#include "ui/ui_anchor_manager.h"
#include "ui/ui_object_sub_type_text.h"

#include <gtest/gtest.h>

namespace {

struct TextObjectsTest : testing::Test {
    TextObjectsTest() {
        Fonts::setFolder(gameFolder() + "/assets/fonts");
        LocManager::getInstance().initialize();
        Loop::turn();
        LocManager::getInstance().loadLanguage("english");
    }

    static Ref<UIObjectSubType_Text> create(const std::string& children) {
        return createTextObject(
            Xml::parse("<text><width>200</width><height>40</height>" + children + "</text>"));
    }
};

TEST_F(TextObjectsTest, TakeTheirTextAndTheirKindFromTheNode) {
    struct Case {
        const char* node;
        const char* text;
        const char* german;
        bool live, editable;
    };
    // A textID wins over a textstring, as the second case has both. An ID without a translation is
    // shown as it is, spaces included, and isn't turned into a number. A textstring is taken
    // literally and stays Yes in German. Input fields and those that take the mouse stay live even
    // though their node asks for a bitmap.
    for (const Case& c :
         {Case{"<textID>Yes</textID>", "Yes", "Ja", false, false},
          Case{"<textID>Yes</textID><textstring>No</textstring><rotation>9</rotation>", "Yes", "Ja", false,
               false},
          Case{"<textID>Nobody wrote it</textID>", "Nobody wrote it", "Nobody wrote it", false, false},
          Case{"<textID> 1500 </textID>", " 1500 ", " 1500 ", false, false},
          Case{"<textID>0xFF</textID>", "0xFF", "0xFF", false, false},
          Case{"<textstring>Yes</textstring><rotation>9</rotation>", "Yes", "Yes", false, false},
          Case{"<type>INPUT</type><renderToBitmap>true</renderToBitmap>", "", "", true, true},
          Case{"<mouseEnabled>true</mouseEnabled><renderToBitmap>true</renderToBitmap>", "", "", true, false},
          Case{"<renderToBitmap>false</renderToBitmap>", "", "", true, false}}) {
        SCOPED_TRACE(c.node);
        // The case before ended in German, and the language is shared by all text objects.
        LocManager::getInstance().loadLanguage("english");
        const auto text = create(c.node);
        EXPECT_EQ(text->getText(), c.text);
        EXPECT_EQ(text->renderToBitmap(), !c.live);
        EXPECT_EQ(text->textField()->isEditable(), c.editable);
        EXPECT_EQ(text->name(), "AssetManagerTextField_NoName");
        // The object is kept while the language changes, so a text made from an ID has to follow
        // by itself.
        LocManager::getInstance().loadLanguage("german");
        EXPECT_EQ(text->getText(), c.german);
    }
}

TEST_F(TextObjectsTest, ReadTheirFormatAndTheirBox) {
    const auto plain = create("");
    EXPECT_EQ(plain->textField()->format(), TextFormat());
    EXPECT_FALSE(plain->textField()->wordWrap());

    const auto title = create(
        "<font>Gomble</font><fontsize>36</fontsize><fontcolor>0xFFFBF1</fontcolor><align>center</align>"
        "<wordWrap>no</wordWrap><maxChars>12</maxChars>");
    const TextFormat format{.font = "Gomble", .size = 36, .color = 0xFFFBF1, .align = TextAlign::Center};
    EXPECT_EQ(title->textField()->format(), format);
    // The value no still turns wrapping on; the plain object, which lacks the key, doesn't wrap.
    EXPECT_TRUE(title->textField()->wordWrap());
    EXPECT_EQ(title->textField()->maxChars(), 12);
}

TEST_F(TextObjectsTest, StandAtTheirAnchorOrWhereTheyAreTold) {
    App app({});
    GombleEngine engine(1024, 768);
    GombleEngine::sUIAnchorManager = make<UIAnchorManager>();
    const std::string place = "<x>7</x><y>8</y><offsetX>-10</offsetX><offsetY>5</offsetY>";
    // Without an anchor, or with one of an unknown name, x and y count and the offsets don't.
    EXPECT_EQ(create(place)->x(), 7);
    EXPECT_EQ(create(place + "<anchor>nowhere</anchor>")->y(), 8);
    const auto anchored = create(place + "<anchor>top_right</anchor>");
    // The top right corner is at 1024, 0, so the offsets give 1024 - 10 and 0 + 5. Here x and y
    // play no part.
    EXPECT_EQ(anchored->x(), 1014);
    EXPECT_EQ(anchored->y(), 5);
    // The manager is a static member and would otherwise outlive this test.
    GombleEngine::sUIAnchorManager = nullptr;
}

}  // namespace
