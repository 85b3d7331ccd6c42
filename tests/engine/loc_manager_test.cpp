/*
 * Checks how texts are read from one table per language, filled with registered values and handed
 * to live labels. The fixture writes small tables into a temporary folder and points the game's
 * data there before a test calls initialize(). Reading ends in a later turn of the loop, which
 * reports ready or error to the listener; only then can a language be chosen. The manager is a
 * single instance shared by all these tests.
 */
#include "engine/loc_manager.h"

#include "game_folder.h"
#include "platform/files.h"
#include "platform/loop.h"
#include "temporary_folder.h"

#include <fstream>
#include <gmock/gmock.h>

namespace {

struct Label : Object {
    void changeText(const std::string& changed) { text = changed; }
    std::string text;
};

struct Listener : Object {
    void onReady(Event&) { ++ready; }
    void onError(Event&) { ++errors; }
    int ready = 0, errors = 0;
};

struct LocManagerTest : testing::Test {
    LocManagerTest() {
        std::filesystem::create_directory(folder.path + "/localization");
        // Each table holds its own language's name, so the text of "Language" tells which table is
        // in use.
        for (const std::string& language : texts.languageList()) write(language, "Language," + language);
        Files::setDataFolder(folder.path);
        texts.addEventListener(LocManager::LOC_MANAGER_READY, on<&Listener::onReady>(listener.get()));
        texts.addEventListener(Event::ERROR, on<&Listener::onError>(listener.get()));
    }
    // The temporary folder goes with the fixture, and later tests need the real data.
    ~LocManagerTest() override { Files::setDataFolder(gameFolder()); }

    void write(const std::string& language, const std::string& table) {
        std::ofstream(folder.path + "/localization/" + language + ".txt", std::ios::binary) << table;
    }
    void speak(const std::string& language) {
        texts.initialize();
        // The tables arrive during this turn, so a language can't be loaded before it.
        Loop::turn();
        texts.loadLanguage(language);
    }

    TemporaryFolder folder;
    LocManager& texts = LocManager::getInstance();
    Ref<Listener> listener = make<Listener>();
};

TEST_F(LocManagerTest, TextsComeFromTheTableWithTheirPlaceholdersFilled) {
    // Only the first comma separates an id from its text, and the space after it belongs to the
    // text. The table mixes both kinds of line ends, repeats an id, has lines without a text, and
    // ends inside a placeholder.
    write("english",
          "Level, %levelnumber%\r\n"
          "Twice,%points% and %points%, 100%!\n"
          "Twice,never seen\n"
          "\n"
          "no comma\r\n"
          "NotOne,% points% %-% %% %nobody_registered%points%\n"
          "Lines,one%endline%two\n"
          "Cut,%points");
    speak("english");
    texts.registerVar("levelnumber", 12);
    // The value looks like a placeholder itself. It must come out as it is, so filled text is not
    // searched a second time.
    texts.registerVar("points", "%levelnumber%");  // somebody's name, as he typed it

    // An id with one digit after an underscore falls back to the id before it, as Level_3 does to
    // Level, but Level_33 does not. Ids are told apart by case, the first of two equal ids wins,
    // and an unknown id is returned as its own text.
    for (const auto& [id, text] : std::initializer_list<std::pair<const char*, const char*>>{
             {"Level", " 12"},
             {"Twice", "%levelnumber% and %levelnumber%, 100%!"},
             {"NotOne", "% points% %-% %% %nobody_registered%points%"},
             {"Lines", "one\ntwo"},
             {"Cut", "%points"},
             {"Level_3", " 12"},
             {"Level_33", "Level_33"},
             {"Missing_3", "Missing_3"},
             {"level", "level"},
             {"1500", "1500"},
             {"", "NULL"}}) {
        EXPECT_EQ(texts.getStringByID(id), text) << id;
    }
}

TEST_F(LocManagerTest, AllLanguagesAreReadBeforeItIsReady) {
    texts.initialize();
    EXPECT_EQ(listener->ready, 0);
    Loop::turn();
    EXPECT_EQ(listener->ready, 1);
    for (const auto& [code, name] : std::initializer_list<std::pair<const char*, const char*>>{
             {"en", "english"}, {"fr", "french"}, {"de", "german"}, {"it", "italian"}, {"es", "spanish"}}) {
        // Takes the short code here and the full name elsewhere; currentLanguage() gives the full
        // name for both.
        texts.loadLanguage(code);
        EXPECT_EQ(texts.currentLanguage(), name);
        EXPECT_EQ(texts.getStringByID("Language"), name);
        EXPECT_EQ(texts.getLanguage(texts.getRealLanguage(name)), name);
        EXPECT_EQ(texts.getLanguageCode(name), code);
    }
    // An unknown language changes nothing, so the last one of the loop, Spanish, stays.
    texts.loadLanguage("klingon");
    EXPECT_EQ(texts.getStringByID("Language"), "spanish");
}

TEST_F(LocManagerTest, AMissingTableIsAnErrorAndNotAnEndlessWait) {
    std::filesystem::remove(folder.path + "/localization/german.txt");
    texts.initialize();
    Loop::turn();
    EXPECT_EQ(listener->ready, 0);
    EXPECT_EQ(listener->errors, 1);
}

TEST_F(LocManagerTest, LiveTextsFollowTheLanguageUntilTheyEnd) {
    speak("english");
    auto label = make<Label>(), removed = make<Label>(), ended = make<Label>();
    for (const auto& text : {label, removed, ended}) texts.addTextObject(text.get(), "Language");
    texts.removeTextObject(removed.get());
    // Drops the last reference while the label is still registered. The next change of language
    // must pass over it.
    ended.reset();
    texts.loadLanguage("french");
    EXPECT_EQ(label->text, "french");
    EXPECT_EQ(removed->text, "");
    // The label now follows this id instead of the former one. The table has no text for it, so
    // the id itself is shown.
    texts.addTextObject(label.get(), "OtherId");
    texts.updateTextObjects();
    EXPECT_EQ(label->text, "OtherId");
}

TEST_F(LocManagerTest, ALevelWithoutANameInTheLanguageShowsItsEnglishOne) {
    const Xml level = Xml::parse(
        "<level><LevelName><loc_name LANG='english'>Hill</loc_name>"
        "<loc_name LANG='french'>Colline</loc_name></LevelName></level>");
    const Xml italianOnly =
        Xml::parse("<level><LevelName><loc_name LANG='italian'>Collina</loc_name></LevelName></level>");
    speak("french");
    EXPECT_EQ(texts.getLevelName(level), "Colline");
    texts.loadLanguage("german");
    EXPECT_EQ(texts.getLevelName(level), "Hill");
    // Neither German nor English has a name here, and a name in a third language is not used in
    // their place.
    EXPECT_EQ(texts.getLevelName(italianOnly), "");
    EXPECT_EQ(texts.getLevelName(Xml::parse("<level/>")), "");
}

TEST_F(LocManagerTest, ButtonsShowTheStartOfALongName) {
    // Seven characters pass whole, the accented one included. With an eighth the first seven stay
    // and dots follow.
    EXPECT_EQ(LocManager::cutToButton("Pfützen"), "Pfützen");
    EXPECT_EQ(LocManager::cutToButton("Mañanas!"), "Mañanas...");
}

}  // namespace
