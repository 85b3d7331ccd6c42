#pragma once

#include "platform/event.h"
#include "platform/xml.h"
#include "player/progress.h"
#include "story/mission_settings.h"

#include <vector>

// The grid of story levels: 4 chapters of 3 acts of 10 levels, and the catalogue (data/mission.xml) with
// their files and settings.
class MissionManager final : public EventDispatcher {
public:
    static constexpr int TEXMEX_CHAPTER = 1;
    static constexpr int FISH_CHAPTER = 2;
    static constexpr int CANDY_CHAPTER = 3;
    static constexpr int BBQ_CHAPTER = 4;
    static constexpr int MAX_CHAPTERS = Progress::CHAPTERS;
    static constexpr int EDITOR_GREYBOX_CHAPTER = 99;  // whose definitions the editor starts from
    static constexpr int AMOUNT_ACTS_PER_CHAPTER = Progress::ACTS;
    static constexpr int AMOUNT_LEVELS_PER_ACT = Progress::LEVELS / Progress::ACTS;
    static constexpr int AMOUNT_LEVELS_PER_CHAPTER = Progress::LEVELS;
    static constexpr int BONUS_LEVEL_NUMBER = 99;  // of every act
    static constexpr const char* ROOT_PATH = "data/map/";

    struct ActPlace {
        int chapter, act;
        bool operator==(const ActPlace&) const = default;
    };
    static ActPlace getNextChapterAndAct(int chapter, int act);  // -1 and -1 after the last one
    static int actOf(int level) { return (level + AMOUNT_LEVELS_PER_ACT - 1) / AMOUNT_LEVELS_PER_ACT; }

    // The act whose board is shown, or was last. Its bonus levels and its peppers are those that menus speak
    // of.
    static const ActPlace& shownAct() { return sShownAct; }
    static void showAct(const ActPlace& act);

    explicit MissionManager(const Xml& catalogue);

    const MissionSettings* getMissionSettings(int chapter, int act, int level) const;
    // The same, or no more than the place, for a level that the catalogue doesn't list.
    MissionSettings settingsOf(int chapter, int act, int level) const;

    // Loads the level's document into mMapData of DataLayer and raises "ready", at once when the file lies in
    // the bundle; "load_failed" when there is none.
    void loadMission(const MissionSettings& level);

private:
    void onLevelLoaded(Event& event);
    void onLevelFailed(Event& event);

    struct Mission {
        MissionSettings settings;
        std::string file;
    };
    const Mission* find(int chapter, int act, int level) const;

    inline static ActPlace sShownAct{TEXMEX_CHAPTER, 1};

    std::vector<Mission> _catalogue;
    Ref<Object> _loader;  // the level file that was asked for last
};
