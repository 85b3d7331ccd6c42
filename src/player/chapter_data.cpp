/*
 * Adds the data files of all chapters in a fixed order and finds a loader by its place in it. The
 * index constants and the order of the add calls in the constructor must match, so change them
 * together.
 */
#include "player/chapter_data.h"

#include "player/progress.h"

namespace {

constexpr int CHAPTERS = Progress::CHAPTERS;
constexpr int EDITOR_GREYBOX_CHAPTER = 99;

// The chapters from 0, the editor's, the boards from chapter 1.
constexpr int EDITOR = CHAPTERS + 1;
// If CHAPTERS were 5, the chapters would be 0 to 5, the editor 6 and the board of chapter 1 would
// be 7, which getMetaGameData(0) returns.
constexpr int FIRST_BOARD = EDITOR + 1;

}  // namespace

ChapterData::ChapterData() {
    for (int chapter = 0; chapter <= CHAPTERS; ++chapter) {
        add("data/chapters/chapter" + std::to_string(chapter) + ".xml");
    }
    add("data/chapters/editor.xml");
    for (int chapter = 1; chapter <= CHAPTERS; ++chapter) {
        add("data/chapters/metaGames/metagame_Chapter" + std::to_string(chapter) + ".xml");
    }
}

DataLoader* ChapterData::getChapterData(int chapter) const {
    if (chapter == EDITOR_GREYBOX_CHAPTER) return loaders()[EDITOR].get();
    return loaders()[chapter >= 0 && chapter <= CHAPTERS ? chapter : 1].get();
}

DataLoader* ChapterData::getMetaGameData(int chapterIndex) const {
    return loaders().at(FIRST_BOARD + chapterIndex).get();
}
