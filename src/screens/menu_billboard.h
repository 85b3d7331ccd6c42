#pragma once

#include "ui/ui_object.h"

// The news board of the chapter menu: every few seconds the next message slides in.
class MenuBillboard final : public UIObject {
public:
    explicit MenuBillboard(const Xml& node);

    void update(double milliseconds) override;
    void changeSubTitle();

private:
    Ref<UIObjectSubType_Text> _text;
    double _restX = 0;
    double _shownFor = 0;  // milliseconds
};
