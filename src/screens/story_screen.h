#pragma once

#include "screens/menu_screen.h"
#include "story/mission_manager.h"
#include "ui/ui_background.h"

#include <array>

// Tells the story of the current chapter, page by page, before its first board.
class StoryScreen final : public MenuScreen {
public:
    using MenuScreen::MenuScreen;

    void populateMenuScreen() override;
    void onDisplay() override;
    void update(double milliseconds) override;

    void skipPage();  // after the last one: to the board
    void skipAllPages();
    void showCurrentPage();

    bool seen() const;  // the current chapter's, to its end, in this run
    bool isPlaying() const { return _isPlaying; }

private:
    struct Page {
        Ref<UIBackground> picture;
        double time;  // milliseconds
    };
    struct Story {
        std::vector<Page> pages;
        bool seen = false;
    };

    const NamedActions& namedActions() const override;
    Story& story() { return _stories.at(MissionManager::shownAct().chapter - 1); }

    std::array<Story, MissionManager::MAX_CHAPTERS> _stories;
    Ref<UIButton> _skipAllButton;
    size_t _currentPage = 0;
    double _shownSince = 0;
    bool _isPlaying = false;
};
