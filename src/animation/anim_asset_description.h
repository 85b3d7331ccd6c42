#pragma once

#include "platform/easing.h"
#include "platform/pixels.h"
#include "platform/xml.h"

#include <optional>
#include <string>
#include <vector>

// How a picture stands. What a step leaves out stays as it is.
struct AnimValues {
    std::optional<double> alpha;
    std::optional<double> scaleX, scaleY;
    std::optional<double> shiftX, shiftY;     // pixels
    std::optional<double> rotate;             // degrees
    std::optional<double> rotateIndependent;  // on top of the rotation
    std::optional<bool> hide;
};

// A step of an animation: its picture, how long it takes, and what it sets off.
struct AnimAssetDescription_Step {
    explicit AnimAssetDescription_Step(const Xml& element);

    std::string m_imageName;  // empty: the picture before it stays
    double m_nextStepTime;    // milliseconds
    AnimValues m_values;
    Easing m_tweeningEaseFunc;  // towards the next step; none is linear

    std::string event_self;
    std::string event_linked;     // to what the object's entity is linked to
    std::string event_broadcast;  // to every object
    std::string sound;
    std::string trigger_fx;

    std::string trigger_particle_fx_name;
    Point particle_fx_trans;
    double particle_fx_rotation = 0;  // degrees
    double particle_fx_scaleX = 1, particle_fx_scaleY = 1;

    bool isImageLoaded = false;  // or has failed to
    Ref<Pixels> image;
};

// A run of steps. A flipbook shows each for its time; a tween glides from each to
// the next.
class AnimAssetDescription final : public Object {
public:
    enum Type { FLIPBOOK, TWEEN };

    // Throws when the type is neither.
    explicit AnimAssetDescription(const Xml& element);

    // The first to ask settles where the pictures come from: the frames of a sprite
    // sheet, or files of their own.
    void loadStepAssets(bool fromSpritesheet);
    bool isFullyLoaded() const { return _loadStarted && _awaited == 0; }

    double duration() const;  // of all steps, in milliseconds

    const std::string m_name;
    const std::string m_imagePath;  // the folder
    const Type m_type;
    std::vector<AnimAssetDescription_Step> m_steps;

private:
    void onLoaded();

    bool _loadStarted = false;
    int _awaited = 0;  // pictures and sounds
};
