#include "level/smoker.h"

#include "level/ability_manager.h"
#include "level/render_entity.h"
#include "level/render_manager.h"
#include "level/super_clean.h"
#include "level/super_clean_ability.h"
#include "level/world.h"

namespace {

constexpr double NORMAL_RUNTIME_THRESHOLD = 250;  // milliseconds: a longer frame was a pause
constexpr double STEP_TIME = 33;

}  // namespace

void Smoker::update(double milliseconds) {
    const bool wasDue = _reconstructTimer > 0;
    _reconstructTimer -= milliseconds > NORMAL_RUNTIME_THRESHOLD ? STEP_TIME : milliseconds;
    if (wasDue && _reconstructTimer <= 0) triggerSquidSquirt();
    checkSolidity();
}

void Smoker::checkSolidity() {
    const bool isThere = _canBeInteractedWith && visible();
    setSensorCollisions(!isThere);
    setDeadly(isThere);
}

// A wipe goes from one half to the other. Beside the goo the pointer may stray by half
// its width.
void Smoker::checkSwipe(Point point, const Object* pointer) {
    Half& touchedHalf = _touchedHalves[pointer];
    const Point place = point - position();
    const double stray = size().x / 2;
    if (std::abs(place.x) > size().x / 2 + stray || std::abs(place.y) > size().y / 2 + stray) {
        touchedHalf = None;
        return;
    }
    const Half half = place.x < 0 ? Left : Right;
    if (std::exchange(touchedHalf, half) != (half == Left ? Right : Left)) return;
    touchedHalf = None;
    if (SuperClean::isActive(*world()) && _canBeInteractedWith) {
        superClean();
    } else {
        onSwipe();
    }
}

void Smoker::onSwipe() {
    if (!_canBeInteractedWith) return;
    ++_currentCount;
    renderEntity()->animate("rub_stage" + std::to_string(_currentCount + 1));
    _canBeInteractedWith = _currentCount < WIPES;
    _reconstructTimer = RECONSTRUCT_TIME;
}

void Smoker::onClick() {
    if (!_canBeInteractedWith || !visible() || !SuperClean::isActive(*world())) return;
    auto* ability = as<SuperCleanAbility>(
        world()->abilityManager()->getAbilityByName(AbilityManager::SUPERCLEAN_ABILITY_NAME));
    if (!ability || ability->isInUse()) return;
    ability->setInUse(true);
    superClean();
}

void Smoker::superClean() {
    renderEntity()->animate("STOP superclean_ability_highlight");
    renderEntity()->animate("default");
    SuperClean::splash(position() * physicsScale(), 1);
    renderEntity()->animate("clean_ability_small");
    _currentCount = WIPES - 1;
    onSwipe();
}

void Smoker::triggerSquidSquirt() {
    _currentCount = 0;
    RenderEntity* squirter = world()->renderManager()->getRenderEntityByParentId(linkId());
    if (!squirter || !squirter->m_animEngineObject || !visible()) return restoreGoo();
    squirter->animate("squirt");
}

void Smoker::restoreGoo() {
    renderEntity()->animate("fade_in");
    if (SuperClean::isActive(*world())) renderEntity()->animate("superclean_ability_highlight");
    _canBeInteractedWith = true;
}
