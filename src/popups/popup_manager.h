#pragma once

#include "engine/action_target.h"
#include "platform/event.h"
#include "popups/popup.h"
#include "popups/popup_ids.h"
#include "popups/popup_motion.h"

#include <deque>
#include <functional>

// Shows one popup at a time. One that is asked for while another is up lies over it, and the other comes back
// afterwards, as it lay. Those that have time stand in a queue until nothing is up any more.
//
// Whoever asks only says the id and what the popup is about:
//
//     popups->showPopup(PopupManager::POPUP_ACT_LOCKED);
//     popups->showPopup(PopupManager::POPUP_ADD_ABILITY, {AbilityManager::STOP_ABILITY});
//
// What is written into it then, and what its buttons do, stands in popup_group.h.
class PopupManager : public EventDispatcher, public ActionTarget, public PopupIds {
public:
    // The popup files, in the order in which the game reads them. The first is there from the start.
    static constexpr int BUNDLE_PRELOADED = 0;
    static constexpr int BUNDLE_CHAPTER = 1;
    static constexpr int BUNDLE_HUD = 2;
    static constexpr int BUNDLE_TUTORIAL = 3;
    static constexpr int BUNDLE_ENDGAME = 4;

    PopupManager();
    ~PopupManager() override;

    // Makes the popups that need no file.
    void start();
    // Reads a popup file; what it defines and isn't there yet is made. Dispatches
    // FileEventLibrary::POPUP_LOADED each time it is asked.
    void loadPopupBundle(int index);

    // Asks for a popup; it comes up in one of the next frames. One that is shown
    // already isn't set up again. A forced one waits in the queue instead of lying over what is shown.
    virtual void showPopup(const std::string& id, const ActionArgs& args = {}, bool forceQueue = false);
    virtual void hidePopup();             // the topmost
    void hideAllPopups();                 // but those that wait
    void dismiss(const std::string& id);  // this one, also when it lies below others or waits
    void forgetRequests();                // nobody needs to know any more what waits
    // Before all that wait: it lies over whatever is up.
    void interruptWith(const std::string& id);
    // The pause, over what is shown. Not while it, or the login of the social network, is up already.
    virtual void showPausePopup();
    void update();  // once a frame

    // Something went off to friends: it is heard, and bursts out of the button that sent it.
    void celebrateSending();

    // While a button gives way under a finger nothing may come between it and what it does:
    // popups that are asked for meanwhile wait until it has acted.
    void holdRequests();
    void endHold() { _heldUntil = 0; }

    // Whether a popup is shown or waits for its turn: the game behind it takes no presses.
    virtual bool isPopupShown() const;
    Popup* getCurrentPopupDisplayed() const;
    Popup* popupOf(const DisplayObject& part) const;  // on screen, with this in it
    bool isShowing(const std::string& id) const;
    Popup* getPopup(const std::string& id) const;  // null before its file has been read
    std::vector<std::string> popupNames() const;

    virtual void redrawCurrentPopups();  // on top of all else
    void addBackdropToCurrentScreen();
    void removeBackdropFromCurrentScreen();
    void changeMouseManagerLock(bool lock);

    Ref<Popup> mCurrentPopup;       // the lowest on screen
    Ref<Popup> mCurrentChildPopup;  // the topmost over it, which hides all others

private:
    const NamedActions& namedActions() const override;

    // On screen, and where the menu HUD was when it came, to go back there.
    struct Layer {
        Ref<Popup> popup;
        unsigned hudFlags = 0;
        Weak<Sprite> hudContainer;
    };
    enum class Turn { Over, Now, Last };

    void createPopups(const Xml& document);
    void addChildToGombleEngine(const Ref<DisplayObject>& object);
    void bundleXMLLoadComplete(Event& event);

    void ask(const std::string& id, const ActionArgs& args, Turn turn);
    bool holds(const std::string& id, std::function<void()> request);  // false when nothing is pressed
    bool isAskedFor(const Ref<Popup>& popup) const;
    void showNext();
    void close(const Ref<Popup>& popup);
    void arrange();
    Layer layerFor(const Ref<Popup>& popup);
    static void returnHud(const Layer& closed);
    // What has just been taken off the screen leaves its picture, which follows it soon.
    void leavePicture(const Ref<DisplayObject>& object, const PopupMotion::Way& way);
    void advanceMotion();

    std::vector<Ref<Popup>> _popupArray;
    std::vector<std::string> _awaited;    // asked for, and their pictures are on their way
    std::vector<Layer> _layers;           // the lowest first; only the topmost is seen
    std::vector<Ref<Popup>> _childQueue;  // come over them with the next frames, the last one first
    std::deque<Ref<Popup>> _showQueue;    // come when all of these have gone

    Ref<Sprite> _backdrop;
    std::vector<Ref<PopupMotion>> _leaving;
    bool _hasClosed = false;  // since the last frame

    std::vector<std::pair<std::string, std::function<void()>>> _heldRequests;  // each for a popup
    double _heldUntil = 0;  // on the game's clock, at the latest
};
