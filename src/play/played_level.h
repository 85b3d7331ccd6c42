#pragma once

#include "economy/challenge.h"
#include "engine/owned.h"
#include "story/mission_settings.h"

// Which level is played, and what that means: made by whoever launches it, handed on through the whole
// session, and gone when the menus are back. The root has it while there is one.
class BusySign;

class PlayedLevel final : public Object {
public:
    enum class Kind {
        Story,
        Bonus,
        Challenge,  // of a friend, on a level of the story or another one
        Friends,    // from a player's page
        Featured,
        TopWeekly,
        Built,  // by the player: in the editor, or on a test flight
        Trial,  // by itself, for who makes levels
    };
    explicit PlayedLevel(Kind ofKind, const MissionSettings& itsSettings = {})
        : kind(ofKind), settings(itsSettings) {}

    const Kind kind;
    MissionSettings settings;  // its place in the story, its name and what it pays; others have a name alone
    std::string owner;         // who has built it,
    int mapID = 0;             // and which of theirs it is
    Ref<Challenge> challenge;
    Xml document;  // comes when it is launched, unless its launcher has it

    // What its stop on the board teaches, until it is won.
    struct Lessons {
        std::string game, arrow, popup;
    } lessons;
    bool isPaid = false;       // an energy has been spent on its tries
    Owned<BusySign> busySign;  // from its launch until it is there

    // Tries count, and it has settings of its own.
    bool isOfStory() const {
        return kind == Kind::Story || (kind == Kind::Challenge && challenge && challenge->isStoryLevel());
    }
    // Those of players have their names in their documents.
    bool isNamedByItself() const { return !isOfStory() && kind != Kind::Bonus; }
};

// Whether a level of that kind is played.
bool isPlayed(PlayedLevel::Kind kind);
// The settings of the level of the story that is played, or null.
const MissionSettings* playedStoryLevel();
