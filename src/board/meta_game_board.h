#pragma once

#include "board/level_node.h"
#include "platform/sprite.h"

#include <string>
#include <vector>

class MetaGameMenuScreen;

// The board of one act: its stops, the path between them, and the mark where the player stands. It shows
// what the progress says, and moves the player on.
class MetaGameBoard final : public Object {
public:
    explicit MetaGameBoard(MetaGameMenuScreen& screen);
    ~MetaGameBoard() override;

    // Another act: loads its pictures, then asks the screen to show it.
    void setCurrentChapter(int chapter, int act);
    void metaGameBoard_LoadGate_Check();
    void drawBoard();  // from its file, anew

    // Brings everything in line with the progress, and saves. To ask what is unlocked may unlock
    // something, which refreshes again.
    void refreshBoard();
    void updateChallenges();
    void updatePepperScore();

    void onDisplay();
    void onHide();
    void onResize();
    void update(double milliseconds);

    // The level that was played last is won: the player moves on.
    void completeLevel();
    void removeHeartBlocker(int level);  // the blocker has been paid for
    void autoComplete();                 // opens the gate and ends the act
    void removeGate();
    void handleSkullAnimFinish();  // the gate stands open

    int currentChapterID() const { return _currentChapterID; }
    int currentActID() const { return _currentActID; }
    int currentPlayedLevelID() const { return _currentPlayedLevelID; }  // -1 when none waits for its end
    void setCurrentPlayedLevelID(int level) { _currentPlayedLevelID = level; }

    // A blocker stands before the level that it blocks and has its number, so the first finds it.
    Node* getNode(int number) const;
    LevelNode* getNodeWithLevelID(int level) const;
    RewardNode* getCharacterNodeForUIButton(const UIButton* button) const;
    BlockerNode* blocker() const;
    GateNode* gate() const;

private:
    MetaGameMenuScreen& _screen;  // owns the board
    int _currentChapterID = -1;
    int _currentActID = -1;
    int _currentPlayedLevelID = -1;
    std::vector<Ref<Node>> _allNodesButton;  // in the order of the file
    bool _showAutoEndAct = false;            // the popup that ends the act waits for the gate
};
