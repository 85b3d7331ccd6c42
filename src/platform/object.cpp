#include "platform/object.h"

Object::~Object() {
    endLife();
}

void Object::release() const {
    if (--_count > 0) return;
    // Handles turn empty before the destructors run, and what those do with
    // short-lived handles to the object must not end it a second time.
    endLife();
    _count = 1 << 30;
    delete this;
}

Object::Life* Object::life() const {
    // The object's own share keeps the record until the object ends.
    if (!_life) _life = new Life{const_cast<Object*>(this), 1};
    return _life;
}

void Object::endLife() const {
    Life* life = std::exchange(_life, nullptr);
    if (!life) return;
    life->object = nullptr;
    if (--life->handles == 0) delete life;
}
