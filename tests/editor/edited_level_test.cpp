/*
 * Opens, changes and saves levels in the editor and compares the XML before and after. It covers
 * the maps under data/map, two sliders placed on one spot, and a test flight that has to leave the
 * building as it was. The comparisons rely on EditedLevel::saved(), which drops the ids.
 */
#include "editor/edited_level.h"

#include "engine/render_dimensions.h"
#include "level/interactive_element.h"
#include "level/translation_bar.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

TEST(LevelEditor, KeepsEveryLevelOfOursAsItIs) {
    EditedLevel editor;
    for (const auto& file :
         std::filesystem::recursive_directory_iterator(Files::dataFolder() + "/data/map")) {
        if (file.path().extension() != ".xml") continue;
        SCOPED_TRACE(file.path());
        // Files are read by a path relative to the data folder, while the paths of the iterator
        // begin with that folder.
        const Xml level =
            Xml::parse(Files::readNow(std::filesystem::relative(file, Files::dataFolder())).bytes);
        editor.openInEditor(level);
        const Xml saved = editor.saved();
        EXPECT_EQ(contentsOf(saved), contentsOf(level));

        // The first save may write the same contents in another form; from the second on the text
        // itself has to stay the same.
        editor.openInEditor(saved);
        EXPECT_EQ(editor.saved().toText(), saved.toText());
    }
}

// New pieces always land in the middle.
TEST(LevelEditor, EachOfTwoThingsAtOnePlaceKeepsItsRail) {
    EditedLevel editor;
    const auto expectRails = [&] {
        for (const auto& [category, length] :
             {std::pair{"cactus_boy", 100 / 30.0}, {"tortilla_full", 170 / 30.0}}) {
            const auto* slider = as<InteractiveElement>(editor.find(category));
            ASSERT_TRUE(slider && slider->translationBar()) << category;
            EXPECT_NEAR(slider->translationBar()->length(), length, 0.1) << category;
        }
    };
    for (const char* first : {"cactus_boy", "tortilla_full"}) {
        SCOPED_TRACE(first);
        editor.open(LevelFixture::platforms());
        for (const bool isFirst : {true, false}) {
            // True when it is the tortilla's turn: first in the tortilla_full round, second in the
            // cactus_boy round.
            if (isFirst == (first == std::string("tortilla_full"))) {
                editor.place("tortilla");
            } else {
                editor.world().loadPhysicObject("cactus_boy", RenderDimensions::getRenderingWidth() / 2.0,
                                                RenderDimensions::getEditorRenderingHeight() / 2.0, 1, 0);
            }
        }
        expectRails();
        editor.openInEditor(editor.saved());
        expectRails();
    }
}

TEST(LevelEditor, ATestFlightMovesNothingThatWasBuilt) {
    EditedLevel editor;
    editor.open(LevelFixture::platforms());
    editor.place("bowl_pair");
    editor.drag(editor.design(*editor.find("guacamole_bowl", 1)),
                editor.design(*editor.find("guacamole_bowl")) + Point{40, 30});
    playCurrentEditorMap(editor.world());
    editor.waitForLevel();
    const auto built = contentsOf(editor.world().mapOperations()->xmlData());
    for (const size_t which : {0, 1}) {
        PhysicEntity& bowl = *editor.find("guacamole_bowl", which);
        // Turning each bowl by one radian stands for what a flight does to it; restoring has to
        // undo that before the save.
        bowl.setAngle(bowl.angle() + 1);
    }
    editor.entities().restoreElementsToSave();
    EXPECT_EQ(contentsOf(editor.saved()), built);
}

}  // namespace
