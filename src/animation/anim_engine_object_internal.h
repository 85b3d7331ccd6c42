#pragma once

#include "animation/active_animation.h"
#include "animation/anim_engine_object.h"

// What lives behind every handle: it starts the animations of its type at events,
// after waits and at random, and shows what they say.
//
// Whatever it starts or ends may call back and start or end something here, so its
// lists are walked by index.
class AnimEngineObjectInternal : public AnimEngineObject {
public:
    using Callbacks = ActiveAnimation::Callbacks;

    explicit AnimEngineObjectInternal(Ref<AnimObjectInfo> type);

    const std::string& ObjectTypeName() const override { return _type->m_objectName; }

    void startAssetsLoad() override;
    bool isFullyLoaded() override;
    // Not with its parts.
    bool isTypeLoaded() const { return _type->isFullyLoaded(); }

    void attachSubObject(AnimEngineObject* object) override;
    void detachSubObjects() override { mv_subObjects.clear(); }
    void setMasterHide(bool hide, bool recursive = true) override;

    // Control names stop or pause (see AnimationConstants); any other starts what is
    // bound to it. Each animation that it starts calls the callbacks at its end.
    void handleEvent(const std::string& name, const Callbacks& callbacks = {});
    void switchToDefaultAnim();
    bool hasActiveAnimPlaying() const override { return !m_ActiveAnimations.empty(); }

    // A forced update enters the steps that are shown once more, also in a pause.
    virtual void update(double milliseconds, bool force = false);

    void triggerAnimEventOnSelf(const std::string& name) { handleEvent(name); }
    virtual void triggerAnimEventOnLinked(const std::string& name);

    AnimValues shownValues() const;
    // The display object that stands where the animation does.
    const DisplayObject* shownAs() const;

    void cleanUp() override;
    bool isCleanedUp() const { return !_internalBitmap; }
    std::vector<Callback> takeAssetsLoadedCallbacks() {
        return std::exchange(_assetsLoadedCallbackFuncs, {});
    }

    bool m_switchToDefaultAnimOnLoad = true;

protected:
    virtual void removeFromActiveAnimations(Ref<ActiveAnimation> animation);

private:
    struct TimedAnimation {
        const AnimationInfo* info;
        double countdown;  // milliseconds
    };

    void startAnimation(const AnimationInfo& info, const Callbacks& callbacks = {});
    void clearActiveAnimations(const std::string* eventType = nullptr);
    void evaluateIdles(double milliseconds);
    void forceIdles();
    void evaluateTimedAnims(double milliseconds);
    bool updateAnimations(double milliseconds, bool force);
    void removeFinishedAnimations();
    void take(const ActiveAnimation& animation);

    // Most updates read no more than the first of these.
    bool m_isPaused = false;
    const AnimationInfo* m_currentIdle = nullptr;
    std::vector<Ref<ActiveAnimation>> m_ActiveAnimations;  // in the order they started
    std::vector<Ref<AnimEngineObjectInternal>> mv_subObjects;
    std::vector<TimedAnimation> m_TimedAnimations;
    double m_idleTimer = 0;
    const Ref<AnimObjectInfo> _type;
};
