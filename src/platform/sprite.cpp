/*
 * Keeps a list of children in drawing order, with each child's parent pointer in step, and tells a
 * branch when it enters or leaves the stage. Drawing goes up the list from the sprite's own
 * shapes; the search for the pointer's target goes down it, so that the topmost object answers
 * first. Matrices are joined on the way, and each hit is tested in the object's own coordinates.
 * Event handlers can change the tree in the middle of a removal, which is why it looks again
 * afterwards.
 */
#include "platform/sprite.h"

#include "platform/canvas.h"
#include "platform/find_named.h"
#include "platform/stage.h"

#include <algorithm>

Sprite::~Sprite() {
    // Others may hold a child longer than this sprite lives, and it must not point to a parent
    // that is gone.
    for (const Ref<DisplayObject>& child : _children) child->_parent = nullptr;
}

void Sprite::addChild(Ref<DisplayObject> child) {
    addChildAt(child, numChildren());
}

void Sprite::addChildAt(Ref<DisplayObject> child, int index) {
    if (!child || child == this) return;
    // Taking in one's own ancestor would close a ring, and walks through the tree would not end.
    if (auto* sprite = as<Sprite>(child); sprite && sprite->contains(this)) return;
    if (child->_parent == this) return setChildIndex(child.get(), index);

    if (child->_parent) child->_parent->removeChild(child.get());
    // The index is limited only after the old parent let go, as handlers told of that may have
    // changed this list.
    _children.insert(_children.begin() + std::clamp(index, 0, numChildren()), child);
    child->_parent = this;
    if (stage()) Stage::tellBranch(child.get(), Event::ADDED_TO_STAGE);
}

void Sprite::removeChild(DisplayObject* child) {
    removeChildAt(getChildIndex(child));
}

void Sprite::removeChildAt(int index) {
    if (index < 0 || index >= numChildren()) return;
    // This reference keeps the child alive once the list has dropped it.
    Ref<DisplayObject> child = _children[index];
    // It hears of its leaving while it still stands there.
    if (stage()) Stage::tellBranch(child.get(), Event::REMOVED_FROM_STAGE);
    // A handler may already have taken the child out or moved it to another parent. If it is still
    // here its index may differ, so it is looked up again.
    if (child->_parent != this) return;
    _children.erase(_children.begin() + getChildIndex(child.get()));
    child->_parent = nullptr;
}

void Sprite::removeChildren(int begin, int end) {
    // The indices refer to the list as it was at the start; the copy keeps them valid while the
    // real one shrinks.
    const std::vector<Ref<DisplayObject>> children = _children;
    for (int i = std::max(begin, 0); i <= end && i < int(children.size()); ++i)
        removeChild(children[i].get());
}

void Sprite::setChildIndex(DisplayObject* child, int index) {
    const int from = getChildIndex(child);
    if (from < 0) return;
    const int to = std::clamp(index, 0, numChildren() - 1);
    auto first = _children.begin();
    if (from < to) {
        // Moving from 1 to 3 turns A B C D into A C D B: the others close up and keep their order.
        std::rotate(first + from, first + from + 1, first + to + 1);
    } else {
        std::rotate(first + to, first + from, first + from + 1);
    }
}

DisplayObject* Sprite::getChildAt(int index) const {
    return index >= 0 && index < numChildren() ? _children[index].get() : nullptr;
}

DisplayObject* Sprite::getChildByName(const std::string& name) const {
    return findNamed(_children, name);
}

int Sprite::getChildIndex(const DisplayObject* child) const {
    if (!child || child->_parent != this) return -1;
    // A child with this parent is in the list, so the search finds it.
    return int(std::find(_children.begin(), _children.end(), child) - _children.begin());
}

bool Sprite::contains(const DisplayObject* object) const {
    while (object && object != this) object = object->parent();
    return object == this;
}

Graphics& Sprite::graphics() {
    if (!_graphics) _graphics = std::make_unique<Graphics>();
    return *_graphics;
}

Rect Sprite::contentBounds() {
    Rect bounds = _graphics ? _graphics->bounds() : Rect{};
    for (const Ref<DisplayObject>& child : _children) {
        // Masks take no room, and a child's bounds pass through its matrix into this sprite's
        // coordinates.
        if (!child->isMask()) bounds = bounds.united(child->matrix().boundsOf(child->contentBounds()));
    }
    return bounds;
}

void Sprite::draw(Canvas& canvas) {
    if (_graphics) _graphics->draw(canvas);
    for (const Ref<DisplayObject>& child : _children) canvas.drawObject(*child);
}

bool Sprite::hits(Point point) {
    return _graphics && _graphics->hits(point);
}

DisplayObject* Sprite::objectAt(Point stagePoint) {
    return visible() ? objectBelow(matrixToStage(), stagePoint) : nullptr;
}

DisplayObject* Sprite::objectBelow(const Matrix& toStage, Point stagePoint) {
    // As one thing the sprite answers for all its parts, and no child is considered as a target.
    if (!_mouseChildren) return mouseEnabled() && isMetAt(toStage, stagePoint) ? this : nullptr;
    for (size_t i = _children.size(); i-- > 0;) {
        DisplayObject* child = _children[i].get();
        if (!child->visible() || child->isMask() || !child->isInsideMask(stagePoint)) continue;
        const Matrix childToStage = child->matrix().then(toStage);
        DisplayObject* hit = nullptr;
        if (auto* sprite = as<Sprite>(child)) {
            hit = sprite->objectBelow(childToStage, stagePoint);
        } else if (child->hits(childToStage.inverted().apply(stagePoint))) {
            // A picture is part of the sprite that holds it.
            hit = child->isInteractive() ? child : this;
            // An object that takes no input lets the pointer through, and the search goes on with
            // what lies beneath.
            if (!hit->mouseEnabled()) hit = nullptr;
        }
        if (hit) return hit;
    }
    // The sprite's own shapes lie under the children, so they are asked last.
    return mouseEnabled() && hits(toStage.inverted().apply(stagePoint)) ? this : nullptr;
}

// Unlike objectBelow this doesn't ask whether the parts take input, only whether they are visible
// and met.
bool Sprite::isMetAt(const Matrix& toStage, Point stagePoint) {
    if (hits(toStage.inverted().apply(stagePoint))) return true;
    return std::any_of(_children.begin(), _children.end(), [&](const Ref<DisplayObject>& child) {
        if (!child->visible() || child->isMask() || !child->isInsideMask(stagePoint)) return false;
        const Matrix childToStage = child->matrix().then(toStage);
        if (auto* sprite = as<Sprite>(child)) return sprite->isMetAt(childToStage, stagePoint);
        return child->hits(childToStage.inverted().apply(stagePoint));
    });
}
