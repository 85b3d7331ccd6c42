#pragma once

#include "story/unlockable_theme.h"
#include "story/unlockables.h"

#include <string>
#include <vector>

// Decides what the player may use, by the rules of data/unlockData.xml and
// data/bundleData.xml. What no rule names is open. To ask may unlock, with a popup and
// a sound: never ask inside a loop over what a popup may change, nor to write a log.
class UnlockManager final : public Object {
public:
    void populateUnlockData(const Xml& document);
    void loadBundles(const Xml& document);
    void loadUnlockables();  // makes all rules anew; each is locked until somebody asks

    // Which levels are open and won follows from the acts that are done and from the
    // player's place on the board: this finds it out at the start, and unlocks silently.
    void initializeUnlockable();
    void updateUnlockables(bool feedback = true);

    bool isCharacterUnlock(const std::string& character);
    bool isThemeUnlock(int chapter);
    bool isEditorItemUnlock(const std::string& textID);
    bool isSocialElementUnlock(const std::string& name);  // in any case
    bool isLevelUnlock(int chapter, int level);
    bool isLevelComplete(int chapter, int act, int level) const;
    bool isActUnlock(int chapter, int act);
    bool isActComplete(int chapter, int act) const;
    bool actRequirementsMet(int chapter, int act);
    bool isLastActComplete() const;

    // The rule, or none.
    UnlockableAct* getUnlockableAct(int chapter, int act) const;
    UnlockableLevel* getUnlockableLevel(int chapter, int level) const;
    UnlockableCharacter* getUnlockableCharacter(const std::string& character) const;
    UnlockableTheme* getUnlockableTheme(int chapter) const;
    UnlockableEditorItem* getUnlockableEditorItem(const std::string& textID) const;

    // What has been paid for. They save.
    void forceUnlockLevel(int chapter, int level);
    void forceUnlockCharacter(const std::string& character, bool refreshBoard);
    void forceUnlockTheme(int chapter);

private:
    Xml _unlockData;
    Xml _bundleData;
    std::vector<Ref<UnlockableLevel>> _levels;
    std::vector<Ref<UnlockableAct>> _acts;
    std::vector<Ref<UnlockableCharacter>> _characters;
    std::vector<Ref<UnlockableSocialElement>> _socialElements;
    std::vector<Ref<UnlockableTheme>> _themes;
};
