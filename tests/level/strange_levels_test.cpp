// Levels come from other players: whatever stands in them, the game goes on.
#include "game_folder.h"
#include "level/level_fixture.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <random>

namespace {

// Damages a level by chance, though the same way for the same seed. All draws come from one
// generator, so adding, removing or reordering a draw changes what the seeds yield from that point
// on.
class Mutation {
public:
    explicit Mutation(unsigned seed) : _random(seed) {}

    // The list of elements is taken once, before the first change. Copies appended on the way are
    // therefore not picked in later rounds, though an element of the list can be changed several
    // times.
    void apply(Xml& document) {
        std::vector<Xml> elements = document.children();
        // One to six rounds. The check for emptiness keeps pick() from dividing by zero in a
        // document without elements.
        for (int changes = 1 + pick(6); changes > 0 && !elements.empty(); --changes) {
            Xml& element = elements[size_t(pick(int(elements.size())))];
            // Cases 0 to 2 come up once in six each; 3, 4 and 5 fall to the default, so half of
            // the rounds change a value.
            switch (pick(6)) {
                case 0:
                    document.appendCopy(element);
                    break;
                case 1:
                    element.setAttribute("CATEGORY", word());
                    break;
                case 2:
                    // The key is drawn without a look at what the element has, so it may come to
                    // stand there twice.
                    element.append(word(), value());
                    break;
                default:
                    changeValue(element);
            }
        }
    }

private:
    // Gives 0 to count - 1. The count must be above zero, which callers ensure by checking their
    // lists first. The remainder is taken before the cast to int, since a large number cast first
    // could turn negative and index before the start of a list.
    int pick(int count) { return int(_random() % unsigned(count)); }

    // Removes one value in a quarter of the cases and overwrites it in the others. An element
    // without values stays as it is, so a round may change nothing.
    void changeValue(Xml& element) {
        const std::vector<Xml> values = element.children();
        if (values.empty()) return;
        Xml chosen = values[size_t(pick(int(values.size())))];
        if (pick(4) == 0) {
            element.remove(chosen);
        } else {
            chosen.setText(value());
        }
    }

    // Keys and categories that mean something, in places where they may not.
    std::string word() {
        // The length is taken from the array itself, so a new entry joins the draw without further
        // edits. It also shifts which words the existing seeds pick.
        static const char* WORDS[] = {"x",
                                      "y",
                                      "width",
                                      "height",
                                      "angle",
                                      "type",
                                      "chapter",
                                      "id",
                                      "linkID",
                                      "objectSet",
                                      "startingX",
                                      "startingY",
                                      "objectSetSubgroupIndex",
                                      "collision_width",
                                      "action",
                                      "speed",
                                      "angleLimit",
                                      "isAutomated",
                                      "backAndForth",
                                      "isMirror",
                                      "layer",
                                      "animObject",
                                      "assetPath",
                                      "name",
                                      "subObjects",
                                      "offsetX",
                                      "character",
                                      "plank",
                                      "peg",
                                      "platform_entrance",
                                      "platform_exit",
                                      "stretcher",
                                      "smoker",
                                      "sun_blow",
                                      "cannon_rotator",
                                      "cannon_rotator_trigger",
                                      "stretch_gap",
                                      "stretch_house",
                                      "teleport_entrance",
                                      "teleport_death",
                                      "lime_wedge",
                                      "tortilla_empty",
                                      "red_pepper",
                                      "power_up",
                                      "background",
                                      "nothing"};
        return WORDS[pick(std::size(WORDS))];
    }
    // A third of the values are plain numbers; the others come from the table of awkward ones.
    std::string value() {
        // Among these are numbers at and beyond the limits of 32 and 64 bit integers, one too
        // large for a float, some that are not finite, names where a number may be expected, paths
        // that lead out of the folder, and bytes that are not UTF-8.
        static const char* VALUES[] = {"",
                                       "0",
                                       "-1",
                                       "1",
                                       "0.00001",
                                       "-0",
                                       "1e9",
                                       "-1e9",
                                       "1e300",
                                       "nan",
                                       "inf",
                                       "2147483647",
                                       "-2147483648",
                                       "99999999999999999999",
                                       "Yes",
                                       "Translate",
                                       "Rotate",
                                       "None",
                                       "Door",
                                       "Obstacle",
                                       "Peg",
                                       "Plank",
                                       "Fan",
                                       "Stretcher",
                                       "StretcherScale",
                                       "Teleport",
                                       "Smoker",
                                       "Cannon",
                                       "CannonRotator",
                                       "Mubos",
                                       "PowerUp",
                                       "Bar",
                                       "Eye_Tracker",
                                       "Rotating Point",
                                       "../../x",
                                       "/etc/passwd",
                                       "http://127.0.0.1/x.png",
                                       "id1",
                                       "\xff\xfe"};
        // pick(1200) gives 0 to 1199, so the numbers run from -100 to 1099 and some places lie off
        // a screen of 1024 by 768.
        return pick(3) == 0 ? std::to_string(pick(1200) - 100) : VALUES[pick(std::size(VALUES))];
    }

