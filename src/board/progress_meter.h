#pragma once

#include "board/progress_bar.h"
#include "platform/event.h"
#include "platform/tween.h"
#include "story/mission_manager.h"

// The thermometer of an act: it fills with the peppers caught there, and new ones are seen to fall in. On
// it stands the button of the bonus level.
class ProgressMeter final : public ProgressBar {
public:
    explicit ProgressMeter(const Xml& node);

    // Of the act that the player is in.
    void updateBonusMeter(double fill);
    bool isBonusButtonActive() const;
    void onHide();
    void cleanUp() override;

private:
    void updateBarLevel() override;
    void checkBonusStatus();
    void dropPeppers(int count);
    void onParticlesAdded(Event& event);
    void checkParticlePosition(Event& event);

    Ref<Sprite> _mask = make<Sprite>();  // it lies over what is filled
    Ref<Tween> _rise;
    UIObjectSubType_Image *_button, *_frame, *_halo, *_arrow, *_drop;  // some of its pictures
    MissionManager::ActPlace _act{};
    int _peppers = 0;        // that it shows
    int _peppersToFall = 0;  // whose effects haven't been seen yet
    bool _firstTimeBonus = false;
};
