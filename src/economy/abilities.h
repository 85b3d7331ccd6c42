#pragma once

#include <string>

class SavedGame;

// The six abilities of the family, and what each is called where it is met. Everything that
// lists abilities goes through this table.
struct FamilyAbility {
    const char* name;       // to all of the game: "TRAJECTORY_ABILITY"
    const char* character;  // who has it; the whole family has the last one: ""
    const char* lootKind;   // in a mystery box, and the animation of the power-up that holds it
    const char* picture;    // ends the names of its pictures: "gift_small_trajectory"

    const char* startAmount;  // in data/initialData.xml

    const char* catalogueWord;  // of its packs in the catalogue: "trajectory_pack_1"
    const char* promoName;      // in an offer, and its picture there
    const char* buyTitle;       // text over its packs
    const char* buyMetric;      // counts who looks at them
    const char* useMetric;      // counts where it is used

    // In a level: its button in the bar, and that of its character in the menu, with the
    // picture that the menu shows while it is locked and the arrow that a lesson lets bounce.
    const char* hudButton;
    const char* menuButton;
    const char* menuCount;
    const char* menuLock;
    const char* menuArrow;
    const char* lessons[2];  // in which it is free
    bool menuEndsLesson;     // else the player still has to tap something in the level
    bool barEndsLesson;

    int (SavedGame::*getCharges)() const;
    void (SavedGame::*setCharges)(int count);

    bool isTaughtBy(const std::string& tutorial) const;
    int charges() const;
    void addCharges(int amount) const;  // saving is the caller's
};

extern const FamilyAbility ABILITIES[6];

// The ability that has this value in that column; null when there is none:
// findAbility(&FamilyAbility::lootKind, "magnet_ability").
const FamilyAbility* findAbility(const char* FamilyAbility::*column, const std::string& value);
const FamilyAbility* findTaughtAbility(const std::string& tutorial);
