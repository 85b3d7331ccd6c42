#pragma once

#include <string>

// What the catalogue says of one level.
struct MissionSettings {
    int chapter = 0;
    int act = 0;    // under which the catalogue lists it
    int level = 0;  // 1 to 30 within the chapter, 99 for the bonus level of the act
    std::string nameId;
    std::string textID;  // a text of the level's HUD that is shown while it is played

    int minNumBounces = 0;  // up to which a win earns the minimum-bounce bonus
    int bonusEndTime = 0;   // seconds of play up to which time is paid
    int maxBonusValue = 0;  // for a win in no time

    bool isEndUserExperience = false;  // its first win ends the first steps of a new player
    bool sendTelemetryFirstTimeCompletion = false;

    std::string name() const;  // a name that is no text id shows itself
};
