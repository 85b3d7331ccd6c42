/*
 * Shows one animated object or particle effect at a size that fits its room, and plays its events.
 * An object is registered with the animation engine and starts loading at once; each update then
 * calls fit(), until a picture has given it its size. A particle effect has no object of its own:
 * play() hands it to the particle engine at the exhibit's place and scale.
 */
#include "workshop/gallery_exhibit.h"

#include "animation/anim_engine.h"
#include "animation/anim_registry.h"
#include "animation/animation_constants.h"
#include "animation/particle_engine.h"
#include "engine/gomble_engine.h"

#include <algorithm>

namespace {

constexpr double BURST_WIDTH = 300;

}  // namespace

std::vector<GalleryExhibit::Name> GalleryExhibit::all(const std::string& filter) {
    std::vector<Name> names;
    const auto add = [&](Kind kind, const std::vector<std::string>& texts) {
        for (const std::string& text : texts) {
            // An empty filter is found in every name, so it lets all through.
            if (text.find(filter) != std::string::npos) names.push_back({kind, text});
        }
    };
    add(OBJECT, AnimEngine::getInstance().registry().objectNames());
    add(PARTICLES, ParticleEngine::getInstance().effectNames());
    return names;
}

GalleryExhibit::GalleryExhibit(Name name, Point room) : _name(std::move(name)), _room(room) {
    if (_name.kind == PARTICLES) {
        _events = {"start"};
        setScale(std::min(1.0, _room.x / BURST_WIDTH));
        return;
    }
    AnimEngine& engine = AnimEngine::getInstance();
    for (const AnimationInfo& anim : engine.registry().object(_name.text)->m_anims) {
        // Several animations can start at the same event; it is listed once, where it first
        // occurs.
        if (std::find(_events.begin(), _events.end(), anim.m_onEventType) == _events.end()) {
            _events.push_back(anim.m_onEventType);
        }
    }
    const auto holder = make<Sprite>();
    addChild(holder);
    _object = engine.registerAnimEngineObject(_name.text);
    _object->SetParentSprite(holder.get());
    _object->addOnUpdateCallback(whileAlive(this, [this](AnimEngineObject*) { fit(); }));
    _object->startAssetsLoad();
}

GalleryExhibit::~GalleryExhibit() {
    AnimEngine::getInstance().unregisterAnimEngineObject(_object.get());
}

void GalleryExhibit::play(const std::string& event) {
    if (_name.kind == PARTICLES) {
        const Point place = GombleEngine::absolutePosition(this);
        return ParticleEngine::getInstance().addParticleFX(_name.text, place.x, place.y, 0, scaleX(),
                                                           scaleY());
    }
    AnimEngine& engine = AnimEngine::getInstance();
    // Clears what earlier events started, so that the new one is seen by itself.
    engine.setAnimObjectEvent(_object.get(), AnimationConstants::EVENT_TYPE_CLEAR_ALL_ANIMATIONS);
    engine.setAnimObjectEvent(_object.get(), event);
}

// In the game a picture is as large as what it belongs to; here it has its own size.
void GalleryExhibit::fit() {
    const Pixels* picture = _object->getBitmap()->pixels();
    // A natural width marks the work as done, so later updates change nothing. A picture no more
    // than 1 wide isn't taken as a measure.
    if (_object->GetNaturalWidth() > 0 || picture->width() <= 1) return;
    _object->SetNaturalWH(picture->width() / std::max(1.0, _object->GetScaleX()),
                          picture->height() / std::max(1.0, _object->GetScaleY()));
    _object->ApplyScale();
    // Shrinks but never enlarges: a picture of 200 x 50 in a room of 100 x 100 gets the least of
    // 1, 0.5 and 2, so 0.5.
    setScale(std::min({1.0, _room.x / picture->width(), _room.y / picture->height()}));
}
