#pragma once

#include "platform/app.h"
#include "platform/object.h"
#include "workshop/self_player.h"

#include <memory>
#include <string>

class Popup;

// Plays the story as somebody who knows every level: through its menus, popups, blockers and
// gates, to the last gate of a chapter, with the same pointer as a person. It finds where the
// road ends before the story does. Now and then the game is closed as soon as a level is won;
// what the win has opened must be told all the same, and once.
class StoryPlayer final : public Object {
public:
    // The diary holds a line for each piece of news that the days before have told.
    StoryPlayer(int chapter, std::string diary) : _chapter(chapter), _diary(std::move(diary)) {}

    // Once a frame. False when it is over, well or badly.
    bool play();
    const std::string& trouble() const { return _trouble; }
    const std::string& diary() const { return _diary; }
    // Out of energy, or friends have to come: tomorrow it goes on.
    bool isTired() const { return _isTired || _isClosed; }
    bool isClosed() const { return _isClosed; }  // at a landing

private:
    void playLevel();
    void walk();
    void visitFriends();
    void answer(const Popup& popup);
    void read(const Popup& popup);
    void beginDiary();
    void checkDiary();
    bool tap(const std::string& name);
    void press(Point place);

    int _chapter;
    std::string _diary;
    std::string _news;                      // that are up
    std::unique_ptr<SelfPlayer> _solution;  // of the level that is played
    std::string _level;
    int _lost = 0;  // tries in a row
    int _neededHearts = 0;
    int _searched = 0;     // presses in the list of friends since somebody was found there
    int _rests = 0;        // in the menu after the last gate
    std::string _visited;  // the last friend whose level was played
    bool _hasNoHearts = false, _hasShopped = false, _isTired = false, _isDone = false;
    bool _isNew = false;  // the level that is played was never won
    bool _isClosed = false;
    double _nextStep = 0, _lastWin = 0;  // on the game's clock
    std::string _trouble;
};

// A new player, or the one whose progress is there, plays the chapter of that number, day
// after day; the first one if nobody says. Gives the program's result.
int playStory(const std::string& chapter, const App::Settings& settings);
