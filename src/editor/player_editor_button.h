#pragma once

#include "ui/ui_button.h"

class PlayerEditorScreen;

// A button of the level editor: a tool, a table, a kind of things, a thing to build with,
// or an arrow of one of these lists. What it does follows from its name and its list.
class PlayerEditorButton : public UIButton {
public:
    PlayerEditorButton(const Xml& node, PlayerEditorScreen* menu);

    void onClick(Event& event) override;
    void onMouseDown(Event& event) override;
    void doUIButtonAction() override;

    void loadObject();  // places what it shows in the level

    void updateLockState();

    const std::string& list() const { return _list; }
    bool isArrow() const { return name().find("arrow") != std::string::npos; }
    int objectAngle() const { return _objectAngle; }

    static void setTrashMode(PlayerEditorScreen& menu, bool on);

private:
    void updateButtonBackground();
    void updateObject();
    void showPart(size_t index, bool visible);
    void chooseChapter();
    void chooseClassification();
    void chooseObject();
    int objectChapter() const;
    void createObject(int chapter) const;

    PlayerEditorScreen* _menu;  // owns it, but may drop it while it works
    std::string _list, _type, _category, _prefabPath, _loadClassification;
    int _chapter;  // whose thing it is; -1: that of the table that is shown
    int _objectAngle;
    int _loadChapter;
    std::string _itemName;  // its picture's, by which it is unlocked
};
