#pragma once

#include "animation/character_animations.h"
#include "level/flight_marks.h"
#include "level/physic_entity.h"
#include "level/projected_ball.h"

#include <set>

// The member of the family that is launched. One at a time stands in a level.
//
// The rules only say what becomes of it. It does that itself at its next update: moves,
// comes out of a teleport, starts the timer that ends the try.
class Character final : public PhysicEntity {
public:
    static constexpr double STUCK_RADIUS = 0.1;      // who moves less lies still
    static constexpr double MAX_STUCK_TIME = 5000;   // and loses the try, in milliseconds
    static constexpr double LONGEST_ROUND = 30'000;  // so does who comes nowhere new for so long

    using PhysicEntity::PhysicEntity;
    void initialize() override;
    void update(double milliseconds) override;
    void cleanUp() override;

    // Back to where it waits for its launch, with nothing left of the last try.
    void startTry(Point place);

    // Before its launch it touches nothing but the entrance.
    bool launched() const { return _flight.launched; }
    void setLaunched(bool launched);

    bool hasFailed() const { return _flight.hasFailed; }
    void setHasFailed(bool failed) { _flight.hasFailed = failed; }
    bool getReachedExit() const { return _flight.reachedExit; }
    bool isTryOver() const { return _flight.hasFailed || _flight.reachedExit; }
    void setReachedExit(bool reached) { _flight.reachedExit = reached; }
    void setHitGomble(bool hit) { _flight.hitGomble = hit; }  // until the next animation is chosen
    bool mIsDead = false;
    bool mIsCharacterTeleporting = false;  // the animations of the zones play

    // The next update moves it there, or ends the try if it has failed.
    bool needToTeleport() const { return _needToTeleport; }
    void setNeedToTeleport(bool need) { _needToTeleport = need; }
    void setTeleportPosition(Point position) { _teleportPosition = position; }
    void setTeleportDelay(double milliseconds) { _teleportDelay = milliseconds; }  // from failure to next try
    Point teleportVelocity() const { return _teleportVelocity; }                   // while it is held
    void setTeleportVelocity(Point velocity) { _teleportVelocity = velocity; }
    void comeOut(Point position);  // out of a teleport, there and now
    void setInCannon(bool inCannon) { _isInCannon = inCannon; }

    // Looks and moves like that member of the family from now on.
    void SwitchCharacterAssets(const std::string& member);
    bool setAnimationWithConditions();

    // A ball: it only looks left or right.
    void setAngle(double radians) override { Entity::setAngle(radians); }

    // The player aims no more: the line goes, and the ghost gives the character its
    // body back.
    void endAim();
    // The aim whose flight the player has been shown.
    const std::optional<Aim>& shownAim() const { return _marks->shownAim(); }
    // The lines of this aim and of the last launch, and the way it flew.
    Sprite* indicator() const { return _marks->indicator(); }
    Sprite* oldIndicator() const { return _marks->oldIndicator(); }
    Sprite* trajectoryLine() const { return _marks->trajectoryLine(); }
    ProjectedBall* projectedBall() const { return _projectedBall.get(); }

protected:
    void initializeFixture() override;

private:
    void carryOutMove();
    void followMotion();
    void lookTo(double side);
    void checkIfStuck(double milliseconds);
    bool liesStill(double milliseconds);
    bool goesRound(double milliseconds);

    FlightState _flight;
    CharacterAnimations _animations;

    bool _needToTeleport = false;
    Point _teleportPosition;
    Point _teleportVelocity;
    double _teleportDelay = 0;
    bool _isInCannon = false;

    Point _restingPlace;                        // the middle of the stuck radius
    double _stuckTimer = 0;                     // milliseconds of play
    double _arrivalTime = 0;                    // of that, when it came to this place
    std::set<std::pair<int, int>> _placesSeen;  // whole units
    double _sinceNewPlace = 0;                  // milliseconds of play

    const Ref<FlightMarks> _marks = make<FlightMarks>();
    Weak<ProjectedBall> _projectedBall;
};
