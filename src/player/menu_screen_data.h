#pragma once

#include "player/data_loader_set.h"

// What the menu screens, the menu HUD and the in-level HUD are built from, for the
// whole run. Read xmlDataObject.
class MenuScreenData final : public DataLoaderSet {
public:
    MenuScreenData();

    const Ref<DataLoader> mChapterMenuScreenData;
    const Ref<DataLoader> mMetaGamesMenuScreenData;
    const Ref<DataLoader> mUIData;  // the in-level HUD
    const Ref<DataLoader> sPlayerEditorData;
    const Ref<DataLoader> sPlayerEditorLevelMenuData;
    const Ref<DataLoader> sProfileMenuData;
    const Ref<DataLoader> sStoryScreenData;
    const Ref<DataLoader> sFeaturedScreenData;
    const Ref<DataLoader> sTopWeeklyScreenData;
    const Ref<DataLoader> sChallengeScreenData;

    DataLoader* MenuScreenHUDData() const { return _menuHudData.get(); }
    DataLoader* SocialData() const { return _socialData.get(); }

private:
    Ref<DataLoader> _menuHudData;
    Ref<DataLoader> _socialData;
};
