#pragma once

#include "animation/anim_engine_object.h"
#include "level/ability.h"
#include "level/render_entity.h"

// The family flies over a level that is too hard, and it counts as won. Meanwhile the level
// stands still and nobody can be launched: a lost try would end the flight, and the charge
// would be gone for nothing.
class SkipLevelAbility final : public Ability {
public:
    explicit SkipLevelAbility(World* world);
    ~SkipLevelAbility() override;

    void loadAssets() override;  // the flight shows no gaps then
    void startAbility() override;
    void update(double milliseconds) override;
    void stopAbility() override;
    // Told by the animation. It may come late, when the level has gone on or is another one.
    void skipLevelAnimFinished();

private:
    void showFlight();
    static void fireBackground();
    void releasePreloaded();

    static constexpr int NUMBER_BACKGROUND_EMITTERS = 3;
    static constexpr double EMITTER_FIRE_TIME = 250;  // milliseconds

    Ref<AnimEngineObject> _preloadedAnimObject;
    Weak<RenderEntity> _skipAnimRenderEntity;
    double _timeAccumulation = 0;  // since the last burst
};
