#pragma once

#include "animation/anim_object_info.h"

#include <map>

// What the animation data describes, found by name. Of several with one name the
// first counts, except that all effects of a name start together.
class AnimRegistry final {
public:
    // Takes everything that a document holds. What it refers to must be known by
    // then. Throws at the first fault and leaves out the rest of the document.
    void read(const Xml& root);

    AnimSpritesheetInfo* spritesheet(const std::string& name) const { return find(_spritesheets, name); }
    AnimAssetDescription* description(const std::string& name) const { return find(_descriptions, name); }
    AnimObjectInfo* object(const std::string& name) const { return find(_objects, name); }
    std::vector<Ref<AnimFXObjectInfo>> effects(const std::string& name) const;

    std::vector<std::string> objectNames() const;

private:
    template <class T>
    using ByName = std::map<std::string, Ref<T>>;
    template <class T>
    static T* find(const ByName<T>& all, const std::string& name) {
        const auto found = all.find(name);
        return found == all.end() ? nullptr : found->second.get();
    }

    Ref<AnimObjectInfo> readObject(const Xml& element) const;
    AnimationInfo readAnimation(const Xml& element, const std::string& objectName) const;

    ByName<AnimSpritesheetInfo> _spritesheets;
    ByName<AnimAssetDescription> _descriptions;
    ByName<AnimObjectInfo> _objects;
    std::vector<Ref<AnimFXObjectInfo>> _effects;
};
