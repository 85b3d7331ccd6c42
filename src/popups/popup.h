#pragma once

#include "assets/asset_bundler.h"
#include "assets/asset_manager.h"
#include "engine/owned.h"
#include "popups/popup_button.h"

class BusySign;
class PopupMotion;
class ScrollableElement;

// A window over the game. It is made from its definition in a popup file and lives
// for the whole run; its content is built once, when its pictures are there. Each
// time it is asked for, its set-up (see popup_group.h) writes into it.
class Popup : public UIObjectSubType_Image, public AssetBundler {
public:
    explicit Popup(const Xml& definition = {});
    ~Popup() override;

    // Loads the pictures, then builds the content. Only the first call does anything. The busy sign covers
    // the screen meanwhile when it is to be shown.
    void loadBundle(bool isToBeShown = false);
    int bundleState() const { return _bundlerState; }

    // By name, the first of it; null when there is none.
    UIObjectSubType_Image* findImageObject(const std::string& name) const;  // not inside buttons
    UIObjectSubType_Text* findTextObject(const std::string& name) const;    // also inside buttons
    PopupButton* findButton(const std::string& name) const;

    // For set-ups. What the popup doesn't have is passed over.
    void write(const std::string& textName, const Value& text);
    void say(const std::string& textName, const std::string& textId);  // in the player's language
    void show(const std::string& name, bool visible = true);           // every element of that name
    void hide(const std::string& name) { show(name, false); }
    // Shows another picture in its place, as large as the one before.
    void replaceImage(const std::string& name, const UIObjectSubType_Image* source);
    void replaceImage(const std::string& name, const Bitmap* picture);

    // What the set-up keeps for the popup's actions.
    const Value& arg() const { return _arg; }
    void setArg(Value arg) { _arg = std::move(arg); }

    // Called when it comes onto the screen and when it leaves.
    virtual void onDisplay();
    virtual void onHide();
    void playAnimatedButtons();

    // From now on it grows into its place, a little with each frame.
    void popUp();
    void advance();
    void draw(Canvas& canvas) override;

    // Hidden, while another popup lies over it, it also takes no presses.
    void setVisible(bool visible) override;

    // Milliseconds that whoever asks for it lets pass first.
    double delay() const { return _definition.number("delay"); }
    unsigned showHud() const { return _showHud; }  // what of the menu HUD is shown in it: MenuHUD's flags
    const std::vector<Ref<UIObjectSubType_Image>>& imageArray() const { return _imageArray; }
    const std::vector<Ref<PopupButton>>& buttonArray() const { return _buttonArray; }
    ScrollableElement* scrollElement() const;

    void addChild(Ref<DisplayObject> child) override;
    std::vector<AssetFile> BundleFiles() override;
    void onBundleLoadComplete() override;

protected:
    // In this order, so that buttons lie over texts and texts over pictures.
    virtual void createImages();
    virtual void createTexts();
    virtual void createButtons();
    virtual void createScrollableElement();
    // The kind of list that it has.
    virtual Ref<ScrollableElement> createList(const Xml& node, bool horizontal, bool vertical) const;

    const Xml _definition;
    std::vector<Ref<PopupButton>> _buttonArray;
    std::vector<Ref<UIObjectSubType_Image>> _imageArray;
    std::vector<Ref<UIObjectSubType_Text>> _textArray;
    Ref<ScrollableElement> _scrollElement;

private:
    void enableInteractions(bool enable);
    void drawChildren(Canvas& canvas, int begin, int end);

    int _ownChildren = 0;  // those behind them are guests, such as the counters of the menu HUD
    Ref<PopupMotion> _entrance;
    int _bundlerState = AssetManager::STATE_BUNDLER_IDLE;
    Owned<BusySign> _busySign;  // until its pictures are there, when somebody waits for them
    unsigned _showHud = 0;
    Value _arg;
};
