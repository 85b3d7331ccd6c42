/*
 * Gives StoryData a small story held in memory, whose files disagree in seven places, and compares
 * the whole list of faults. The files are parsed from literals, so the line numbers in the
 * expected messages follow from the line breaks in those literals. Wording and order count too, as
 * the lists must be equal.
 */
#include "workshop/story_data.h"

#include <gtest/gtest.h>

namespace {

DataFile file(const std::string& path, const std::string& text) {
    return {path, text, Xml::parse(text)};
}

TEST(StoryData, TellsWhatDoesntFitTogether) {
    // Some of it fits and must stay unmentioned: 1.xml uses the kitchen that chapter 1 has, the
    // goat stands on a board, and popup_tea exists. 2.xml wants a harbour that chapter 1 lacks,
    // and 3.xml is named by the mission but isn't in this list.
    const std::vector<DataFile> files = {
        file("data/chapters/chapter1.xml",
             "<c><Entity CATEGORY='background'><name>kitchen</name></Entity></c>"),
        file("data/map/1.xml", "<World><Background><name>kitchen</name></Background></World>"),
        file("data/map/2.xml", "<World><Background><name>harbour</name></Background></World>"),
        file("data/mission.xml",
             "<m><chapter NUMBER='1'><act><level NUMBER='1'><file>1.xml</file></level>\n"
             "<level NUMBER='2'><file>2.xml</file></level>\n<level "
             "NUMBER='3'><file>3.xml</file></level></act></chapter></m>"),
        file("data/unlockData.xml",
             "<u><Levels><Level levelID='2' chapterID='1' blockerID='goat'><Requirements><hearts>3</hearts>\n"
             "<levelCompleted chapterID='1'>9</levelCompleted></Requirements></Level>\n"
             "<Level levelID='3' chapterID='1' blockerID='cat'/></Levels><Tutorial>popup_tea</Tutorial>\n"
             "<Tutorial>popup_coffee</Tutorial></u>"),
        file("data/popups/a.xml", "<p><Popup><name>popup_tea</name></Popup></p>"),
        file(
            "data/chapters/metaGames/metagame_Chapter1.xml",
            "<b><Act ID='1'><Node TYPE='blocker_heart' ID='goat'><Button><action>2</action></Button></Node>\n"
            "<Node TYPE='blocker_staff' ID='dog'><Button><action>3</action></Button></Node></Act></b>"),
    };
    Faults faults;
    StoryData(files, faults).check();
    // The second line of unlockData.xml asks for level 9 of chapter 1, while the mission ends at
    // level 3. The cat has a level to unlock but no node on the board; the dog has a node but no
    // level.
    EXPECT_EQ(faults.lines(),
              (std::vector<std::string>{
                  "data/mission.xml:2: data/map/2.xml doesn't stand on the table of chapter 1",
                  "data/mission.xml:3: no level data/map/3.xml",
                  "data/unlockData.xml:2: the story has no level 1-9",
                  "data/unlockData.xml:3: no board has the blocker cat",
                  "data/chapters/metaGames/metagame_Chapter1.xml:1: nothing called heart_skip_chap1_act1 is "
                  "for sale",
                  "data/chapters/metaGames/metagame_Chapter1.xml:2: data/unlockData.xml doesn't say how many "
                  "staffMembers dog wants",
                  "data/unlockData.xml:4: no popup popup_coffee",
              }));
}

}  // namespace
