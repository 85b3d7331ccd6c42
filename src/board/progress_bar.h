#pragma once

#include "ui/ui_button.h"

// A gauge: its picture with "_full" in the name is as long as the share says.
class ProgressBar : public UIButton {
public:
    explicit ProgressBar(const Xml& node);

    const std::string& barName() const { return name(); }
    virtual void setBarPercentage(double fill);  // from 0 to 1

protected:
    virtual void updateBarLevel();

    UIObjectSubType_Image* _bar = nullptr;  // one of its pictures
    bool _fillsWidth;
    int _maxWidth = 0, _maxHeight = 0;
    double _fill = 0;
};
