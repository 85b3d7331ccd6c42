#pragma once

#include "board/board_path.h"
#include "board/board_pictures.h"
#include "board/level_node.h"
#include "board/pinata.h"
#include "story/story_node.h"

class MetaGameMenuScreen;
struct LevelScore;
class UIBackground;

// The board of one act: its stops, the path between them, and the mark where the player stands. It shows
// what the progress says, and moves the player on by the rules of ActRules.
class MetaGameBoard final : public Object {
public:
    explicit MetaGameBoard(MetaGameMenuScreen& screen);
    ~MetaGameBoard() override;

    // Another act: loads its pictures, then asks the screen to show it. Only the act in progress and
    // completed ones may be opened, since drawBoard() writes what the player's place says of their levels.
    void setCurrentChapter(int chapter, int act);
    void metaGameBoard_LoadGate_Check();
    void drawBoard();  // from its file, anew

    // Brings everything in line with the progress, and saves. To ask what is unlocked may unlock something,
    // which refreshes again.
    void refreshBoard();
    void updateChallenges();
    void updatePepperScore();

    void onDisplay() { _isOnDisplay = true; }
    void onHide();
    void onResize();
    void update(double milliseconds);

    // The level that was played last is won: the player moves on.
    void completeLevel();
    void removeHeartBlocker(int level);  // the blocker has been paid for
    bool areGateRequirementsMet() const;
    void autoComplete();  // opens the gate and ends the act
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
    void refreshOnce();
    void updateRewards();
    bool isWon(const RewardNode& reward) const;
    void drawPath();
    Point nearestLevel(Point place) const;
    void setSwirlieOnButton(bool delayed);
    void hideMark();

    // Moving on.
    void updateBlocker();
    void updateGate();
    void changeCurrentNode(Node* node, bool delayed = false);
    int storyPosition(const Node* node) const;
    LevelScore* recordOf(int level) const;
    bool mayEnter(int level) const;
    void verifyEndOfUserExperience() const;

    MetaGameMenuScreen& _screen;  // owns the board
    int _currentChapterID = -1;
    int _currentActID = -1;
    int _currentPlayedLevelID = -1;
    Ref<BoardPictures> _pictures;

    // Everything lies over the screen's own things, but for the background below them.
    Ref<UIBackground> _background;
    Ref<UIObjectSubType_Common> _view;
    Ref<BoardPath> _path;
    Ref<UIObjectSubType_Image> _swirlieImage;  // turns round the node where the player stands
    Ref<Pinata> _pinata;

    std::vector<Ref<Node>> _allNodesButton;  // in the order of the file
    std::vector<StoryNode> _story;           // what the player's place counts,
    std::vector<Node*> _gameNodes;           // and the nodes of these
    BlockerNode* _blocker = nullptr;
    GateNode* _gate = nullptr;
    Node* _currentNode = nullptr;

    bool _isOnDisplay = false;
    bool _isRefreshing = false, _refreshAgain = false;
    bool _showAutoEndAct = false;  // the popup that ends the act waits for the gate
};

// That of the menus' act screen; null before there is one.
MetaGameBoard* currentBoard();
