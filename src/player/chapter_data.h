#pragma once

#include "player/data_loader_set.h"

// The objects of every chapter and the boards of their acts, for the whole run.
class ChapterData final : public DataLoaderSet {
public:
    ChapterData();

    // Chapter 0 holds what all share, 99 the editor's grey boxes. A chapter that
    // there isn't gives the first. Read xmlDataObject.
    DataLoader* getChapterData(int chapter) const;
    DataLoader* getMetaGameData(int chapterIndex) const;  // from 0
};
