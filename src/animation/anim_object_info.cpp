/*
 * Decides how a type's pictures get loaded and how long its idle and timed animations wait. With a
 * sheet, loadAssets requests the sheet first and the steps follow from its callback; without one
 * the steps start at once. An effect is built as a type with a single one-shot animation and no
 * sheet, so the same loading serves it.
 */
#include "animation/anim_object_info.h"

#include "animation/animation_constants.h"
#include "assets/asset_manager.h"
#include "platform/random.h"

#include <algorithm>
#include <stdexcept>

namespace {

// Refuses an effect without steps, so its animation can start at step 0.
AnimationInfo onlyAnimation(const Xml& element) {
    const auto description = make<AnimAssetDescription>(element);
    if (description->m_steps.empty())
        throw std::runtime_error("effect " + description->m_name + " has no steps");
    return {.m_animAssetDescriptionRef = description,
            .m_playbackType = AnimPlayback::ONESHOT,
            .m_onEventType = AnimationConstants::EVENT_TYPE_DEFAULT};
}

// Any other text counts as STANDING.
AnimFXObjectInfo::Type fxType(const std::string& name) {
    if (name == "LINKED") return AnimFXObjectInfo::LINKED;
    return name == "CHARACTER" ? AnimFXObjectInfo::CHARACTER : AnimFXObjectInfo::STANDING;
}

}  // namespace

// Spreads the wait between the limits: 2000 and 5000 with a draw of 0.5 give 3500. Equal limits
// give a fixed wait.
double AnimationInfo::randomWait() const {
    return m_randomKickoffMin + Random::shared().uniform() * (m_randomKickoffMax - m_randomKickoffMin);
}

void AnimObjectInfo::loadAssets() {
    // Set before the loading begins, so a further call does nothing even while the first is under
    // way.
    if (std::exchange(_loadStarted, true)) return;
    // Holds a reference to the type, as the sheet's callback may run after others have let go of
    // it.
    const auto loadSteps = [self = Ref(this)] {
        for (const AnimationInfo& anim : self->m_anims) {
            anim.m_animAssetDescriptionRef->loadStepAssets(bool(self->_spritesheet));
        }
    };
    if (!_spritesheet) return loadSteps();
    const auto frameName = [sheet = _spritesheet](int row, int column) {
        return sheet->frameName(row, column);
    };
    AssetManager::getInstance().loadSpriteSheetFile({_spritesheet->path(), _spritesheet->m_name},
                                                    _spritesheet->m_frameWidth, _spritesheet->m_frameHeight,
                                                    frameName, loadSteps);
}

// A type without animations counts as loaded.
bool AnimObjectInfo::isFullyLoaded() const {
    return std::all_of(m_anims.begin(), m_anims.end(), [](const AnimationInfo& anim) {
        return anim.m_animAssetDescriptionRef->isFullyLoaded();
    });
}

// The base is built first, so m_anims[0] exists when the duration is read from it.
AnimFXObjectInfo::AnimFXObjectInfo(const Xml& element)
    : AnimObjectInfo(element.attribute("NAME"), nullptr, {onlyAnimation(element)}),
      m_fxType(fxType(element.text("fxType"))),
      m_width(element.integer("width")),
      m_height(element.integer("height")),
      m_duration(m_anims[0].m_animAssetDescriptionRef->duration()) {}
