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

    // Whether its step is over now.
    bool spend(double milliseconds) {
        m_currentStepTimer += milliseconds;
        return m_currentStepTimer > m_currentStepTime;
    }
    // One step on at most, and the time beyond it is dropped: the rhythm of the data counts on both.
    void progressPlayback();
    void forceStep();  // enters the current step again

    bool isFinished() const { return m_isFinished; }
    // The picture or a value has changed since the object last took them.
    bool isDirty() const { return _isDirty; }
    void setIsDirty(bool dirty) { _isDirty = dirty; }

    Pixels* image() const { return _image.get(); }
    const AnimValues& values() const { return m_current; }
    const std::string& eventType() const { return m_animInfo.m_onEventType; }

    void setCallbacksOnFinished(const Callbacks& callbacks) { m_callbacksOnFinished = callbacks; }
    Callbacks takeCallbacksOnFinished() { return std::exchange(m_callbacksOnFinished, {}); }

    // For create(): it also starts what it makes.
    ActiveAnimation(const AnimationInfo& info, AnimEngineObjectInternal* object);

protected:
    virtual void start();

    using Step = AnimAssetDescription_Step;
    const Step& step(int index) const { return m_animInfo.m_animAssetDescriptionRef->m_steps[index]; }
    const Step& currentStep() const { return step(m_currentStep); }

    static constexpr int NO_STEP = -1;
    int nextStep() const;

private:
    bool isPingPong() const;
    bool isLooped() const;
    int lastStep() const { return int(m_animInfo.m_animAssetDescriptionRef->m_steps.size()) - 1; }

    double timeOf(const Step& step) const;
    bool switchToStep(int index);
    void sendEvents(const Step& step);
    void triggerParticles(const Step& step);

    // What every update reads stands together; most updates read nothing else.
    bool _isDirty = false;
    bool m_isFinished = false;
    bool m_stepBackwards = false;
    int m_currentStep;
    double m_currentStepTimer = 0;  // milliseconds spent on the step
    double m_currentStepTime;       // milliseconds after which an update moves on

protected:
    const AnimationInfo m_animInfo;
    Weak<AnimEngineObjectInternal> _animEngineObject;  // empty once it is cleaned up
    AnimValues m_current;

private:
    Ref<Pixels> _image;
    Callbacks m_callbacksOnFinished;
};
