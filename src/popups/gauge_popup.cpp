/*
 * Picks the two kinds of pepper out of the popup's images and shows as many of each as it is told.
 * The counts have to be set after the images are created and before onDisplay, which reads the
 * visibility to choose the animations.
 */
#include "popups/gauge_popup.h"

#include "animation/anim_engine.h"
#include "animation/animation_constants.h"
#include "ui/ui_object_library.h"

#include <algorithm>

void GaugePopup::createImages() {
    Popup::createImages();
    for (const auto& image : imageArray()) {
        // Several images share one name, so the order in the definition decides which pepper is
        // first.
        if (image->name() == UIObjectLibrary::IMG_WIN_PEPPER_FULL) _peppers.push_back(image);
        if (image->name() == UIObjectLibrary::IMG_WIN_MINI_PEPPER_FULL) _miniPeppers.push_back(image);
    }
}

void GaugePopup::showFirst(const Images& images, int count) {
    // A count of 3 shows images 0 to 2 and hides the rest; zero hides them all, and a count beyond
    // the last image shows them all.
    for (size_t i = 0; i < images.size(); ++i) images[i]->setVisible(int(i) < count);
}

void GaugePopup::setVisiblePeppersBG(bool visible) {
    show(UIObjectLibrary::IMG_WIN_MINI_PEPPER_BG, visible);
}

bool GaugePopup::isPepperGaugeFull() const {
    // With no peppers at all this is true.
    return std::ranges::all_of(_peppers, [](const auto& pepper) { return pepper->visible(); });
}

void GaugePopup::onDisplay() {
    Popup::onDisplay();
    AnimEngine& animations = AnimEngine::getInstance();
    for (size_t i = 0; i < _peppers.size(); ++i) {
        const std::string event = "show_pepper_" + std::to_string(i + 1);
        AnimEngineObject* pepper = _peppers[i]->getAnimObject();
        // The stop goes out first, for hidden peppers too, so that an earlier showing's event is
        // ended before the new one is set.
        animations.setAnimObjectEvent(pepper, AnimationConstants::EVENT_CONTROL_TYPE_STOP + event);
        animations.setAnimObjectEvent(
            pepper, _peppers[i]->visible() ? event : AnimationConstants::EVENT_TYPE_DEFAULT);
    }
}
