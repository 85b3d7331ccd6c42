#pragma once

#include "platform/tween.h"
#include "ui/ui_object_sub_type_image.h"

#include <vector>

// Runs along the first stretch of a board and drops peppers, so that a new player looks there. It is only
// for the eye.
class Pinata final : public Sprite {
public:
    static constexpr double SPEED = 300;  // pixels a second

    Pinata();
    ~Pinata() override;

    void clearPath();  // also ends its run
    // The same point twice in a row counts once, with its first drop flag.
    void addPathTarget(Point point, bool drop);
    void gogoPinata();  // from the first point to the last

private:
    struct Target {
        Point point;
        bool drop;
    };

    void setNextPathTarget();
    void dropPeppers();
    // Its feet are on the path.
    double PinataX() const { return _pinata->GetPosX(); }
    double PinataY() const { return _pinata->GetPosY() + _pinata->GetHeight() / 2; }
    void setPinataX(double x) { _pinata->SetPosX(x); }
    void setPinataY(double y) { _pinata->SetPosY(y - _pinata->GetHeight() / 2); }

    Ref<UIObjectSubType_Image> _pinata = make<UIObjectSubType_Image>();
    Ref<UIObjectSubType_Image> _peppers = make<UIObjectSubType_Image>();
    std::vector<Target> _path;
    size_t _next = 0;
    bool _facesLeft = false;
    Ref<Tween> _leg;
};
