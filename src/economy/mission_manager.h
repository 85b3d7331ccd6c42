#pragma once

#include "platform/event.h"

// The grid of story levels: which one is played. The catalogue of their settings
// joins when the menus need it.
class MissionManager : public EventDispatcher {
public:
    static constexpr int TEXMEX_CHAPTER = 1;
    static constexpr int FISH_CHAPTER = 2;
    static constexpr int CANDY_CHAPTER = 3;
    static constexpr int BBQ_CHAPTER = 4;
    static constexpr int MAX_CHAPTERS = 4;
    static constexpr int EDITOR_GREYBOX_CHAPTER = 99;  // whose definitions the editor starts from

    inline static int sCurrentChapter = TEXMEX_CHAPTER;
    inline static int sCurrentAct = 1;
    inline static int sCurrentLevel = 1;  // 1 to 30
};
