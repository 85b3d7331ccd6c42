#pragma once

#include "board/board_path.h"
#include "board/board_pictures.h"
#include "board/level_node.h"
#include "board/pinata.h"

class MetaGameMenuScreen;
struct LevelScore;
class UIBackground;

// The board of one act: its stops, the path between them, and the mark where the player stands. It only
// draws: what is won and open says Story, and what has changed since the last look comes alive in
// refreshBoard().
class MetaGameBoard final : public Object {
public:
    explicit MetaGameBoard(MetaGameMenuScreen& screen);
    ~MetaGameBoard() override;

    // Another act: loads its pictures, then asks the screen to show it.
    void setCurrentChapter(int chapter, int act);
    void metaGameBoard_LoadGate_Check();  // once they are there
    void drawBoard();                     // from its file, anew

    void refreshBoard();  // brings everything in line with the progress
    void updateChallenges();
    void updatePepperScore();

    void onDisplay() { _isOnDisplay = true; }
    void onHide();
    void onResize();
    void update(double milliseconds);

    // Before the player's eyes: its news wait until it stands open.
    bool isGateOpening() const { return _isOnDisplay && _isGateOpening; }
    void handleSkullAnimFinish() { _isGateOpening = false; }

    int currentChapterID() const { return _currentChapterID; }
    int currentActID() const { return _currentActID; }

    // A blocker stands before the level that it blocks and has its number, so the first finds it.
    Node* getNode(int number) const;
    LevelNode* getNodeWithLevelID(int level) const;
    RewardNode* getCharacterNodeForUIButton(const UIButton* button) const;
    BlockerNode* blocker() const { return _blocker; }
    GateNode* gate() const { return _gate; }
    // Where the player stands; null in a completed act.
    const Node* currentNode() const { return _currentNode; }

private:
    // Building and showing.
    void addPictures(const Xml& act);
    void addNodes(const Xml& act);
    void fitBetweenBottleAndFriends();
    void showProgress();
    void updateRewards();
    bool isWon(const RewardNode& reward) const;
    void drawPath();
    Point nearestLevel(Point place) const;
    void setSwirlieOnButton(bool delayed);
    void hideMark();

    // Following the player.
    void followProgress();
    void followGate();
    void moveMark(bool isNew = false);
    bool isDone() const;
    bool isBlockerPassed() const;
    Node* stopOfPlayer() const;
    int stateOf(const LevelNode& level) const;
    LevelScore* recordOf(int level) const;

    MetaGameMenuScreen& _screen;  // owns the board
    int _currentChapterID = -1;
    int _currentActID = -1;
    Ref<BoardPictures> _pictures;

    // Everything lies over the screen's own things, but for the background below them.
    Ref<UIBackground> _background;
    Ref<UIObjectSubType_Common> _view;
    Ref<BoardPath> _path;
    Ref<UIObjectSubType_Image> _swirlieImage;  // turns round the node where the player stands
    Ref<Pinata> _pinata;

    std::vector<Ref<Node>> _allNodesButton;  // in the order of the file
    std::vector<Node*> _gameNodes;           // what the player's place counts
    BlockerNode* _blocker = nullptr;
    GateNode* _gate = nullptr;
    Node* _currentNode = nullptr;

    bool _isOnDisplay = false;
    bool _isGateOpening = false;
};

// That of the menus' act screen; null before there is one.
MetaGameBoard* currentBoard();