    std::mt19937 _random;
};

// Throws the character over the things of the level while a finger passes over them.
void play(LevelFixture& level, unsigned seed) {
    Character* character = level.entities().getLastCharacter();
    const auto& entities = level.entities().entityList();
    // Damage may leave a level without a character or without entities. The size also divides the
    // seed below, so it must not be zero.
    if (!character || entities.empty()) return;
    // Kept as a value, because the entity may move or vanish during the steps while the finger
    // still needs the place.
    const Point target = entities[seed % entities.size()]->position();
    character->setLaunched(true);
    // The character starts one unit to the left of the target and three above it. Its velocity of
    // {2, 6} is twice that offset, so it heads straight for the target.
    character->setPosition(target - Point{1, 3});
    // Box2D does not simulate a body that sleeps, and the character may have come to rest on its
    // platform.
    character->body()->setAwake(true);
    character->body()->setLinearVelocity({2, 6});
    // Positions of entities are in physics units and those of pointers in pixels, 30 to the unit.
    level.app.pointers().press(target * 30);
    for (int i = 0; i < 20; ++i) {
        level.step();
        // By the last frame the finger is 95 pixels to the right of the target and 57 below it.
        level.app.pointers().move(target * 30 + Point{i * 5.0, i * 3.0});
    }
    // The app is shared by all the levels, so the finger has to be up before the next one is
    // loaded.
    level.app.pointers().release(target * 30);
}

// Nothing is asserted about the damaged levels themselves: the test fails when one of them crashes
// the program or lets an exception out.
TEST(StrangeLevels, ArePlayedOrRefused) {
    std::vector<Xml> levels;
    // The iterator needs the full path, while readNow gets one relative to the data folder. The
    // order of the files is unspecified, so a seed may start from another level on another
    // machine.
    for (const auto& file : std::filesystem::directory_iterator(gameFolder() + "/data/map/try")) {
        levels.push_back(Xml::parse(Files::readNow("data/map/try/" + file.path().filename().string()).bytes));
    }
    // The seed is divided by this size below.
    ASSERT_FALSE(levels.empty());
    LevelFixture level;
    testing::internal::CaptureStderr();  // a line for each thing that is passed over
    for (unsigned seed = 0; seed < 1000; ++seed) {
        SCOPED_TRACE(seed);
        // The parsed levels serve many seeds, so the damage is done to a copy.
        Xml document = levels[seed % levels.size()].copy();
        Mutation(seed).apply(document);
        level.loadDocument(document);
        level.step(4);
        play(level, seed);
        // Seeds 0, 10, 20 and so on close their level. The others leave it open, so most loads
        // replace a running level and some start after a close.
        if (seed % 10 == 0) level.close();
    }
    // Ends the capture; the text itself is dropped.
    testing::internal::GetCapturedStderr();
}

}  // namespace
