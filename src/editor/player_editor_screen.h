#pragma once

#include "editor/tutorial_gomble.h"
#include "screens/menu_screen.h"

#include <map>

class PhysicEntity;
class PlayerEditorButton;
class World;

// The screen around a level that is being built: the tables at the left, the kinds of
// things at the right, the things themselves below, and the tools. The three lists are
// carousels: they show as many buttons as have room, and arrows when there are more.
//
// Its buttons are made anew whenever another table or kind is shown.
class PlayerEditorScreen final : public MenuScreen {
public:
    static constexpr int MAX_HORIZONTAL = 4;  // buttons that a list shows at a time
    static constexpr int MAX_VERTICAL = 7;
    static constexpr int LEFT_ARROW_SHADOW_WIDTH = 3;

    // Who makes the game's levels has all pieces and the file tools, and neither the lesson nor offers. What
    // the player has reached stays as it is.
    static inline bool sIsForAuthors = false;
    static bool isLessonDue();

    using MenuScreen::MenuScreen;

    std::vector<AssetFile> BundleFiles() override;
    void populateMenuScreen() override;
    void onDisplay() override;
    void onHide() override;
    void onResize() override;
    void update(double milliseconds) override;

    // A level is there, to be built on. The palette shows its table, and fingers move what it holds.
    void takeLevel(World& level);

    // What the palette offers. Setting it shows nothing yet; showChapter does.
    int currentChapterDisplay() const { return _currentChapterDisplay; }
    void setCurrentChapterDisplay(int chapter) { _currentChapterDisplay = chapter; }
    void showChapter(int chapter);
    const std::string& currentClassificationDisplay() const { return _currentClassificationDisplay; }
    void setCurrentClassificationDisplay(const std::string& kind) { _currentClassificationDisplay = kind; }

    void arrangeLists();
    void moveList(const std::string& list, int direction = 1);
    static int listDirection(int angle) { return angle == -90 || angle == 180 ? 1 : -1; }
    void setSpecialButtonVisible(bool visible);

    // For the lesson in building.
    void changeButtonsVisibilityWithException(const std::vector<std::string>& names, bool visible = false);
    void changeSpecificButtonMouseClick(const std::vector<std::string>& names, bool enabled = false);
    void changeGhostAssetVisibility(bool visible);
    void updateGhostAssetPosition();
    void isGhostOccupied(const PhysicEntity* entity);  // tells the lesson

    // The lesson: whether it runs, what its step has waited for, and its end.
    bool isTutorialActive() const { return _tutorial && !_tutorial->isTutorialCompleted(); }
    void meetRequirement(const std::string& name);
    void resetTutorial();

private:
    using Buttons = std::vector<PlayerEditorButton*>;
    struct ButtonList {
        Point step;  // from one button to the next
        std::string anchor;
        int offsetX = 0, offsetY = 0;
        Buttons buttons;
        bool isHorizontal() const { return step.x > 0; }
        int capacity() const { return isHorizontal() ? MAX_HORIZONTAL : MAX_VERTICAL; }
    };

    bool isOffered(const Xml& button) const;
    void positionList(const ButtonList& list);
    static void setVisibleButtonFromList(const ButtonList& list);
    void setObjectHighlights(bool on);
    UIObjectSubType_Image* ghost() const;

    int _currentChapterDisplay = 1;
    std::string _currentClassificationDisplay = "classification_static";
    std::map<std::string, ButtonList> _lists;  // by name
    std::string _deleteImage;                  // marks what can be deleted
    Ref<TutorialGomble> _tutorial;
};
