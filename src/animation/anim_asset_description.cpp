/*
 * Reads animation descriptions from XML and loads the pictures and sounds that their steps name.
 * loadStepAssets() counts what it will wait for and then requests it; each arrival goes through
 * onLoaded(), which lowers the count and tells AnimEngine. A description counts as loaded once
 * loading has started and nothing is awaited.
 */
#include "animation/anim_asset_description.h"

#include "animation/anim_engine.h"
#include "assets/asset_manager.h"
#include "platform/numbers.h"
#include "sound/sound_manager.h"

#include <stdexcept>

namespace {

// Keeps a missing value apart from zero: "0" sets the value to 0, while no text leaves it as it
// was.
std::optional<double> optionalNumber(const Xml& element, const char* name) {
    const std::string text = element.text(name);
    return text.empty() ? std::nullopt : std::optional(Numbers::toNumber(text));
}

AnimAssetDescription::Type typeOf(const Xml& element) {
    const std::string type = element.text("type");
    if (type == "FLIPBOOK") return AnimAssetDescription::FLIPBOOK;
    if (type == "TWEEN") return AnimAssetDescription::TWEEN;
    throw std::runtime_error("ONLY FLIPBOOK AND TWEEN TYPES ANIMATIONS ARE SUPPORTED AT THIS TIME, SORRY! (" +
                             element.attribute("NAME") + ")");
}

}  // namespace

AnimAssetDescription_Step::AnimAssetDescription_Step(const Xml& element)
    : m_imageName(element.text("image")),
      m_nextStepTime(element.integer("nextstep")),
      m_values{.alpha = optionalNumber(element, "alpha"),
               .scaleX = optionalNumber(element, "scale_x"),
               .scaleY = optionalNumber(element, "scale_y"),
               .shiftX = optionalNumber(element, "shift_x"),
               .shiftY = optionalNumber(element, "shift_y"),
               .rotate = optionalNumber(element, "rotate"),
               .rotateIndependent = optionalNumber(element, "rotate_independent"),
               .hide = {}},
      m_tweeningEaseFunc(Easings::byName(element.text("easing"))),
      event_self(element.text("event_self")),
      event_linked(element.text("event_linked")),
      event_broadcast(element.text("event_broadcast")),
      sound(element.text("sound")),
      trigger_fx(element.text("trigger_fx")) {
    // Three outcomes: no text leaves the visibility alone, 1 hides, and another number shows.
    if (!element.text("hide").empty()) m_values.hide = element.integer("hide") == 1;
    // Without this element the name stays empty, which ActiveAnimation takes as no particles.
    if (const Xml particles = element.child("trigger_particle_fx")) {
        trigger_particle_fx_name = particles.text("name");
        particle_fx_trans = {particles.number("shift_x"), particles.number("shift_y")};
        particle_fx_rotation = particles.number("rotate");
        particle_fx_scaleX = particles.number("scale_x", 1);
        particle_fx_scaleY = particles.number("scale_y", 1);
    }
}

AnimAssetDescription::AnimAssetDescription(const Xml& element)
    : m_name(element.attribute("NAME")), m_imagePath(element.text("imagesPath")), m_type(typeOf(element)) {
    for (const Xml& step : element.children("step")) m_steps.emplace_back(step);
}

double AnimAssetDescription::duration() const {
    double sum = 0;
    for (const auto& step : m_steps) sum += step.m_nextStepTime;
    return sum;
}

void AnimAssetDescription::loadStepAssets(bool fromSpritesheet) {
    // Later calls return here, even if they ask for the other source of pictures.
    if (std::exchange(_loadStarted, true)) return;
    // Counted in full before the first request, because a sprite sheet's frame is taken at once.
    // Counting along the way could reach zero after the first step and report everything as
    // loaded. Two steps with a picture each and one sound make 3; the same sound in two steps
    // counts twice.
    for (const auto& step : m_steps) _awaited += !step.m_imageName.empty() + !step.sound.empty();

    for (auto& step : m_steps) {
        if (!step.m_imageName.empty()) {
            // Holds the description alive until the picture comes. The step is held by reference
            // into m_steps, so that vector must not grow or shrink meanwhile.
            const auto take = [self = Ref(this), &step](Ref<Pixels> image) {
                step.image = std::move(image);
                step.isImageLoaded = true;
                self->onLoaded();
            };
            if (fromSpritesheet) {
                take(AssetManager::getInstance().getSpriteSheetData(step.m_imageName));
            } else {
                const std::string path = m_imagePath + "/" + step.m_imageName;
                AssetManager::getInstance().loadSingleAnimEngineAssetWithFileName(path, path, take);
            }
        }
        if (!step.sound.empty()) {
            SoundManager::getInstance().loadSounds({step.sound}, [self = Ref(this)] { self->onLoaded(); });
        }
    }
}

void AnimAssetDescription::onLoaded() {
    --_awaited;
    // Told at each arrival, not just the last. A description without pictures and sounds never
    // gets here, but is loaded as soon as loading has started.
    AnimEngine::getInstance().onAssetLoaded();
}
