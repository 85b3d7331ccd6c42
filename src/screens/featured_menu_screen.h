#pragma once

#include "screens/menu_screen.h"
#include "server/shared_constants.h"

#include <array>

// Six levels that the game's makers recommend. They are fetched when the screen is made.
class FeaturedMenuScreen final : public MenuScreen {
public:
    FeaturedMenuScreen(const Xml& data, const std::string& name);

    void onDisplay() override;

    // Plays the level of the button's number, from 1; nothing happens before it is there.
    void featuredButtonPressed(const ActionArgs& args);

private:
    const NamedActions& namedActions() const override;

    std::array<Xml, SharedConstants::NUMBER_OF_FEATURED_MAPS> _levels;
};
