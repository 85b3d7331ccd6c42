#pragma once

#include "story/unlockable_theme.h"
#include "story/unlockables.h"

#include <string>
#include <vector>

// Knows what the player may use, by the rules of data/unlockData.xml and data/bundleData.xml. What no rule
// names is open. To ask changes nothing: what has been earned opens when the progress changes (Story), and
// is owed to the player as news (SavedGame::oweNews).
class UnlockManager final : public Object {
public:
    void populateUnlockData(const Xml& document);
    void loadBundles(const Xml& document);
    void loadUnlockables();  // makes all rules anew

    // After a load: what is open already is no news.
    void initializeUnlockable();
    // Opens what has been earned since.
    void updateUnlockables();

    // What things are called as news. Characters and social elements have their names, and a lesson that of
    // its popup.
    static constexpr const char* NEWS_FOR_FRIENDS = "friends_";  // and the character who has joined
    static std::string newsOfBundle(const std::string& type, int chapter) {
        return type + std::to_string(chapter);
    }

    bool isCharacterUnlock(const std::string& character) const;
    bool isThemeUnlock(int chapter) const;
    bool isEditorItemUnlock(const std::string& textID) const;
    bool isSocialElementUnlock(const std::string& name) const;  // in any case
    bool isLevelUnlock(int chapter, int level) const;
    bool isActUnlock(int chapter, int act) const;
    bool isLastActComplete() const;
    int peppersForLastGate() const;

    const std::vector<Ref<UnlockableLevel>>& levels() const { return _levels; }
    // The rule, or none.
    UnlockableAct* getUnlockableAct(int chapter, int act) const;
    UnlockableLevel* getUnlockableLevel(int chapter, int level) const;
    UnlockableCharacter* getUnlockableCharacter(const std::string& character) const;
    UnlockableTheme* getUnlockableTheme(int chapter) const;
    UnlockableEditorItem* getUnlockableEditorItem(const std::string& textID) const;

    // What has been paid for. Who was bought doesn't play at once.
    void forceUnlockCharacter(const std::string& character);
    void forceUnlockTheme(int chapter);

private:
    void openEarned(bool isNews);
    void welcome(const UnlockableCharacter& character);

    Xml _unlockData;
    Xml _bundleData;
    std::vector<Ref<UnlockableLevel>> _levels;
    std::vector<Ref<UnlockableAct>> _acts;
    std::vector<Ref<UnlockableCharacter>> _characters;
    std::vector<Ref<UnlockableSocialElement>> _socialElements;
    std::vector<Ref<UnlockableTheme>> _themes;
};
