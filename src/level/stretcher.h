#pragma once

#include "level/stretch_gap.h"
#include "level/stretch_house.h"

// A deadly bar that comes out of a house below it. Each tap drives a quarter of it back
// in, but the last quarter stays. After a while it grows again, quarter by quarter.
class Stretcher : public Obstacle {
public:
    static constexpr double RECONSTRUCT_TIME = 3000;  // milliseconds, from the last tap or growth
    static constexpr int STEPS = 4;

    using Obstacle::Obstacle;
    void initialize() override;
    void update(double milliseconds) override;
    void cleanUp() override;

    void onActivation() override;  // a tap

    StretchHouse* housePart() const { return _housePart.get(); }
    StretchGap* houseGap() const { return _houseGap.get(); }

    // All of it.
    void setPosition(Point position) override;
    void setAngleAboutHouse(double radians);
    Extents editorExtents() const override;
    void restoreBeforeSave() override { withdraw(0); }

    // From its middle to that of the house, when it is whole.
    Point wayToHouse(double radians) const;

protected:
    void initializeFixture() override;
    virtual double shortestCollision() const { return 0; }
    virtual void showWithdrawn();

    double shareLeft() const { return 1 - double(_currentCount) / STEPS; }
    double withdrawnLength() const { return size().y - size().y * shareLeft(); }

private:
    template <class Part>
    void loadPart(Weak<Part>& part, const char* category, int chapter);
    void withdraw(int count);

    int _currentCount = 0;         // quarters that are in the house
    double _reconstructTimer = 0;  // time of the last tap or growth
    Weak<StretchHouse> _housePart;
    Weak<StretchGap> _houseGap;
};
