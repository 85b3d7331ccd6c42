#pragma once

#include "economy/mystery_box.h"
#include "platform/sprite.h"

#include <string>
#include <vector>

class PhysicEntity;

// What stands around a level while it is played: its tries and its clock, its lessons, what lies over it, and
// what its end means. The level asks it a few things and tells it what happens. Alone, as under test, a level
// does with what these answer here.
class LevelSession : public Object {
public:
    // What the level asks.
    virtual bool isCovered() const { return false; }  // no finger reaches it
    virtual bool mayLaunch() const { return true; }   // a lesson may want something else first
    virtual bool isTaught(const std::string& /*ability*/) const { return false; }
    virtual bool isSkillPaid() const { return true; }
    virtual bool goesOn() { return true; }  // after a lost try; else there is no other before begin()
    virtual Ref<MysteryBox> presentIn(const std::string& /*powerUp*/) { return nullptr; }
    virtual std::vector<DisplayObject*> texts() const { return {}; }  // that stand in the level itself

    // What happens there, in its order.
    virtual void onLoad() {}        // another level comes, in its place
    virtual void onUnplayable() {}  // only a newer game could play it
    virtual void onBuilt() {}       // everything that it holds is there
    virtual void onShown() {}       // and drawn
    virtual void onTry(bool /*isFirst*/) {}
    virtual void onLaunched() {}
    virtual void onLetGo(const PhysicEntity&) {}  // of what a finger has held
    virtual void onAbility(const std::string& /*ability*/) {}
    virtual void onLessonDone() {}
    virtual void onPresent(const Ref<MysteryBox>&) {}
    virtual void onLost() {}
    virtual void onLanded() {}                   // on the exit: nothing can go wrong any more
    virtual void onFlightOver(bool /*isOn*/) {}  // the family flies over the level, or has been stopped
    virtual void onSkipped() {}                  // it has arrived
    virtual void onWon() {}                      // the result is due
    virtual void onClear() {}                    // the level goes
    virtual void onPause(bool /*isPaused*/) {}
    virtual void onTriesChanged() {}
    virtual void update(double /*milliseconds*/) {}
};
