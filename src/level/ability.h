#pragma once

#include "platform/object.h"

#include <string>
#include <vector>

class PhysicEntity;
class World;

// A power of the family at work in one level. Whoever starts one has paid for it; it
// lasts until the try ends, and its stop undoes what it did. AbilityManager has them all.
class Ability : public Object {
public:
    Ability(World* world, const char* name) : _world(world), _abilityName(name) {}

    // One that is on goes off; stopping one that is off changes nothing to be seen.
    virtual void startAbility() { _isAbilityActive = !_isAbilityActive; }
    virtual void stopAbility() { _isAbilityActive = false; }
    virtual void update(double /*milliseconds*/) {}
    virtual void loadAssets() {}

    const std::string& abilityName() const { return _abilityName; }
    bool isAbilityActive() const { return _isAbilityActive; }
    int quantity() const { return _quantity; }  // not the player's charges: those are saved

    // Whether it acts on that thing of the level.
    virtual bool appliesTo(const PhysicEntity&) const { return false; }

protected:
    std::vector<Ref<PhysicEntity>> targets() const;
    void animateTargets(const std::vector<std::string>& events) const;

    World* const _world;

private:
    const std::string _abilityName;
    bool _isAbilityActive = false;
    int _quantity = 0;
};
