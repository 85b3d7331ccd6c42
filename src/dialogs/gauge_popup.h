#pragma once

#include "dialogs/score_count.h"
#include "platform/tween.h"
#include "popups/popup.h"

// The won level: five large peppers fall into their holes, as many as were caught, and
// five tiny ones show the best win so far. Meanwhile the points are counted; a press
// anywhere ends that at once.
class GaugePopup final : public Popup {
public:
    using Popup::Popup;

    void setVisiblePeppers(int count) { showFirst(_peppers, count); }
    void setVisibleMiniPeppers(int count) { showFirst(_miniPeppers, count); }
    void setVisiblePeppersBG(bool visible);  // the card of the tiny ones

    void onDisplay() override;
    void onHide() override;

protected:
    void createImages() override;

private:
    using Images = std::vector<Ref<UIObjectSubType_Image>>;
    static void showFirst(const Images& images, int count);
    static int countVisible(const Images& images);

    void dropPeppers();
    void layPeppers();
    void startCount();
    void stopCount();
    void showCount(double time);
    void onPress(Event& event);

    Images _peppers, _miniPeppers;
    bool _hasMiniPeppers = true;
    std::optional<ScoreCount> _count;
    Ref<Tween> _clock;     // while it counts
    double _lastTick = 0;  // milliseconds since the popup came
};
