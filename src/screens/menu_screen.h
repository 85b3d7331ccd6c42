#pragma once

#include "assets/asset_bundler.h"
#include "engine/action_target.h"
#include "platform/xml.h"
#include "ui/ui_button.h"

#include <vector>

class UIBackground;

// A screen of the menus. It loads the pictures that its file names, builds itself from
// the file once they are there, and then comes and goes with MenuScreenManager::switchWindow.
class MenuScreen : public Sprite, public AssetBundler, public ActionTarget {
public:
    static constexpr const char* SCREENTYPE_LOADING = "loadingMenuScreen";
    static constexpr const char* SCREENTYPE_CHAPTER = "chapterMenuScreen";
    static constexpr const char* SCREENTYPE_METAGAME = "metaGameMenuScreen";
    static constexpr const char* SCREENTYPE_PROFILE = "profileMenuScreen";
    static constexpr const char* SCREENTYPE_EDITOR_MENU = "playerEditorLevelScreen";

    // The root element of the screen's file; of its buttons those whose TYPE is the name.
    MenuScreen(const Xml& data, const std::string& name);
    ~MenuScreen() override;

    // Loads the pictures and builds the screen; does nothing once it is built.
    void loadBundle();
    std::vector<AssetFile> BundleFiles() override;
    void onBundleLoadComplete() final;
    bool isBuilt() const { return _isBundleLoaded; }

    // What concrete screens do on top of the base. A screen may be shown before it is
    // built: then there is nothing to show yet.
    virtual void populateMenuScreen();
    virtual void onDisplay();
    virtual void onHide();
    virtual void cleanUp();
    virtual void onResize();
    virtual void update(double /*milliseconds*/) {}
    virtual void backButtonPressed();  // the back key of the device, and what buttons do that look like it

    bool isShown() const { return _shown; }

    // Everything that was built from the file but backgrounds, in its order.
    std::vector<UIButton*> getButtons() const;
    std::vector<UIObjectSubType_Image*> getImages() const;  // buttons are images too
    std::vector<UIObjectSubType_Text*> getTextFields() const;
    // The first of that name, or null.
    UIButton* findButton(const std::string& name) const;
    UIObjectSubType_Image* findContainer_Image(const std::string& name) const;
    UIObjectSubType_Text* findContainer_TextField(const std::string& name) const;

    void addAllEventListeners() { enableButtons(true); }
    void removeAllEventListeners() { enableButtons(false); }
    // A dragged button ignores clicks: a swipe moves all of them.
    void activateAllButtons() { setDragged(false); }
    // Those with the text in their name; without one, all.
    void setButtonVisibilty(bool visible, const std::string& text = {});
    void repositionBackground();

    bool get_areButtonActionsAllowed() const { return _localButtonActionsAllowed; }
    void set_areButtonActionsAllowed(bool allowed) { _localButtonActionsAllowed = allowed; }

    Weak<MenuScreen> mPreviousScreen;  // where the back key leads; a root screen has none
    Weak<MenuScreen> mNextScreen;
    std::string mUserID;  // whose levels it shows

protected:
    const NamedActions& namedActions() const override;

    // Shows an object of the file and keeps it in the list.
    void addDisplayObject(Ref<UIObjectSubType_Common> object);
    const Xml _XMLData;
    std::vector<Ref<UIObjectSubType_Common>> _displayObjectArray;
    Ref<UIBackground> _uiBackground;
    bool _shown = false;

private:
    void enableButtons(bool enable);
    void setDragged(bool dragged);
    void buildButton(const Xml& node);

    bool _isBundleLoaded = false;
    bool _localButtonActionsAllowed = true;
};
