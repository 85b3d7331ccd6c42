#pragma once

#include "animation/anim_object_info.h"

#include <functional>

class AnimEngineObjectInternal;

// An animation that plays: it walks the steps of its description and holds the
// picture and values of the step that it stands on. This class plays flipbooks.
class ActiveAnimation : public Object {
public:
    using Callbacks = std::vector<std::function<void()>>;

    // Stands on its start step already, whose events have been sent.
    static Ref<ActiveAnimation> create(const AnimationInfo& info, AnimEngineObjectInternal* object);
    virtual void cleanUp();

    void update(double milliseconds);
    void forceStep();  // enters the current step again

    bool isFinished() const { return m_isFinished; }
    // The picture or a value has changed since the object last took them.
    bool isDirty() const { return _isDirty; }
    void setIsDirty(bool dirty) { _isDirty = dirty; }

    Pixels* image() const { return _image.get(); }
    const AnimValues& values() const { return m_current; }
    const std::string& eventType() const { return m_animInfo.m_onEventType; }

    Callbacks m_callbacksOnFinished;

    // For create(): it also starts what it makes.
    ActiveAnimation(const AnimationInfo& info, AnimEngineObjectInternal* object);

protected:
    virtual void start();
    virtual void advance(double milliseconds);

    using Step = AnimAssetDescription_Step;
    const Step& step(int index) const { return m_animInfo.m_animAssetDescriptionRef->m_steps[index]; }
    const Step& currentStep() const { return step(m_currentStep); }

    static constexpr int NO_STEP = -1;
    int nextStep() const;
    void progressPlayback();

    const AnimationInfo m_animInfo;
    Weak<AnimEngineObjectInternal> _animEngineObject;  // empty once it is cleaned up
    AnimValues m_current;

private:
    bool isPingPong() const;
    bool isLooped() const;
    int lastStep() const { return int(m_animInfo.m_animAssetDescriptionRef->m_steps.size()) - 1; }

    bool switchToStep(int index);
    void sendEvents(const Step& step);
    void triggerParticles(const Step& step);

    int m_currentStep;
    double m_currentStepTimer = 0;  // milliseconds spent on the step
    bool m_stepBackwards = false;
    bool m_isFinished = false;
    bool _isDirty = false;
    Ref<Pixels> _image;
};
