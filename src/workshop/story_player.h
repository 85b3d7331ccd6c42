#pragma once

#include "platform/app.h"
#include "platform/object.h"
#include "workshop/self_player.h"

#include <memory>
#include <string>

// Plays the story as somebody who knows every level: through its menus, popups, blockers and
// gates, to the last gate of a chapter, with the same pointer as a person. It finds where the
// road ends before the story does.
class StoryPlayer final : public Object {
public:
    explicit StoryPlayer(int chapter) : _chapter(chapter) {}

    // Once a frame. False when it is over, well or badly.
    bool play();
    const std::string& trouble() const { return _trouble; }
    bool isTired() const { return _isTired; }  // out of energy, or friends have to come: tomorrow it goes on

private:
    void playLevel();
    void walk();
    void visitFriends();
    void answer(const std::string& popup);
    bool tap(const std::string& name);
    void press(Point place);

    int _chapter;
    std::unique_ptr<SelfPlayer> _solution;  // of the level that is played
    std::string _level;
    int _lost = 0;  // tries in a row
    int _neededHearts = 0;
    int _searched = 0;     // presses in the list of friends since somebody was found there
    int _rests = 0;        // in the menu after the last gate
    std::string _visited;  // the last friend whose level was played
    bool _hasNoHearts = false, _hasShopped = false, _isTired = false, _isDone = false;
    double _nextStep = 0, _lastWin = 0;  // on the game's clock
    std::string _trouble;
};

// A new player, or the one whose progress is there, plays the chapter of that number, day
// after day; the first one if nobody says. Gives the program's result.
int playStory(const std::string& chapter, const App::Settings& settings);
