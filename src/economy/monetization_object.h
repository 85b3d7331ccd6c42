#pragma once

#include "platform/object.h"

#include <string>

// One thing that can be bought.
class MonetizationObject final : public Object {
public:
    MonetizationObject(std::string itsId, std::string itsType, double itsCost, int itsAmount,
                       std::string itsGoods)
        : id(std::move(itsId)),
          type(std::move(itsType)),
          cost(itsCost),
          amount(itsAmount),
          goods(std::move(itsGoods)) {}

    std::string name() const;  // for counters: the type, with a capital first

    const std::string id;     // a bundle's number, or the store's name of a pack of Dedazir
    const std::string type;   // by which the game asks for it
    const double cost;        // in Dedazir; in dollars for a pack of them
    const int amount;         // 0 where there is nothing to count
    const std::string goods;  // as the game server calls them; empty where the game itself hands them over
};
