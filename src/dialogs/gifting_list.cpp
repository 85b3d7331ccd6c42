#include "dialogs/gifting_list.h"

#include "assets/asset_manager.h"
#include "economy/abilities.h"
#include "economy/gifting_manager.h"
#include "economy/staff_manager.h"
#include "engine/game_clock.h"
#include "engine/gomble_engine.h"
#include "engine/loc_manager.h"
#include "play/challenge_manager.h"
#include "player/saved_game.h"
#include "social/social_network.h"
#include "ui/text_objects.h"

#include <set>

namespace {

// "AbilityMagnet"
std::string abilityNameId(const FamilyAbility& ability) {
    std::string word = ability.picture;
    word[0] = char(word[0] - 'a' + 'A');
    return "Ability" + word;
}

}  // namespace

void GiftingList::createFromTemplate() {
    _rows.clear();
    LocManager& texts = LocManager::getInstance();
    const ChallengeManager* challenges = engine().EngineChallengeManager();
    if (challenges && challenges->isNewChallenge()) addRow("Template_Challenge");
    if (StaffManager::getInstance().isNewStaffing()) addRow("Template_Help");

    _firstGift = _rows.size();
    int index = 0;
    for (const Gift& gift : GiftingManager::getInstance().giftsToReceive()) {
        texts.registerVar("giftername", SocialNetwork::getFriendFirstName(gift.donorID));
        Row& row = addRow("Template");
        if (row.button) row.button->setActionArgs({index});
        ++index;
        if (!gift.mysteryBox || !gift.mysteryBox->isOpen()) continue;
        // It stays until the inbox is read again.
        if (row.button) row.button->setVisible(false);
        if (!gift.mysteryBox->loots().empty()) showContent(row, gift.mysteryBox->loots().front().type);
    }

    std::set<std::pair<std::string, std::string>> asked;  // a friend may have asked twice
    for (const Ref<StaffRequest>& request : StaffManager::getInstance().staffRequestList()) {
        if (!asked.emplace(request->friendID(), request->blockerID()).second) continue;
        texts.registerVar("staff_requester", SocialNetwork::getFriendFirstName(request->friendID()));
        const int place = int(_rows.size());
        Row& row = addRow("Template_Staff");
        if (row.button) row.button->setActionArgs({place, request->friendID(), request->blockerID()});
    }
}

// Pictures lie under texts, and those under the button.
GiftingList::Row& GiftingList::addRow(const char* kind) {
    const Xml node = _XML.child(kind);
    const auto element = make<UIObjectSubType_Common>(false, true);
    Row row;
    for (const Xml& image : node.children("image")) {
        const auto picture = UIObjectSubType_Image::fromXML(image);
        if (picture->name() == "img_gift") row.picture = picture;
        element->addChild(picture);
    }
    for (const Xml& text : node.children("text")) {
        const auto words = createTextObject(text);
        if (words->name() == "txt_desc") row.words = words;
        element->addChild(words);
    }
    if (const Xml button = node.child("button")) {
        row.button = make<PopupButton>(button);
        element->addChild(row.button);
        row.button->enableInteractions(true);
    }
    addElement(element);
    return _rows.emplace_back(row);
}

// The picture keeps its middle, whatever is in the box.
void GiftingList::showContent(Row& row, const std::string& lootType) {
    const FamilyAbility* ability = findAbility(&FamilyAbility::lootKind, lootType);
    const std::string name = lootType == Loot::ENERGY_AWARD  ? "gift_small_bolt"
                             : lootType == Loot::HEART_AWARD ? "gift_small_heart"
                             : ability                       ? std::string("gift_small_") + ability->picture
                                                             : "";
    const std::string textId = lootType == Loot::ENERGY_AWARD  ? "GiftEnergy"
                               : lootType == Loot::HEART_AWARD ? "GiftHearts"
                               : ability                       ? abilityNameId(*ability)
                                                               : "";
    if (row.words && !textId.empty())
        row.words->changeText(row.words->getText() + ": " + LocManager::getInstance().getStringByID(textId));
    if (!row.picture || !AssetManager::getInstance().isPresent(name)) return;
    const double middleX = row.picture->x() + row.picture->width() / 2;
    const double middleY = row.picture->y() + row.picture->height() / 2;
    row.picture->switchBitmap(name, AssetManager::getInstance().ImportAsset(name));
    row.picture->setScale(1);  // the present is drawn for more than this
    row.picture->setPosition(middleX - row.picture->width() / 2, middleY - row.picture->height() / 2);
}

void GiftingList::updateOpenedGift(int gift) {
    GiftingManager& gifts = GiftingManager::getInstance();
    if (gift < 0 || gift >= int(gifts.giftsToReceive().size())) return;
    const Ref<MysteryBox> box = gifts.giftsToReceive()[gift].mysteryBox;
    if (box && box->isOpen()) return;
    const bool isFull = box && !box->loots().empty();
    if (isFull) keepEnergyLimit(box->loots().front());
    gifts.donateGift({gifts.giftsToReceive()[gift].donorID});
    gifts.openGift(gift);

    const size_t place = _firstGift + gift;
    if (place >= _rows.size()) return;
    if (_rows[place].button) _rows[place].button->setVisible(false);
    if (isFull) showContent(_rows[place], box->loots().front().type);
}

void GiftingList::keepEnergyLimit(Loot& loot) {
    if (loot.type != Loot::ENERGY_AWARD) return;
    SavedGame& progress = SavedGame::getInstance();
    const double now = GameClock::serverNow();
    int count = progress.getDailyGiftedEnergyCount();
    if (now > progress.getDailyGiftedEnergyTime() + GombleEngine::ONE_DAY) count = 0;
    if (count == 0) progress.setDailyGiftedEnergyTime(now);
    if (count < MAXIMUM_DAILY_ENERGY_GIFTS) {
        progress.setDailyGiftedEnergyCount(count + 1);
    } else {
        loot.type = Loot::HEART_AWARD;
    }
}

void GiftingList::updateStaffRequest(int row, const std::string& friendId, const std::string& blockerId) {
    if (row >= 0 && row < int(_rows.size()) && _rows[row].button) _rows[row].button->setVisible(false);
    StaffManager::getInstance().acceptStaffRequest(friendId, blockerId);
}
