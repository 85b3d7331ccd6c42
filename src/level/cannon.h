#pragma once

#include "level/interactive_element.h"

// Swallows the character that flies into it, and fires it by itself along its barrel:
// its animation says when.
class Cannon : public InteractiveElement {
public:
    using InteractiveElement::InteractiveElement;
    void initialize() override;

    // At which the character leaves if it is fired now, in units a second.
    Point launchVelocity() const;

    bool isOccupied() const { return _isOccupied; }
    void setOccupied(bool occupied) { _isOccupied = occupied; }
    bool isShooting() const { return _isShooting; }
    void setShooting(bool shooting) { _isShooting = shooting; }
    void vacate();  // nobody is in it any more

protected:
    void initializeFixture() override;

private:
    int _launchVelocityNormal = 0;
    bool _isOccupied = false;
    bool _isShooting = false;
};
