#pragma once

#include "engine/action_target.h"
#include "engine/gomble_engine.h"
#include "ui/loading_animation.h"

// A manager whose functions data may name. The engine root keeps a place for it, and
// the game has none.
class ResizeManager final : public Object, public ActionTarget {
public:
    void count(const ActionArgs& args) { calls.push_back(args); }
    void showSpinner() { busySign = make<BusySign>(GombleEngine::getInstance()->contentSprite()); }
    ResizeManager* screen() { return this; }

    std::vector<ActionArgs> calls;
    Ref<BusySign> busySign;

private:
    const NamedActions& namedActions() const override {
        static const NamedActions names({
            action<&ResizeManager::count>("count"),
            action<&ResizeManager::showSpinner>("showSpinner"),
            member<&ResizeManager::screen>("screen"),
        });
        return names;
    }
};
