/*
 * Runs the data checks on the game as it is, where they must find nothing, and on a packaged copy
 * with extra files, where each fault must be told with its file and line. The second test writes
 * the elements of its table into those files, one to a line, and builds the expected reports from
 * the same table. Sound elements stand among the faulty ones, so a check that complains too much
 * fails as well.
 */
#include "workshop/check_data.h"

#include "assets/packaged_folder.h"
#include "platform/clock.h"
#include "platform/loop.h"
#include "ui/fake_manager.h"
#include "workshop/check_game.h"

#include <gmock/gmock.h>

namespace {

TEST(CheckData, FindsNothingInTheGame) {
    EXPECT_THAT(findGameFaults(), testing::IsEmpty());
    // The loop and the clock are shared by the whole program, so both are put back for the tests
    // that follow.
    Loop::clear();
    Clock::useReal();
}

struct Fault {
    const char *element, *told;  // told at the element's line; nothing for a sound one
};

// The packaged game with a few files more, an element in each of their lines.
TEST(CheckData, TellsFileAndLineOfEveryNameThatLeadsNowhere) {
    const auto engine = make<GombleEngine>();
    // Button actions are looked up with this manager. It knows count without a screen, so both
    // cuont and count on the screen s are faults.
    engine->install(make<ResizeManager>());
    const std::pair<const char*, std::vector<Fault>> files[] = {
        {"data/popups/faulty.xml",
         {
             {"<text><textID>Play</textID><width>1</width><height>1</height></text>", ""},
             {"<text><textID>Lpay</textID><width>1</width><height>1</height></text>",
              "no text Lpay in english french german italian spanish"},
             {"<text><textID>12</textID><width>9</width></text>", "text has no height"},
             {"<image><name>loadinganim</name></image>", ""},
             {"<image><name>loadingamin</name></image>", "nothing loads a picture called loadingamin"},
             {"<image><name>a</name><assetPath>assets/none.png</assetPath></image>",
              "no picture assets/none.png"},
             {"<image><name>b</name><assetPath>assets/effects/drop_red.png</assetPath></image>", ""},
             {"<image><name>b</name><assetPath>assets/effects/ember.png</assetPath></image>",
              "b is called assets/effects/ember.png, and assets/effects/drop_red.png at "
              "data/popups/faulty.xml:8"},
         }},
        {"data/menu_screen/faulty.xml",
         {
             {"<B><manager>EngineResizeManager</manager><buttonFunction>count</buttonFunction></B>", ""},
             {"<B><manager>EngineResizeManager</manager><buttonFunction>cuont</buttonFunction></B>",
              "no action EngineResizeManager cuont"},
             {"<B><manager>EngineResizeManager</manager><screen>s</screen><buttonFunction>count</"
              "buttonFunction></B>",
              "no action EngineResizeManager s count"},
             {"<B><manager>EngineNobody</manager><buttonFunction>count</buttonFunction></B>",
              "no action EngineNobody count"},
             {"<B><sound>silent</sound></B>", ""},
             {"<B><sound>clack</sound></B>", "no sound clack"},
             {"<B><animObject>dda</animObject><w>1</w><h>1</h></B>", "no animated object dda"},
             {"<B><animObject>red_pepper</animObject><w>1</w></B>", "B has no h"},
         }},
        {"data/animations/faulty.xml",
         {
             {"<anim_description NAME='d'><type>TWEEN</type><step><image>pepper_9_9</image></step>"
              "<step><trigger_fx>bang</trigger_fx></step></anim_description>",
              "no effect bang"},
             {"<anim_object NAME='o'><spritesheet>red_pepper</spritesheet><animations><animation "
              "USE_ASSET_DESCRIPTION='d'><playback>static</playback></animation></animations></anim_object>",
              "its animation d shows pepper_9_9, which is no frame of assets/levels/shared/red_pepper.png"},
             {"<anim_object NAME='p'><spritesheet>none</spritesheet></anim_object>",
              "Couldn't find AnimSpriteSheetInfo to match with, as specified in AnimObjectInfo p"},
             {"<particle_fx_description NAME='q'><type>EXPLOSION</type><imagesPath>assets</imagesPath>"
              "<image>q.png</image></particle_fx_description>",
              "no picture assets/q.png"},
         }},
        {"data/chapters/faulty.xml",
         {
             {"<Entity CATEGORY='log'><type>Obstacle</type><width>1</width><height>1</height></Entity>", ""},
             {"<Entity CATEGORY='fog'><type>Bar</type><width>1</width><height>1</height></Entity>", ""},
             {"<Entity CATEGORY='dog'><type>Obstacel</type><width>1</width><height>1</height></Entity>",
              "no type of object Obstacel"},
         }},
        {"data/map/faulty.xml",
         {
             {"<Entity CATEGORY='platform_exit'><chapter>2</chapter></Entity>", ""},
             {"<Entity CATEGORY='platform_exti'><chapter>2</chapter></Entity>",
              "a level of chapter 2 can't hold platform_exti"},
         }},
        {"data/character/evaluators__sis.xml",
         {
             {"<Character><animation TYPE='launch'><condition>LAUNCHED</condition></animation></Character>",
              ""},
             {"<Character><animation TYPE='launch'><condition>LUANCHED</condition></animation></Character>",
              "conditions know no LUANCHED"},
             {"<Character><animation TYPE='lunch'><condition>LAUNCHED</condition></animation></Character>",
              "sis_animObj has no animation for lunch"},
         }},
    };
    const std::string game = Files::dataFolder();
    const PackagedFolder folder;
    // Nothing is written into these two, so links to the game's own folders are enough.
    for (const char* part : {"assets", "localization"}) {
        std::filesystem::create_directory_symlink(game + "/" + part, folder.place(part));
    }
    // The faulty files go into data, so it has to be a real copy; through a link they would end up
    // in the game itself.
    for (const char* part : {"data", "server"}) {
        std::filesystem::copy(game + "/" + part, folder.place(part),
                              std::filesystem::copy_options::recursive);
    }
    std::vector<std::string> told;
    for (const auto& [path, faults] : files) {
        std::string text = "<file>\n";
        for (size_t i = 0; i < faults.size(); ++i) {
            // An element whose literal is split in the table is still one line here, since
            // adjacent literals are joined.
            text += std::string(faults[i].element) + "\n";
            if (*faults[i].told) told.push_back(path + (":" + std::to_string(i + 2)) + ": " + faults[i].told);
        }
        folder.write(path, text + "</file>\n");
    }
    // The order of the reports is free, but one too many fails just like one too few.
    EXPECT_THAT(findDataFaults(), testing::UnorderedElementsAreArray(told));
}

}  // namespace
