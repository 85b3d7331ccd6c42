/*
 * Decides whether a message may be shown now, by what its kind requires or by how old it is.
 */
#include "screens/ticker.h"

#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "screens/ticker_manager.h"
#include "story/unlock_manager.h"
#include "story/unlockables.h"

namespace {

bool isConditionMet(const std::string& kind) {
    static const std::map<std::string, const char*> FEATURES = {
        {TickerManager::PREREQUISITE_BUILD, UnlockableSocialElement::BUILD_EDITOR},
        {TickerManager::PREREQUISITE_FEATURED, UnlockableSocialElement::FEATURED_MAP},
        {TickerManager::PREREQUISITE_TOP_WEEKLY, UnlockableSocialElement::TOP_WEEKLY}};
    // No condition ever admits this kind, so it is shown only as news that is still fresh.
    if (kind == TickerManager::PREREQUISITE_CHALLENGE) return false;
    const auto feature = FEATURES.find(kind);
    // A kind missing from the map has no condition and passes.
    return feature == FEATURES.end() ||
           engine().EngineUnlockManager()->isSocialElementUnlock(feature->second);
}

}  // namespace

Ticker::Ticker(std::string textID, std::string prerequisite, int priority, int expiration)
    : _textID(std::move(textID)),
      _prerequisite(std::move(prerequisite)),
      _priority(priority),
      _expiration(expiration) {}

bool Ticker::isDisplayable() const {
    const bool isNews =
        timestamp != 0 && GameClock::serverNow() <= timestamp + _expiration * GombleEngine::ONE_DAY;
    // The condition is asked first even for fresh news, because asking may unlock the feature;
    // swapped, news would skip that. With an expiration of 3, news whose condition fails lasts
    // until three days after its timestamp.
    return isConditionMet(_prerequisite) || isNews;
}
