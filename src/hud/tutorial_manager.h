#pragma once

#include "platform/object.h"

#include <string>

// Which tutorial a level shows. The engine root has none until tutorials exist.
class TutorialManager : public Object {
public:
    static constexpr const char* TUTORIAL_NONE = "tutorial_none";
    static constexpr const char* TUTORIAL_SUPERCLEAN = "tutorial_superclean";
    static constexpr const char* TUTORIAL_SUPERCLEAN_SECOND = "tutorial_superclean_second";

    // Arrows on the chapter menu towards what has just been unlocked there.
    static constexpr const char* CHAPTER_TUTORIAL_FEATURED = "chapter_tutorial_featured";
    static constexpr const char* CHAPTER_TUTORIAL_TOP_WEEKLY = "chapter_tutorial_top_weekly";
    virtual bool isChapterTutorialFeaturedRunning() const { return false; }
    virtual bool isChapterTutorialTopWeeklyRunning() const { return false; }
    virtual void stopChapterTutorial(const std::string& /*id*/) {}

    virtual const std::string& currentTutorial() const = 0;
    virtual bool isTutorialRunning() const = 0;
    virtual bool isArrowTutorial() const = 0;  // only points at something
    virtual void initializeTutorial(const std::string& id) = 0;
    virtual void startChapterTutorial(const std::string& /*id*/) {}  // points at a button of the chapter menu
    virtual void pauseTutorial() = 0;
    virtual void unpauseTutorial() = 0;
    virtual void stopTutorial() = 0;
};
