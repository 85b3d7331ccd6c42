#pragma once

#include "story/unlockable.h"

#include <vector>

class UnlockableBundle;
class UnlockableTheme;

// An object that the level editor offers.
class UnlockableEditorItem final : public Unlockable {
public:
    UnlockableEditorItem(const Xml& entry, UnlockableBundle* bundle);

    bool isUnlock(bool feedback) override;
    void unlock(bool feedback) override;

    // The name of its picture in the editor's palette.
    const std::string& textID() const { return _name; }
    int requiredLevelIDCompleted() const override;
    int requiredHearts() const override;  // to use it once while it is locked; 0: not for hearts
    UnlockableBundle* bundle() const { return _bundle; }

private:
    std::string _name;
    UnlockableBundle* _bundle;  // owns it
};

// Objects that come together, for a level won. The premium ones come with the theme.
class UnlockableBundle final : public Unlockable {
public:
    static constexpr const char* BUNDLE_TYPE_PREMIUM = "Premium";
    static constexpr const char* BUNDLE_TYPE_STARTER = "Starter";
    static constexpr const char* BUNDLE_TYPE_REGULAR = "Regular";

    UnlockableBundle(const Xml& entry, UnlockableTheme* theme);

    bool isUnlock(bool feedback) override;
    void unlock(bool feedback) override;
    int requiredHearts() const override { return _heartLevel; }

    const std::string& type() const { return _type; }
    bool isPremium() const { return _type == BUNDLE_TYPE_PREMIUM; }
    UnlockableTheme* unlockableTheme() const { return _theme; }
    const std::vector<Ref<UnlockableEditorItem>>& editorItems() const { return _editorItems; }

private:
    std::string _type;
    int _heartLevel;
    UnlockableTheme* _theme;  // owns it
    std::vector<Ref<UnlockableEditorItem>> _editorItems;
};

// The table of a chapter in the level editor. It is bought as a whole; what has been
// earned of it can be used before.
class UnlockableTheme final : public Unlockable {
public:
    explicit UnlockableTheme(const Xml& entry);

    bool isUnlock(bool feedback) override;
    void unlock(bool feedback) override;

    bool isBought() const;
    void setFakeUnlock() { _fakeUnlock = true; }  // something of it can be used
    const std::vector<Ref<UnlockableBundle>>& bundles() const { return _bundles; }

private:
    std::vector<Ref<UnlockableBundle>> _bundles;
    bool _fakeUnlock = false;
};
