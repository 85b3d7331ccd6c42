#pragma once

#include "world/physic_entity.h"

#include <vector>

class Peg;
class TranslationBar;

// An element that moves, along a bar or by turning, and takes with it the pegs that
// lie on it, and so the bands between them. The player drags it, or it is automated
// and moves by itself during play.
class InteractiveElement : public PhysicEntity {
public:
    static constexpr const char* ACTION_TRANSLATE = "Translate";
    static constexpr const char* ACTION_ROTATE = "Rotate";
    static constexpr const char* ACTION_NONE = "None";

    // How far a drag goes between two ticks: radians, or a share of the bar.
    inline static double ROTATION_TICKING_DELTA = NAN;
    inline static double TRANSLATION_TICKING_DELTA = NAN;

    InteractiveElement(Point position, Point size, Point collisionSize, World* world);
    ~InteractiveElement() override;
    void cleanUp() override;
    void initialize() override;
    void update(double milliseconds) override;

    // A drag: where it began, where the pointer is, and its end.
    void setOffsetVector(Point offset) { _offsetVector = offset; }
    virtual void onActivation();
    void moveToward(Point point);
    void stopMovement();

    void activate();  // sends an automated element on its way
    void stopResumeSpeed(bool stop);
    void slowDownAccelerateSpeed(double factor, bool undo);

    void attachPeg(Peg* peg);
    void removePeg(Peg* peg);
    const std::vector<Weak<Peg>>& pegsAttached() const { return _pegsAttached; }

    void setPosition(Point position) override;
    void setAngle(double radians) override;
    void setObjectSet(EditorObjectSet* set) override;
    void onRelease() override { recalculateLimits(); }
    void restoreBeforeSave() override;

    // After the bar or the place has changed.
    void recalculateLimits();
    void applySavedPosition();
    void checkMirror();  // makes the twin on the other side of the bar's far end

    const std::string& action() const { return _action; }
    void setAction(std::string action) { _action = std::move(action); }
    bool isAutomated() const { return _isAutomated; }
    void setAutomated(bool automated) { _isAutomated = automated; }
    void setBackAndForth(bool backAndForth) { _backAndForth = backAndForth; }
    void setSpeed(double speed) { _speed = speed; }
    void setAngleLimit(double radians) { _angleLimit = radians; }
    Point savedPosition() const { return _savedPosition; }
    void setSavedPosition(Point position) { _savedPosition = position; }
    bool isMirror() const { return _isMirror; }
    void setMirror(bool mirror) { _isMirror = mirror; }
    bool isSource() const { return _isSource; }
    TranslationBar* translationBar() const { return _translationBar.get(); }
    bool translationAttached() const { return _translationAttached; }
    void setTranslationAttached(bool attached) { _translationAttached = attached; }

private:
    void initialLimits();
    void checkMinMax();
    void calculateSlope();
    void updateCenterOfRotation();
    double placeOnBar(Point point) const;  // 0 to 1
    void translationReduction(double distance);

    std::string _action = ACTION_NONE;
    bool _isAutomated = false;
    bool _backAndForth = false;
    double _speed = 0;
    double _angleLimit = 0;
    Point _savedPosition;
    bool _isMirror = false;
    bool _isSource = false;
    Weak<InteractiveElement> _mirrorElement;
    Ref<TranslationBar> _translationBar;
    bool _translationAttached = false;
    std::vector<Weak<Peg>> _pegsAttached;
    Point _offsetVector{0, -1};
};
