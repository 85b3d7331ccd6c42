#pragma once

#include "platform/display_object.h"
#include "platform/graphics.h"

#include <memory>
#include <vector>

// A display object that holds others, drawn in their order, over shapes of its
// own. It owns its children.
class Sprite : public DisplayObject {
public:
    ~Sprite() override;

    // A child that is here already moves to the top, or to the index.
    virtual void addChild(Ref<DisplayObject> child);
    virtual void addChildAt(Ref<DisplayObject> child, int index);
    virtual void removeChild(DisplayObject* child);  // nothing happens when it isn't here
    virtual void removeChildAt(int index);
    virtual void removeChildren(int begin = 0, int end = 0x7fffffff);  // both ends included
    void setChildIndex(DisplayObject* child, int index);

    int numChildren() const { return int(_children.size()); }
    DisplayObject* getChildAt(int index) const;  // null outside the list
    DisplayObject* getChildByName(const std::string& name) const;
    int getChildIndex(const DisplayObject* child) const;  // -1 when it isn't here
    bool contains(const DisplayObject* object) const;     // at any depth, also itself

    // Off makes the sprite one thing: the target of the pointer wherever it meets any
    // part of it, also parts that take no input of their own.
    bool mouseChildren() const { return _mouseChildren; }
    void setMouseChildren(bool enabled) { _mouseChildren = enabled; }

    // Shapes under the children.
    Graphics& graphics();

    Rect contentBounds() override;
    void draw(Canvas& canvas) override;
    bool hits(Point point) override;  // the sprite's own shapes only
    bool isInteractive() const override { return true; }

    // What the pointer meets at a point of the stage, topmost first; null if nothing.
    DisplayObject* objectAt(Point stagePoint);

private:
    DisplayObject* objectBelow(const Matrix& toStage, Point stagePoint);
    bool isMetAt(const Matrix& toStage, Point stagePoint);

    std::vector<Ref<DisplayObject>> _children;
    std::unique_ptr<Graphics> _graphics;
    bool _mouseChildren = true;
};
