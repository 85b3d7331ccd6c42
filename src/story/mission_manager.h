#pragma once

#include "platform/event.h"
#include "platform/xml.h"
#include "player/progress.h"
#include "story/mission_settings.h"

#include <vector>

// The grid of story levels: 4 chapters of 3 acts of 10 levels, which of them is
// played, and the catalogue (data/mission.xml) with their files and settings.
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

    // Where the player is. A level that loads sets the chapter to that of its background.
    inline static int sCurrentChapter = TEXMEX_CHAPTER;
    inline static int sCurrentAct = 1;
    inline static int sCurrentLevel = 1;  // 1 to 30, or that of a bonus level

    // A level of the grid is played, in the story or as a challenge: tries count, and
    // its own settings.
    static bool isStoryLevelPlayed();

    static int actOf(int level);  // the bonus level belongs to the act that is played

    explicit MissionManager(const Xml& catalogue);

    void setLevel(int chapter, int level);  // without moving to its act
    int currentLevel() const { return sCurrentLevel; }
    void setCurrentLevel(int level) { sCurrentLevel = level; }
    int currentAct() const { return sCurrentAct; }
    void setCurrentAct(int act);  // of the current chapter, with the peppers caught there
    // The same, then loads its document into mMapData of DataLayer and raises "ready",
    // at once when the file lies in the bundle; "load_failed" when there is none.
    void goToMission(int chapter, int level);
    void setNextLevel(bool stay = false);

    struct ActPlace {
        int chapter, act;
        bool operator==(const ActPlace&) const = default;
    };
    static ActPlace getNextChapterAndAct(int chapter, int act);  // -1 and -1 after the last one

    const MissionSettings* getMissionSettings(int chapter, int act, int level) const;
    // Those of the level that is played. Its name may be set for levels of other players.
    const MissionSettings& missionSettings() const { return _missionSettings; }
    void setMissionName(const std::string& name) { _missionSettings.nameId = name; }

    std::string currentOwner;  // of the player's level that is played

private:
    void onLevelLoaded(Event& event);
    void onLevelFailed(Event& event);

    struct Mission {
        MissionSettings settings;
        std::string file;
    };
    const Mission* find(int chapter, int act, int level) const;

    std::vector<Mission> _catalogue;
    MissionSettings _missionSettings;
    Ref<Object> _loader;  // the level file that was asked for last
};
