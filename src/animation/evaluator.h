#pragma once

#include <string>

// Gives the names in a condition their values.
class Evaluator {
public:
    virtual ~Evaluator() = default;

    virtual double evalName(const std::string& name) = 0;
};
