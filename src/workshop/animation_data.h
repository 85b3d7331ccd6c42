#pragma once

#include "animation/anim_registry.h"
#include "workshop/data_file.h"

#include <set>

// What the animation files describe, read by the game's own readers, and what is
// wrong with it.
class AnimationData {
public:
    void read(const std::vector<DataFile>& files, Faults& faults);

    bool hasObject(const std::string& name) const { return _registry.object(name); }
    bool hasEffect(const std::string& name) const { return _effects.contains(name); }
    bool hasParticles(const std::string& name) const { return _particles.contains(name); }
    // Whether an animation of the object starts at the event.
    bool answers(const std::string& object, const std::string& event) const;

private:
    void readAll(const char* kind, const std::vector<DataFile>& files, Faults& faults);
    void checkPictures(const Spot& object, Faults& faults) const;

    AnimRegistry _registry;
    std::set<std::string> _effects;
    std::set<std::string> _particles;
};
