#include "editor/edited_level.h"

#include "game_folder.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

TEST(LevelEditor, KeepsEveryLevelOfOursAsItIs) {
    EditedLevel editor;
    for (const auto& file :
         std::filesystem::recursive_directory_iterator(Files::dataFolder() + "/data/map")) {
        if (file.path().extension() != ".xml") continue;
        SCOPED_TRACE(file.path());
        const Xml level =
            Xml::parse(Files::readNow(std::filesystem::relative(file, Files::dataFolder())).bytes);
        editor.openInEditor(level);
        const Xml saved = editor.saved();
        EXPECT_EQ(contentsOf(saved), contentsOf(level));

        editor.openInEditor(saved);
        EXPECT_EQ(editor.saved().toText(), saved.toText());
    }
}

}  // namespace
