/*
 * Shows a share of a whole by resizing the bar picture of a button, in width or in height as its
 * node says.
 */
#include "board/progress_bar.h"

#include "ui/ui_object_library.h"

ProgressBar::ProgressBar(const Xml& node) : UIButton(node), _fillsWidth(node.text("fill_type") == "width") {
    for (const auto& image : mSubAssetContainers_Image) {
        if (image->name().find(UIObjectLibrary::IMG_PROGRESSBAR_BAR) != std::string::npos) _bar = image.get();
    }
    if (!_bar) return;
    // The full size is kept because every update counts from it: half of 200 is 100, whatever the
    // bar showed before.
    _maxWidth = int(_bar->GetWidth());
    _maxHeight = int(_bar->GetHeight());
}

void ProgressBar::setBarPercentage(double fill) {
    _fill = fill;
    updateBarLevel();
}

void ProgressBar::updateBarLevel() {
    Bitmap* picture = _bar ? _bar->getBitmap() : nullptr;
    if (!picture) return;
    const double fill = std::max(_fill, 0.0);  // spent hearts may lie below their level
    _fillsWidth ? picture->setWidth(_maxWidth * fill) : picture->setHeight(_maxHeight * fill);
}
