#include "economy/monetization_manager.h"

#include "platform/numbers.h"

namespace {

using Entries = std::vector<Ref<MonetizationObject>>;

// An item named "Dedazir" is the price of a bundle, and what a pack gives; any other is the
// opposite. The last one of its kind counts.
Ref<MonetizationObject> readEntry(const Xml& element, bool costsDedazir) {
    double cost = 0;
    int amount = 0;
    std::string goods;
    for (const Xml& item : element.children("item")) {
        const double change = std::abs(Numbers::toNumber(item.attribute("diff")));
        if ((item.attribute("name") == "Dedazir") == costsDedazir) {
            cost = change;
        } else {
            amount = int(change);
            goods = item.attribute("name");
        }
    }
    return make<MonetizationObject>(element.attribute("id"), element.attribute("type"), cost, amount, goods);
}

MonetizationObject* find(const Entries& entries, const std::string MonetizationObject::*field,
                         const std::string& value) {
    for (const Ref<MonetizationObject>& entry : entries) {
        if (entry.get()->*field == value) return entry.get();
    }
    return nullptr;
}

}  // namespace

void MonetizationManager::initializeMonetizationManager(const Xml& document) {
    for (const Xml& purchases : document.children("purchase")) {
        for (const Xml& bundle : purchases.children("bundle")) {
            _monetizationList.push_back(readEntry(bundle, true));
        }
        for (const Xml& pack : purchases.children("dedazir")) {
            _dedazirPackList.push_back(readEntry(pack, false));
        }
    }
}

MonetizationObject* MonetizationManager::getObjectByType(const std::string& type) const {
    MonetizationObject* bundle = find(_monetizationList, &MonetizationObject::type, type);
    return bundle ? bundle : find(_dedazirPackList, &MonetizationObject::type, type);
}

MonetizationObject* MonetizationManager::getObjectById(const std::string& id) const {
    MonetizationObject* bundle = find(_monetizationList, &MonetizationObject::id, id);
    return bundle ? bundle : find(_dedazirPackList, &MonetizationObject::id, id);
}

std::string MonetizationManager::getObjectIDByType(const std::string& type) const {
    const MonetizationObject* bundle = find(_monetizationList, &MonetizationObject::type, type);
    return bundle ? bundle->id : std::string();
}

void MonetizationManager::purchase(const MonetizationObject& pack, Answer answer) {
    if (!_store) return answer(false);
    _store(pack.id, std::move(answer));
}
