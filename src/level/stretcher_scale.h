#pragma once

#include "level/stretcher.h"

// A flame: it doesn't slide into its house but shrinks.
class StretcherScale final : public Stretcher {
public:
    using Stretcher::Stretcher;
    void initialize() override;

protected:
    double shortestCollision() const override { return 0.3; }
    void showWithdrawn() override;
};
