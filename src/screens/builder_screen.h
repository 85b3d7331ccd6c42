#pragma once

#include "screens/menu_screen.h"
#include "ui/scrollable_container.h"

// The places for the player's own levels, in front of the level editor.
class BuilderScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    void populateMenuScreen() override;
    void onDisplay() override;
    void onHide() override;
    void cleanUp() override;

    // Opens an empty place in the editor; asks first for a level that would be replaced.
    void builderButtonPressed(const ActionArgs& args);
    // A level of the player's own, which is replaced by what is saved; a new one without an id.
    void openLevel(int id);
    // The next place opens with this, whatever it holds.
    void bring(const Xml& document) { _brought = document; }

    Ref<ScrollableContainer> mBuilderScroller;

private:
    const NamedActions& namedActions() const override;
    static std::optional<int> levelIn(int slot);  // nothing for a place that there isn't
    static void showSlot(UIButton& button);
    void showArrows(bool visible);

    Xml _brought;
};
