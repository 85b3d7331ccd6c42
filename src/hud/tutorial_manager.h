#pragma once

#include "platform/object.h"

#include <string>

// Which tutorial a level shows. The engine root has none until tutorials exist.
class TutorialManager : public Object {
public:
    static constexpr const char* TUTORIAL_NONE = "tutorial_none";

    virtual const std::string& currentTutorial() const = 0;
    virtual bool isTutorialRunning() const = 0;
    virtual void initializeTutorial(const std::string& id) = 0;
    virtual void unpauseTutorial() = 0;
    virtual void stopTutorial() = 0;
};
