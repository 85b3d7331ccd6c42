#pragma once

#include "story/unlockable.h"

#include <vector>

class UnlockableBundle;
class UnlockableTheme;

// An object that the level editor offers: it comes with its bundle.
class UnlockableEditorItem final : public Unlockable {
public:
    UnlockableEditorItem(const Xml& entry, UnlockableBundle* bundle);

    bool isEarned() const override;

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

    bool isEarned() const override;
    int requiredHearts() const override { return _heartLevel; }

    const std::string& type() const { return _type; }
    bool isPremium() const { return _type == BUNDLE_TYPE_PREMIUM; }
    bool isStarter() const { return _type == BUNDLE_TYPE_STARTER; }
    const std::vector<Ref<UnlockableEditorItem>>& editorItems() const { return _editorItems; }

private:
    std::string _type;
    int _heartLevel;
    UnlockableTheme* _theme;  // owns it
    std::vector<Ref<UnlockableEditorItem>> _editorItems;
};

// What the level editor offers of one chapter. It can be entered as soon as something there can be used.
class UnlockableTheme final : public Unlockable {
public:
    explicit UnlockableTheme(const Xml& entry);

    bool isEarned() const override;
    void unlock() override;  // it has been bought: all its bundles come with it

    bool isBought() const;
    const std::vector<Ref<UnlockableBundle>>& bundles() const { return _bundles; }

private:
    std::vector<Ref<UnlockableBundle>> _bundles;
};
