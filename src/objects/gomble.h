#pragma once

#include "objects/peg.h"
#include "objects/plank.h"

// A band between two pegs.
class Gomble final : public Object {
public:
    Gomble(Peg* first, Peg* second, int) : _first(first), _second(second) {}

    void update() {}
    Peg* firstPeg() const { return _first.get(); }
    Peg* secondPeg() const { return _second.get(); }
    Plank* plank() const { return nullptr; }

private:
    Weak<Peg> _first, _second;
};
