#include "game_folder.h"
#include "level/level_fixture.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace {

// A level that is opened and saved, in play or in the editor, is the same level.
TEST(LevelWriter, WritesWhatTheBuilderHasRead) {
    std::map<std::string, std::string> first;  // what the first of the screens has written
    for (const App::Settings& screen :
         {App::Settings{}, App::Settings{.stageWidth = 900, .stageHeight = 650}}) {
        LevelFixture level(screen);
        MapOperations& map = *level.world().mapOperations();
        const auto save = [&] {
            map.saveMap(false, level.world().areaOffset(), "Soup");
            Xml document = map.xmlData().copy();
            for (Xml& entity : document.children("Entity")) {  // linked things get new ids at each load
                for (const char* id : {"id", "linkID"}) entity.remove(entity.child(id));
            }
            return document.toText();
        };
        for (const auto& file : std::filesystem::directory_iterator(gameFolder() + "/data/map/try")) {
            const std::string name = file.path().stem();
            SCOPED_TRACE(name);
            level.loadPackaged("try/" + name);
            level.step(2);
            const std::string played = save();
            EXPECT_EQ(first.try_emplace(name, played).first->second, played);
            EXPECT_EQ(map.levelName(), "Soup");

            level.world().setState(World::STATE_EDITOR);
            map.loadMap(false, level.world().areaOffset());
            EXPECT_EQ(save(), played);
        }
    }
}

}  // namespace
