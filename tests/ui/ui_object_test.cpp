/*
 * Checks what UI objects share: the order of their children, the setup from XML, the meter and the
 * binding to anchors. A hidden object takes its children off the display list but remembers them
 * in order, so changes made meanwhile take effect when it is shown again. The tests of order
 * compare the names given by displayOrder, with panel as the parent on the stage. The anchor tests
 * move the anchors of the engine's manager and read where the bound objects end up.
 */
#include "ui/ui_object.h"

#include "game_on_stage.h"
#include "ui/touch_area.h"
#include "ui/ui_background.h"
#include "ui/ui_button.h"

namespace {

// Lists the names from the bottom to the top. A space follows each name, so the expected strings
// end with one too.
std::string displayOrder(const Sprite& parent) {
    std::string names;
    for (int i = 0; i < parent.numChildren(); ++i) names += parent.getChildAt(i)->name() + " ";
    return names;
}

Ref<UIObjectSubType_Common> named(const char* name) {
    auto object = make<UIObjectSubType_Common>();
    object->setName(name);
    return object;
}

struct UiObjects : GameOnStage {
    Ref<UIObjectSubType_Common> panel = show(make<UIObjectSubType_Common>());
};

TEST_F(UiObjects, ComeBackInTheirOrderAfterTheyWereHidden) {
    const auto a = named("a"), b = named("b"), c = named("c"), d = named("d");
    panel->addChild(a);
    panel->addChild(b);
    panel->addChild(a);  // moves to the top
    panel->addChildAt(c, 0);
    panel->setChildIndex(c.get(), 2);  // for the moment only
    EXPECT_EQ(displayOrder(*panel), "b a c ");

    panel->setVisible(false);
    EXPECT_EQ(panel->numChildren(), 0);
    // The remembered order is c b a, as setChildIndex didn't change it. With d put in at 1 it is c
    // d b a, and without b it is c d a.
    panel->addChildAt(d, 1);
    panel->removeChild(b.get());
    // Repeated, because hiding and showing must neither double a child nor change the order step
    // by step.
    for (int i = 0; i < 10; ++i) {
        panel->setVisible(true);
        EXPECT_EQ(displayOrder(*panel), "c d a ");
        panel->setVisible(false);
    }
}

TEST_F(UiObjects, LeaveTheirOldParentForGood) {
    const auto a = named("a");
    const auto other = show(make<UIObjectSubType_Common>());
    panel->addChild(a);
    other->addChild(a);
    // panel must have forgotten a when other took it; otherwise showing panel again would pull it
    // back.
    panel->setVisible(false);
    panel->setVisible(true);
    EXPECT_EQ(a->parent(), other.get());
}

TEST_F(UiObjects, TakeAButtonsTouchAreasWithIt) {
    struct Case {
        const char* areas;
        bool atIndex;
        const char* order;
    };
    const char *own = "<touchArea><autoManageParenting>false</autoManageParenting></touchArea>",
               *automatic = "<touchArea/>";
    // Added at the end, both kinds of area follow the button. At index 1, areas with
    // autoManageParenting off end up as if the button, area1 and area2 were each put in at 1 in
    // turn, so the last one is lowest. The automatic ones go to the top of the panel, above its
    // other children.
    for (const Case& c : {Case{own, false, "below above button area1 area2 "},
                          {own, true, "below area2 area1 button above "},
                          {automatic, false, "below above button area1 area2 "},
                          {automatic, true, "below button above area1 area2 "}}) {
        SCOPED_TRACE(c.order);
        auto button = make<UIButton>(
            Xml::parse(std::string("<Button><name>button</name>") + c.areas + c.areas + "</Button>"));
        button->touchAreas()[0]->setName("area1");
        button->touchAreas()[1]->setName("area2");
        panel->removeChildren();
        panel->addChild(named("below"));
        panel->addChild(named("above"));
        c.atIndex ? panel->addChildAt(button, 1) : panel->addChild(button);
        // The order has to survive hiding and showing, not just the first adding.
        for (int i = 0; i < 3; ++i) {
            EXPECT_EQ(displayOrder(*panel), c.order);
            panel->setVisible(false);
            panel->setVisible(true);
        }
        // The areas are children of the panel, not of the button, and still have to leave with it.
        panel->removeChild(button.get());
        button->cleanUp();
        EXPECT_EQ(displayOrder(*panel), "below above ");
    }
}

TEST_F(UiObjects, AreSetUpFromTheKeysOfTheirNode) {
    const auto image = UIObjectSubType_Image::fromXML(
        Xml::parse("<Image TYPE='frame'><name>n</name><x>5</x><y>-2.5</y><w>40</w><h>20</h><angle>90</angle>"
                   "<alpha>0.5</alpha><scale>2</scale><mouseEnabled>True</mouseEnabled><mouseChildren>true</"
                   "mouseChildren>"
                   "<show>FALSE</show></Image>"));
    EXPECT_EQ(image->name(), "n");
    EXPECT_EQ(image->ImageType(), "frame");
    EXPECT_EQ(image->x(), 5);
    EXPECT_EQ(image->y(), -2.5);
    // GetWidth leaves the scale out, while width includes it: 40 * 2 = 80.
    EXPECT_EQ(image->GetWidth(), 40);
    EXPECT_EQ(image->width(), 80);
    EXPECT_EQ(image->rotation(), 90);
    EXPECT_FALSE(image->mouseEnabled());  // "True" isn't "true"
    EXPECT_TRUE(image->mouseChildren());
    EXPECT_TRUE(image->visible());  // "FALSE" isn't "false"

    // A second setup doesn't start afresh: the scale stays 2 though the node doesn't name it, and
    // x comes out as 10. Rotation and alpha do go back to 0 and 1.
    image->setupFromXML(Xml::parse("<Image><x>5</x></Image>"));
    EXPECT_EQ(image->x(), 10);
    EXPECT_EQ(image->rotation(), 0);
    EXPECT_EQ(image->alpha(), 1);
    EXPECT_EQ(image->scaleX(), 2);
}

TEST_F(UiObjects, ShowAsMuchOfTheirMeterAsTheyAreTold) {
    std::string node =
        "<Button><name>card</name>"
        "<subasset TYPE='text'><name>label</name><width>50</width><height>20</height>"
        "<textstring>%/65</textstring></subasset>"
        "<subasset><name>frame</name><addChildBehind>true</addChildBehind></subasset>";
    for (int i = 1; i <= 5; ++i)
        node += "<subasset><name>red_pepper_" + std::to_string(i) + "</name></subasset>";
    const auto card = make<UIObject>(Xml::parse(node + "</Button>"));
    // addChildBehind puts frame below card, although the node names it after label.
    EXPECT_EQ(displayOrder(*card),
              "frame card label red_pepper_1 red_pepper_2 red_pepper_3 red_pepper_4 red_pepper_5 ");
    // The text %/65 stands for the character with the code 65, which is A.
    EXPECT_EQ(card->findTextObject("label")->getText(), "A");
    EXPECT_EQ(card->findImageObject("card"), card.get());
    // A part of a name, as in red_pepper_1, isn't enough to find an object.
    EXPECT_EQ(card->findImageObject("pepper"), nullptr);

    // None, some, and more than the five there are; the last shows all five.
    for (unsigned count : {0u, 3u, 9u}) {
        card->setVisibleMeter(count);
        unsigned shown = 0;
        for (const auto& pepper : card->meter()) shown += pepper->visible();
        EXPECT_EQ(shown, std::min(count, 5u));
    }
}

TEST_F(UiObjects, StayAtTheirAnchorWhileItMoves) {
    UIAnchorManager& anchors = *GombleEngine::sUIAnchorManager;
    const auto node = Xml::parse(
        "<Image><name>n</name><anchor>top_hud</anchor><offsetX>-108.9</offsetX>"
        "<offsetY>20</offsetY><x>7</x></Image>");
    const auto image = UIObjectSubType_Image::fromXML(node);
    // The offset of -108.9 loses its fraction, and x is added to it at first.
    EXPECT_EQ(image->x(), 512 - 108 + 7);
    anchors.ajustAnchorPosition(UIAnchorManager::TOP_HUD, {600, 40});
    // Once the anchor moves, the place is the anchor plus the offset alone, without the 7.
    EXPECT_EQ(image->x(), 600 - 108);
    EXPECT_EQ(image->y(), 60);
    UIAnchorElement* bound = anchors.findRegisteredAnchorElement(image.get());
    // Changing the anchor this way keeps the place, so the offset has to become 492 - 1024 = -532
    // from the right edge.
    bound->changeAnchor(UIAnchorManager::BOTTOM_RIGHT);
    anchors.computeAnchors();
    EXPECT_EQ(image->x(), 600 - 108);  // kept its place
    // With false the offset is kept instead of the place: -532 from the centre at 512 gives -20.
    bound->changeAnchor(UIAnchorManager::CENTER, false);
    EXPECT_EQ(image->x(), 512 + (600 - 108 - 1024));
}

TEST_F(UiObjects, LeaveNoAnchorBindingsBehind) {
    UIAnchorManager& anchors = *GombleEngine::sUIAnchorManager;
    const auto background =
        make<UIBackground>(Xml::parse("<Background><name>b</name><anchor>center</anchor></Background>"));
    for (int visit = 0; visit < 50; ++visit) {
        // The image is dropped at once, so its binding must not stay with the manager.
        // Repositioning the background must not add another binding each time either.
        UIObjectSubType_Image::fromXML(Xml::parse("<Image><name>n</name><anchor>center</anchor></Image>"));
        background->reposition();
        anchors.computeAnchors();
    }
    // Bindings left behind would add up over the fifty rounds.
    EXPECT_LE(anchors.numElements(), 2);
}

}  // namespace
