#pragma once

#include "platform/sprite.h"

#include <vector>

// The base of everything that screens, popups and boards are built of. It knows
// the order of its children also while it is hidden: then none of them is on the
// display list, and showing it puts them back as they were.
//
// It takes no pointer input unless it is asked to.
class UIObjectSubType_Common : public Sprite {
public:
    explicit UIObjectSubType_Common(bool mouseEnabled = false, bool mouseChildren = false);

    virtual void moveTo(double x, double y) { setPosition(x, y); }
    // Milliseconds since the last frame; told by owners that have such work.
    virtual void update(double /*milliseconds*/) {}
    // Gives up what it holds while others may still hold it. What is shown, bound to
    // an anchor or listened to ends by itself with the object.
    virtual void cleanUp();

    void addChild(Ref<DisplayObject> child) override;
    void addChildAt(Ref<DisplayObject> child, int index) override;
    void removeChild(DisplayObject* child) override;
    void removeChildAt(int index) override;
    void removeChildren(int begin = 0, int end = 0x7fffffff) override;
    void setVisible(bool visible) override;

    // Whether it is a child, shown or not.
    bool holds(const DisplayObject* child) const;

protected:
    // What goes into and out of a parent together with this object: a button's touch areas.
    virtual std::vector<Ref<UIObjectSubType_Common>> companions() const { return {}; }

private:
    static constexpr int TOP = 0x7fffffff;

    void take(const Ref<DisplayObject>& child, int index);
    static std::vector<Ref<UIObjectSubType_Common>> companionsOf(DisplayObject* child);

    std::vector<Ref<DisplayObject>> _children;  // also those that a hidden object doesn't show
};
