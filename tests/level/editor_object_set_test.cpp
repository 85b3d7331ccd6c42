/*
 * Loads levels whose elements carry set numbers and looks at what the editor makes of them.
 * Elements of one set are gathered in an EditorObjectSet, where partners are linked by id and
 * things are grouped with the element on which they lie. The tests find members by their place in
 * the set, and this place follows the order of loading, not the order in the level text.
 */
#include "level/editor_manager.h"
#include "level/level_fixture.h"

#include <gtest/gtest.h>

namespace {

struct EditorObjectSetTest : testing::Test {
    // Writes an entity of the given set. Chapter 0 holds the things shared by the chapters, so a
    // wrong chapter would look for the category in the wrong place.
    static std::string inSet(int set, const std::string& category, int x, int y, int chapter = 1) {
        return LevelFixture::entity(category, x, y, "<objectSet>" + std::to_string(set) + "</objectSet>",
                                    chapter);
    }
    EditorManager& editor() { return *level.world().editorManager(); }
    const EditorObjectSet& set(size_t number) { return *editor().individualObjectSetArray()[number]; }
    PhysicEntity& member(size_t number, size_t place) {
        return *as<PhysicEntity>(set(number).entityArray()[place].get());
    }

    LevelFixture level;
};

TEST_F(EditorObjectSetTest, LinksWhatWorksTogether) {
    level.load(LevelFixture::platforms() + inSet(0, "tomato", 100, 100) +
               inSet(1, "teleport_entrance", 300, 100, 0) + inSet(1, "teleport_exit", 500, 100, 0) +
               inSet(2, "squirter", 300, 300) + inSet(2, "smoker", 500, 300));
    // Each half of a pair names the other one, and the id must also lead back to the same entity
    // in the level.
    for (size_t pair : {1u, 2u}) {
        EXPECT_FALSE(member(pair, 0).id().empty());
        EXPECT_EQ(member(pair, 0).linkId(), member(pair, 1).id());
        EXPECT_EQ(member(pair, 1).linkId(), member(pair, 0).id());
        EXPECT_EQ(level.entities().getEntityById(member(pair, 0).linkId()), &member(pair, 1));
    }
    // A tomato alone in its set has no partner and so gets no id.
    EXPECT_TRUE(member(0, 0).id().empty());
}

TEST_F(EditorObjectSetTest, GroupsThingsWithTheElementThatTheyLieOn) {
    level.load(LevelFixture::platforms() + inSet(0, "peg", 110, 100, 0) + inSet(0, "cactus_mad", 100, 100) +
               inSet(0, "cactus_mad", 300, 100) + inSet(0, "peg", 310, 100, 0) +
               inSet(0, "red_pepper", 600, 100, 0));
    // Gives the number of the group within the set, or -1 for a thing that lies on nothing.
    const auto groupOf = [&](Entity& entity) { return set(0).getEntitySubgroupIndex(&entity); };
    std::vector<int> groups;
    for (const auto& entity : set(0).entityArray()) groups.push_back(groupOf(*entity));
    // So the order is the peg at 110, the peg at 310, the pepper, then the cactus at 100 and the
    // one at 300. The pegs share the numbers of the cacti 10 pixels beside them, and the pepper at
    // 600 lies on nothing.
    EXPECT_EQ(groups, (std::vector{0, 1, -1, 0, 1}));  // the shared things of chapter 0 come first

    // Place 3 is the cactus at 100. When it goes to {10, 10} its peg keeps the 10 pixels between
    // them, a third of a unit, and the other group stays where it was.
    auto& moved = member(0, 3);
    const_cast<EditorObjectSet&>(set(0)).moveObjectSet({10, 10}, &moved);
    EXPECT_NEAR(member(0, 0).position().x, 10 + 10 / 30.0, 1e-9);
    EXPECT_NEAR(member(0, 1).position().x, 310 / 30.0, 1e-9);
}

// Else it would leave the level with a stranger that is dragged at the other end.
TEST_F(EditorObjectSetTest, WhatLiesOnNothingIsBoundToNothing) {
    // The group is written into the level text as an earlier save would have left it, so loading
    // has to check it against where things lie.
    const auto stored = [](const char* category, int x, int chapter, const std::string& group) {
        return LevelFixture::entity(category, x, 100, "<objectSet>0</objectSet>" + group, chapter);
    };
    const std::string first = "<objectSetSubgroupIndex>0</objectSetSubgroupIndex>";
    struct Case {
        const char* where;
        std::string peg, tomato;
    };
    // Peg and tomato are 500 pixels apart. In the first case a peg without a number might be taken
    // for one of group 0, in the second its old number would match the new group of the tomato.
    for (const Case& c : {Case{"the loose one has no group", "", first}, {"it has an old one", first, ""}}) {
        SCOPED_TRACE(c.where);
        level.load(LevelFixture::platforms() + stored("peg", 100, 0, c.peg) +
                   stored("tomato", 600, 1, c.tomato));
        // The peg comes first because it belongs to chapter 0. Both the group in the set and the
        // number on the entity have to be -1, as the latter is what gets stored.
        EXPECT_EQ(set(0).getEntitySubgroupIndex(&member(0, 0)), -1);
        EXPECT_EQ(member(0, 0).objectSetSubgroupIndex(), -1) << "as it will be saved";
        EXPECT_EQ(member(0, 1).objectSetSubgroupIndex(), 0);
    }
}

TEST_F(EditorObjectSetTest, NumbersMoveUpWhenASetHasGone) {
    level.load(LevelFixture::platforms() + inSet(0, "tomato", 100, 100) + inSet(1, "tomato", 300, 100));
    const EditorObjectSet* second = &set(1);
    EXPECT_EQ(editor().getObjectSetID(second), 1);
    // The tomato was the only member of set 0, so the set goes with it and the one behind moves
    // from 1 to 0. The pointer to that one stays good.
    level.entities().deleteEntity(&member(0, 0));
    EXPECT_EQ(editor().getObjectSetID(second), 0);
    EXPECT_EQ(editor().getObjectSetID(nullptr), -1);
}

}  // namespace
