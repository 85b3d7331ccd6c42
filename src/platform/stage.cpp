/*
 * Sets up the stage and passes an event down a branch, each parent before its children.
 */
#include "platform/stage.h"

Stage::Stage(int width, int height)
    : _width(width), _height(height), _touchArea{0, 0, double(width), double(height)} {
    setName("stage");
}

void Stage::tellBranch(DisplayObject* top, const char* eventType) {
    // Handlers may drop the last other reference to the object.
    Ref<DisplayObject> alive = top;
    Event event(eventType);
    top->dispatchEvent(event);
    auto* sprite = as<Sprite>(top);
    if (!sprite) return;
    std::vector<Ref<DisplayObject>> children;
    for (int i = 0; i < sprite->numChildren(); ++i) children.push_back(sprite->getChildAt(i));
    for (const Ref<DisplayObject>& child : children) {
        // A child that a handler has moved elsewhere meanwhile is passed over.
        if (child->parent() == sprite) tellBranch(child.get(), eventType);
    }
}
