#pragma once

#include "level/physic_entity.h"

#include <vector>

class Peg;
class TranslationBar;

// An element that moves, along a rail or by turning, and takes with it the pegs that
// lie on it, and so the bands between them. The player drags it, or it is automated
// and moves by itself during play.
class InteractiveElement : public PhysicEntity {
public:
    static constexpr const char* ACTION_TRANSLATE = "Translate";
    static constexpr const char* ACTION_ROTATE = "Rotate";
    static constexpr const char* ACTION_NONE = "None";

    InteractiveElement(Point position, Point size, Point collisionSize, World* world);
    ~InteractiveElement() override;
    void read(const Record& record) override;
    void initialize() override;
    bool isStored() const override;         // a twin's source makes it again
    Point storedPosition() const override;  // at home
    void update(double milliseconds) override;
    void cleanUp() override;

    // A drag: where it was taken hold of, where the pointer is, and the end.
    void setOffsetVector(Point offset) { _offsetVector = offset; }
    virtual void onActivation();
    void moveToward(Point point);
    void stopMovement();

    void activate();  // sends an automated element on its way
    void stopResumeSpeed(bool stop) { _isStopped = stop; }
    void slowDownAccelerateSpeed(double factor, bool undo);

    void attachPeg(Peg* peg);
    void removePeg(Peg* peg);

    void setPosition(Point position) override;
    void setAngle(double radians) override;
    void setObjectSet(EditorObjectSet* set) override;
    void onRelease() override { recalculateLimits(); }
    void restoreBeforeSave() override;

    // After the rail or the place has changed.
    void recalculateLimits();
    void applySavedPosition();
    void checkMirror();  // makes the twin on the other side of the rail's far end

    const std::string& action() const { return _action; }
    bool isAutomated() const { return _isAutomated; }
    bool isMirror() const { return _isMirror; }
    TranslationBar* translationBar() const { return _translationBar.get(); }
    bool translationAttached() const { return _translationAttached; }  // by the level's document
    void setTranslationAttached(bool attached) { _translationAttached = attached; }

protected:
    void writeSettings(LevelElement& element) const override;

private:
    bool slides() const { return _action == ACTION_TRANSLATE; }
    bool turns() const { return _action == ACTION_ROTATE; }

    void createBar();
    double placeOnBar(Point point) const;
    void slideToward(Point point);
    void turnToward(Point point);
    void tickAfter(double change, double delta, double now);
    double turnFromMiddle(double radians) const;
    // The middle of the band that it carries, if it carries one alone, else its own.
    Point centerOfRotation() const;

    bool carriesPegs() const;
    void bindHandle();
    void placeTwin();

    std::string _action = ACTION_NONE;
    bool _isAutomated = false;
    bool _backAndForth = false;  // keeps to its angle limit
    double _speed = 0;           // units or radians a second
    double _angleLimit = 0;
    double _middleAngle = 0;  // at which it was loaded
    Point _savedPosition;     // where it stands when play starts
    Ref<TranslationBar> _translationBar;
    bool _translationAttached = false;
    std::vector<Weak<Peg>> _pegsAttached;

    Point _offsetVector{0, -1};
    double _grabAngle = 0;    // at which the drag began
    double _lastTick = 0;     // place on the rail or angle
    Point _velocity;          // of an automated slide
    bool _isStopped = false;  // by an ability

    bool _isMirror = false;
    bool _isSource = false;
    Weak<InteractiveElement> _mirrorElement;
};
