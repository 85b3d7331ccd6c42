#include "economy/helping_hand.h"

#include "economy/monetization_manager.h"
#include "engine/gomble_engine.h"
#include "player/saved_game.h"
#include "social/social_network.h"

bool needsHelpingHand(const std::string& priceType) {
    if (SocialNetwork::isConnectedToFacebook()) return false;
    const MonetizationManager* shop = engine().EngineMonetizationManager();
    const MonetizationObject* price = shop ? shop->getObjectByType(priceType) : nullptr;
    return !price || price->cost > SavedGame::getInstance().getDedazir();
}
