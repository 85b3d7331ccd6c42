#pragma once

#include "platform/xml.h"

#include <string>
#include <vector>

// The buttons of a UI file whose names lead to no function, a line each. Ask when
// the managers and screens that they name are there.
std::vector<std::string> findUnresolvedActions(const Xml& file);
