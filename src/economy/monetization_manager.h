#pragma once

#include "economy/monetization_object.h"
#include "platform/xml.h"

#include <functional>
#include <vector>

// What can be bought: bundles for Dedazir, and Dedazir for money. The game server reads the
// same file, server/monetization.xml, and knows a bundle by its id.
class MonetizationManager final : public Object {
public:
    void initializeMonetizationManager(const Xml& document);

    // The first entry of that type or id, bundles before packs of Dedazir; null when nothing
    // of that name is for sale.
    MonetizationObject* getObjectByType(const std::string& type) const;
    MonetizationObject* getObjectById(const std::string& id) const;
    std::string getObjectIDByType(const std::string& type) const;  // of bundles only

    // Buys a pack of Dedazir for money, through the store of the platform.
    using Answer = std::function<void(bool isPaid)>;
    using Store = std::function<void(const std::string& productId, Answer answer)>;
    void setStore(Store store) { _store = std::move(store); }
    void purchase(const MonetizationObject& pack, Answer answer);

private:
    std::vector<Ref<MonetizationObject>> _monetizationList;  // the bundles
    std::vector<Ref<MonetizationObject>> _dedazirPackList;
    Store _store;  // a desktop has none
};
