#pragma once

#include "screens/menu_screen.h"
#include "screens/top_weekly_panel.h"
#include "server/command_status.h"

// The players' levels that were rated best this week. It fetches them when it is made;
// "topweekly_loaded_event" on mEventDispatcher tells that all of it has ended, well or badly.
class TopWeeklyMenuScreen final : public MenuScreen {
public:
    TopWeeklyMenuScreen(const Xml& data, const std::string& name);

    void populateMenuScreen() override;
    void onDisplay() override;
    void onHide() override;
    void cleanUp() override;

    bool loadingComplete() const { return _loadingComplete; }
    void topWeeklyButtonPressed(const ActionArgs& args);  // plays the button's level

    EventDispatcher mEventDispatcher;

private:
    const NamedActions& namedActions() const override;

    void onTable(const std::string& table);
    void askWhatIsRated();
    void onRatedAnswer(const CommandResult& result);
    void onRequestEnded();
    void updateScrollableContainer();

    std::vector<TopWeeklyMap> _maps;
    Ref<TopWeeklyPanel> _panel;
    size_t _openRequests = 0;
    bool _loadingComplete = false;
};
