#pragma once

#include "engine/action_target.h"
#include "ui/press_feedback.h"
#include "ui/ui_object.h"

class ToolTip;
class TouchArea;
class Visit;

// A button built from one node. A press plays its sound, lets it grow and shrink,
// and then calls the function that the node names (see ActionTarget). Engine input
// is off meanwhile, so one press at a time reaches its action; none does once the player has gone on, or sees
// something else in the button's place.
class UIButton : public UIObject {
public:
    static constexpr double DISABLE_BUTTON_ALPHA_VALUE = 0.4;  // how a disabled button looks

    // Without mouse children the button hears every press over any part of it.
    explicit UIButton(const Xml& node, bool mouseChildren = false);
    ~UIButton() override;

    // Decides whether a click counts, and starts what follows it.
    virtual void onClick(Event& event);
    virtual void onMouseDown(Event&) {}
    virtual void onMouseUp(Event&) {}

    // Runs the action, without sound and feedback.
    virtual void doUIButtonAction();

    // Clicks and the tooltip, on or off. Screens switch them when they come and go.
    virtual void enableInteractions(bool enable);
    void setVisible(bool visible) override;
    bool hits(Point point) override;

    void addTooltipListeners();
    void removeTooltipListeners();
    void clearTooltip();

    // Nothing has opened behind it yet: a press sounds as "lockedSound" of its node says.
    void setSoundsLocked(bool locked) { _soundsLocked = locked; }

    // What the action gets; the first place is kept for the button itself.
    ActionArgs& actionArgs() { return _actionArgs; }
    // The node's first number; owners keep the id of a level or a page in it.
    int action() const;

    const std::string& assetPath() const { return _assetPath; }
    bool isButtonSocial() const { return _isSocial; }
    // Who isn't connected has nobody to tell: a social button is pale then, and lets presses through.
    void showSocialState(bool isConnected);
    bool isBehindPopup() const;  // while one is up, only its own buttons react
    const std::vector<Ref<TouchArea>>& touchAreas() const { return _touchAreas; }

    void cleanUp() override;

    bool isDragged = false;            // it moves with its list and ignores clicks
    bool mIsInSwipeContainer = false;  // its parent isn't the screen
    std::string mContext;              // shown in this context of its screen only
    std::string mUserID, mOwnerID;     // whom it stands for
    int mMapID = 0;                    // the player's level that it stands for

protected:
    virtual void playOnClickSound();
    // Grows and shrinks, then onShrinkComplete().
    virtual void animateUIButtonFeedback();
    virtual void onShrinkComplete();
    // Calls the named function; for buttons whose actions all belong to one object.
    void callActionOf(ActionTarget* target);

    std::vector<Ref<UIObjectSubType_Common>> companions() const override;

    std::string _actionFunction, _actionManager, _actionScreen;
    bool _noAction = false;
    bool _isButtonPressed = false;  // the feedback runs

private:
    friend class TouchArea;

    void enableClick(bool enable);
    void press(Event& event);
    void letGo(Event& event);
    void slideOff(Event& event);
    void handleAdded(Event& event);
    void handleRemoved(Event& event);
    void showTooltip(Event& event);
    void hideTooltip(Event& event);

    void hold();
    void endPress();
    bool isStillThere();

    ActionArgs _actionArgs;
    std::string _onClickSound, _lockedSound;
    bool _soundsLocked = false;
    std::string _assetPath;
    bool _animate;
    bool _isSocial;
    Ref<ToolTip> _toolTip;
    std::vector<Ref<TouchArea>> _touchAreas;
    PressFeedback _feedback{*this};
    Weak<Visit> _pressedOn;
};
