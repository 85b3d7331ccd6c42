#pragma once

#include "engine/action_target.h"
#include "screens/menu_screen.h"
#include "workshop/self_player.h"

// The picture book of the UI toolkit: every kind of element, on pages built from
// data/menu_screen/uiBook.xml. Developers leaf through it to see how an element
// looks and how it is written; a script that presses everything in it is its test.
class UIBook final : public MenuScreen {
public:
    // Opens the book in place of the game until the player closes the window. With a
    // folder it is leafed through by itself, saves its pictures there and ends.
    // Gives the program's result.
    static int open(const std::string& pictureFolder = {});

    UIBook(const Xml& data, const std::string& pictureFolder);

private:
    const NamedActions& namedActions() const override;
    void note(const ActionArgs& args);
    void turnTo(const ActionArgs& args);
    void wait(const ActionArgs& args);
    void speak(const ActionArgs& args);
    void fillMeter(const ActionArgs& args);
    void markAnchors(const ActionArgs& args);

    Ref<DisplayObject> build(const Xml& node);
    bool hasClip() const;
    void onFrame(Event& event);

    std::vector<Ref<UIObjectSubType_Common>> _pages;
    std::string _pressed;  // the last button that has acted
    std::unique_ptr<SelfPlayer> _leafing;
};
