#include "economy/monetization_object.h"

std::string MonetizationObject::name() const {
    std::string capital = type;
    if (!capital.empty() && capital[0] >= 'a' && capital[0] <= 'z') capital[0] += 'A' - 'a';
    return capital;
}
