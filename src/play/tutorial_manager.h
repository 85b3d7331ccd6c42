#pragma once

#include "platform/object.h"
#include "player/saved_game.h"

#include <string>

// Which lesson is current in a level; nothing of that is saved. What a lesson shows is the
// UiManager's, what it says a popup's, and which level has which lesson stands in the data
// of the act boards. On the chapter menu arrows teach, until the player has gone there.
class TutorialManager final : public Object {
public:
    static constexpr const char* TUTORIAL_NONE = "tutorial_none";
    static constexpr const char* TUTORIAL_GAME_ELEMENT = "tutorial_game_element";  // a popup and no more

    // One ability, free of charge. Nobody is launched before it is used. The others stand with their
    // abilities, in economy/abilities.cpp.
    static constexpr const char* TUTORIAL_SUPERCLEAN = "tutorial_superclean";
    static constexpr const char* TUTORIAL_SUPERCLEAN_SECOND = "tutorial_superclean_second";

    // An arrow of the same name points at what to do until the launch.
    static constexpr const char* TUTORIAL_ARROW_LAUNCH = "tutorial_arrow_launch";
    static constexpr const char* TUTORIAL_ARROW_ROTATE = "tutorial_arrow_rotate";
    static constexpr const char* TUTORIAL_ARROW_SLIDE = "tutorial_arrow_slide";
    static constexpr const char* TUTORIAL_ARROW_POKE = "tutorial_arrow_poke";
    static constexpr const char* TUTORIAL_ARROW_RUB = "tutorial_arrow_rub";
    static constexpr const char* TUTORIAL_ARROW_FLIGHT =
        "tutorial_arrow_flight";  // this one after the launch

    // Arrows on the chapter menu towards what has just been unlocked there.
    static constexpr const char* CHAPTER_TUTORIAL_FEATURED = "chapter_tutorial_featured";
    static constexpr const char* CHAPTER_TUTORIAL_TOP_WEEKLY = "chapter_tutorial_top_weekly";

    void initializeTutorial(const std::string& id);
    void pauseTutorial() { _isTutorialRunning = false; }
    void unpauseTutorial() { _isTutorialRunning = true; }
    void stopTutorial();  // also gives back all input that the lesson had taken

    const std::string& currentTutorial() const { return _currentTutorial; }
    bool isTutorialRunning() const { return _isTutorialRunning; }
    bool isArrowTutorial() const;
    bool isAbilityTutorial() const;

    void startChapterTutorial(const std::string& id) { SavedGame::getInstance().oweNews(id); }
    void stopChapterTutorial(const std::string& id) { SavedGame::getInstance().setNewsTold(id); }
    bool isChapterTutorialRunning(const std::string& id) const {
        return SavedGame::getInstance().isNewsOwed(id);
    }

private:
    bool _isTutorialRunning = false;
    std::string _currentTutorial = TUTORIAL_NONE;
};
