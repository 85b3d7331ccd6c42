#pragma once

#include "animation/anim_engine_object.h"

#include <string>
#include <vector>

// One object type or particle effect of the gallery, centred on its place.
class GalleryExhibit final : public Sprite {
public:
    enum Kind { OBJECT, PARTICLES };
    struct Name {
        Kind kind;
        std::string text;
    };
    // Everything that the data holds and whose name contains the filter.
    static std::vector<Name> all(const std::string& filter);

    // What is larger than the room is shown smaller.
    GalleryExhibit(Name name, Point room);
    ~GalleryExhibit() override;

    const std::vector<std::string>& events() const { return _events; }
    void play(const std::string& event);  // in place of what plays
    bool isLoaded() const { return !_object || _object->isFullyLoaded(); }

private:
    void fit();

    const Name _name;
    const Point _room;
    std::vector<std::string> _events;
    Ref<AnimEngineObject> _object;
};
