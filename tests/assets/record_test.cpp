/*
 * Checks how XML becomes a Record, a set of values by name that can hold further records and
 * lists, and how single elements are picked out of a document. The cases concentrate on what gets
 * lost or changes shape on the way: attributes, leaves, single children and repeated ones.
 */
#include "assets/xml_data_helper.h"

#include <gtest/gtest.h>

using namespace XMLDataHelper;

namespace {

TEST(Record, HoldsChildrenByNameAndAttributesUnderTheirPrefix) {
    const Record fan = dumpToObjectXML(Xml::parse(R"(
        <Entity CATEGORY="fan" speed="9">
            <x>12.75</x> <note color="red"/>
            <zone><width>40</width></zone>
            <blade>1</blade> <blade>2</blade>
        </Entity>)"));
    EXPECT_EQ(fan.text("ATTRIBUTE_CATEGORY"), "fan");
    EXPECT_FALSE(fan.has("speed"));
    EXPECT_EQ(fan.number("x"), 12.75);
    // The fraction is cut off, so 12.75 gives 12.
    EXPECT_EQ(fan.integer("x"), 12);
    EXPECT_TRUE(fan.has("note"));  // there, but a leaf's attributes are not
    // The fallback is for a missing key only; an element that is there but empty gives its empty
    // text.
    EXPECT_EQ(fan.text("note", "none"), "");
    EXPECT_EQ(fan.record("zone").integer("width"), 40);
    ASSERT_EQ(fan.list("blade").size(), 2u);
    // A leaf in a list becomes a record with its text under its own name.
    EXPECT_EQ(fan.list("blade")[1].text("blade"), "2");
}

TEST(Record, ReadsOneChildLikeAListOfOne) {
    const Record door = dumpToObjectXML(Xml::parse("<door><key>gold</key><lock><id>7</id></lock></door>"));
    // Callers can use list without knowing whether the file has one child or several, or none at
    // all.
    ASSERT_EQ(door.list("key").size(), 1u);
    EXPECT_EQ(door.list("key")[0].text("key"), "gold");
    ASSERT_EQ(door.list("lock").size(), 1u);
    EXPECT_EQ(door.list("lock")[0].text("id"), "7");
    EXPECT_TRUE(door.list("window").empty());
}

TEST(Record, OfAnElementWithoutChildrenHasOnlyItsText) {
    const Record name = dumpToObjectXML(Xml::parse("<name TYPE='x'>Fish</name>"));
    EXPECT_EQ(name.text("name"), "Fish");
    // An element that has only text loses its attributes, even at the top.
    EXPECT_FALSE(name.has("ATTRIBUTE_TYPE"));
}

TEST(Record, KeepsItsOwnKeysWhenItTakesOverDefaults) {
    Record placed = dumpToObjectXML(Xml::parse("<Entity><x>5</x><zone><w>1</w></zone></Entity>"));
    // A key that both have is kept whole: the zone here stays a record and takes nothing from the
    // text in the defaults. Only y is added.
    placed.addMissing(dumpToObjectXML(Xml::parse("<Entity><x>0</x><y>3</y><zone>none</zone></Entity>")));
    placed.set("angle", 22.5);
    EXPECT_EQ(placed.integer("x"), 5);
    EXPECT_EQ(placed.integer("y"), 3);
    EXPECT_EQ(placed.record("zone").integer("w"), 1);
    EXPECT_EQ(placed.number("angle"), 22.5);
}

TEST(Record, ElementsAreFoundByAnAttributeOrByTheTextOfOneChild) {
    const Xml file = Xml::parse(R"(<all>
        <Entity/> <Entity CATEGORY="plank"/> <Entity CATEGORY="peg" n="1"/> <Entity CATEGORY="peg"/>
        <Button><name>play</name><name>play</name></Button> <Button id="right"><name>play</name></Button></all>)");
    const auto entities = file.children("Entity");
    // The first match wins, the one with n.
    EXPECT_EQ(getDataFromListWithPropertyXML(entities, "CATEGORY", "peg").attribute("n"), "1");
    // The first Entity has no CATEGORY at all, which must not be taken for an empty one.
    EXPECT_FALSE(getDataFromListWithPropertyXML(entities, "CATEGORY", ""));
    // The first Button has two names and is passed over, as the text is looked for only where
    // there is one such child. Upper and lower case differ.
    EXPECT_EQ(getChildWithPropertyXML(file, "name", "play").attribute("id"), "right");
    EXPECT_FALSE(getChildWithPropertyXML(file, "name", "Play"));
}

}  // namespace
