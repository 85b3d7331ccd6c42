// What the level's code expects of the data that players see in every table.
#include "game_folder.h"

#include <gtest/gtest.h>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <sstream>

namespace {

using Names = std::set<std::string>;

// A file that can't be read fails the test but still returns an empty document, in which later
// searches find nothing. ASSERT is no choice here, as it needs a function that returns void.
pugi::xml_document load(const std::string& path) {
    pugi::xml_document document;
    EXPECT_TRUE(document.load_file((gameFolder() + "/data/" + path).c_str())) << path;
    return document;
}

// The events that every type of animated object answers, and those that it raises.
struct Events {
    // Both are keyed by the NAME of the type, the same word that an entity gives as its
    // animObject.
    std::map<std::string, Names> answered, raised;
};

// Joins two files: the types list their animations with the event that starts each, and every
// animation points by name to a description whose steps raise events.
Events eventsOf(const std::string& file) {
    const auto types = load("animations/anim_object_info__" + file + ".xml");
    const auto descriptions = load("animations/anim_asset_descriptions__" + file + ".xml");
    Events events;
    for (const auto& found : types.select_nodes("//animation")) {
        const pugi::xml_node animation = found.node();
        // The name belongs to the type two levels above the animation, not to the animation
        // itself.
        const std::string type = animation.parent().parent().attribute("NAME").value();
        // An animation without an event adds an empty word, which does no harm because words()
        // yields no empty ones to look for.
        events.answered[type].insert(animation.child_value("event"));
        // If no description has that name, the node is empty and its loop runs zero times, so the
        // animation counts as raising nothing.
        const auto description = descriptions.first_child().find_child_by_attribute(
            "anim_description", "NAME", animation.attribute("USE_ASSET_DESCRIPTION").value());
        for (const pugi::xml_node step : description.children("step")) {
            events.raised[type].insert(step.child_value("event_self"));
            // Events for the object itself and for a linked one go into the same set; the
            // contracts don't tell them apart.
            events.raised[type].insert(step.child_value("event_linked"));
        }
    }
    return events;
}

// Which entities of a chapter, as an XPath condition: by their type, so that a new kind is asked, too.
struct Contract {
    // The answers and raises are lists parted by spaces, and an entity has to fulfil the whole
    // list. An empty one asks for nothing.
    const char *entities, *answers, *raises;
};

// An entity may fall under several rows and then owes the sum of them: a Cannon has to answer
// shoot_raw and also the six enter events.
const Contract SHARED[] = {
    {"@CATEGORY='red_pepper'", "default", ""},
    {"type='PowerUp'",
     "energy hearts magnet_ability trajectory_ability superclean_ability remove_ability stop_ability "
     "skip_ability",
     ""},
    {"type='Cannon'", "shoot_raw", "ShootCharacterFromAutoCannon"},
    {"type='CannonRotator'", "shoot", "ShootCharacterFromCannon ShootCharacterFromCannon_Finished"},
    {"type='Cannon' or type='CannonRotator'",
     "enter enter_cannon_dad enter_cannon_mom enter_cannon_sis enter_cannon_bros enter_cannon_gpop", ""},
    {"contains(@CATEGORY, '_entrance')", "teleport_enter", "teleport_enter_finished"},
    {"contains(@CATEGORY, '_exit')", "teleport_exit", "teleport_exit_finished"},
    {"@CATEGORY='magnetzone'", "magnet_on", ""},
    {"@CATEGORY='trajectoryzone'", "trajectory_on", ""},
};

// These are looked up in the chapters' own files. In a condition a bare word such as isAutomated
// asks whether that child exists, whatever it contains, so such an obstacle owes five events:
// three from its general row and two more.
const Contract THEMED[] = {
    {"@CATEGORY='platform_exit'", "hit victory", ""},
    {"type='Ornament'", "poke gomblebounce", ""},
    {"type='Obstacle'", "hit delete_ability_shake bouncy", ""},
    {"type='Obstacle' and isAutomated", "stop_ability stop_ability_highlight", ""},
    {"type='Smoker'",
     "rub_stage2 rub_stage3 rub_stage4 fade_in clean_ability_small superclean_ability_highlight", ""},
    {"@CATEGORY='squirter'", "squirt", "goo_fade_in"},
    {"type='StretchHouse'", "0 1 2 3 clean_ability superclean_ability_highlight", ""},
    {"type='StretcherScale'", "flame 0 1 2 3", ""},
};

// The array's size is deduced, so a row can be added to a table without a count to keep in step.
template <size_t COUNT>
void expectKept(const Contract (&contracts)[COUNT], const std::string& chapter,
                const std::string& animations) {
    SCOPED_TRACE(chapter);
    const auto definitions = load("chapters/" + chapter + ".xml");
    const Events events = eventsOf(animations);
    auto words = [](const char* text) {
        std::istringstream stream(text);
        return std::vector<std::string>(std::istream_iterator<std::string>(stream), {});
    };
    for (const Contract& contract : contracts) {
        // For the condition type='Cannon' the search reads //Entity[type='Cannon'].
        const auto entities =
            definitions.select_nodes(("//Entity[" + std::string(contract.entities) + "]").c_str());
        // Without this check a condition that no longer matches, say after a category was renamed,
        // would pass without asking anything.
        EXPECT_FALSE(entities.empty()) << contract.entities;
        for (const auto& entity : entities) {
            const std::string category = entity.node().attribute("CATEGORY").value();
            const std::string type = entity.node().child_value("animObject");
            // Stops here, because at() below throws for a type that isn't in the map.
            ASSERT_TRUE(events.answered.contains(type)) << category;
            for (const std::string& event : words(contract.answers))
                EXPECT_TRUE(events.answered.at(type).contains(event)) << category << " ignores " << event;
            for (const std::string& event : words(contract.raises))
                EXPECT_TRUE(events.raised.at(type).contains(event)) << category << " never raises " << event;
        }
    }
}

}  // namespace

// A cannon whose shot raises no event, for one, would keep the character for ever.
TEST(LevelData, AnswersTheEventsOfTheGameAndRaisesThoseItWaitsFor) {
    expectKept(SHARED, "chapter0", "common");
    // Each chapter is held against its own animations, and must contain at least one entity for
    // every row of THEMED.
    for (const std::string chapter : {"chapter1", "chapter2", "chapter3", "chapter4"})
        expectKept(THEMED, chapter, chapter);
}
