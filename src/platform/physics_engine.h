#pragma once

#include "platform/physics.h"

#include <box2d/box2d.h>

// The engine behind a world, for the physics files only.
//
// The engine breaks when a contact handler changes it, and it calls handlers not
// only while it steps but also when a body is destroyed or switched off. So every
// change goes through change(), which keeps it while the engine is at work.
struct PhysicsWorld::Inner final : b2ContactListener {
    Inner(PhysicsWorld* owner, Point gravity);

    template <class Change>
    void change(Change change) {
        if (working) {
            changes.emplace_back(std::move(change));
        } else {
            work(change);
        }
    }

    template <class Work>
    void work(Work&& work) {
        const Ref<PhysicsWorld> alive = owner;
        working = true;
        work();
        makeChanges();
        working = false;
        runActions();
    }
    void makeChanges();
    void runActions();

    void BeginContact(b2Contact* contact) override { tell(begin, contact); }
    void EndContact(b2Contact* contact) override { tell(end, contact); }
    void tell(const ContactHandler& handler, b2Contact* contact);

    PhysicsWorld* const owner;
    b2World world;
    b2Body* ground;  // never moves: what pins hold on to
    ContactHandler begin, end;
    bool working = false;
    std::vector<std::function<void()>> changes;  // of the engine, asked for while it works
    std::vector<std::function<void()>> actions;  // the game's, which want to see all changes made
};

// Past this the engine's single precision gives out, and it aborts on what isn't a number.
constexpr double FARTHEST = 1e6;

template <class... Numbers>
bool isUsable(Numbers... numbers) {
    return (... && (std::abs(numbers) <= FARTHEST));
}
inline bool isUsable(Point point) {
    return isUsable(point.x, point.y);
}

inline b2Vec2 toEngine(Point point) {
    return {float(point.x), float(point.y)};
}
inline b2BodyType toEngine(BodyKind kind) {
    return b2BodyType(kind);  // the same three in the same order
}
inline Point fromEngine(b2Vec2 vector) {
    return {vector.x, vector.y};
}
