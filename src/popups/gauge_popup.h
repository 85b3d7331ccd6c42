#pragma once

#include "popups/popup.h"

// The won level: five large peppers fall into their holes, as many as were caught, and
// five tiny ones show the best win so far.
class GaugePopup final : public Popup {
public:
    using Popup::Popup;

    void setVisiblePeppers(int count) { showFirst(_peppers, count); }
    void setVisibleMiniPeppers(int count) { showFirst(_miniPeppers, count); }
    void setVisiblePeppersBG(bool visible);  // the card of the tiny ones
    bool isPepperGaugeFull() const;

    void onDisplay() override;

protected:
    void createImages() override;

private:
    using Images = std::vector<Ref<UIObjectSubType_Image>>;
    static void showFirst(const Images& images, int count);

    Images _peppers, _miniPeppers;
};
