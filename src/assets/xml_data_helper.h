#pragma once

#include "assets/record.h"
#include "platform/xml.h"

#include <functional>

namespace XMLDataHelper {

// Attributes stand in a record under this and their name.
inline constexpr const char* ATTRIBUTE_PREFIX = "ATTRIBUTE_";

// Children by their name, then the attributes. An element without children of its
// own gives only its text: under its own name here, as the value inside a parent.
// Its attributes are dropped.
Record dumpToObjectXML(const Xml& element);

// The first of the elements that has the attribute with exactly this value.
Xml getDataFromListWithPropertyXML(const std::vector<Xml>& elements, const std::string& attribute,
                                   const std::string& value);

// The first child that has exactly one child of that name, with exactly this text.
Xml getChildWithPropertyXML(const Xml& element, const std::string& child, const std::string& text);

// The element itself, then everything below it in document order.
void doOnEveryNodeXML(const Xml& element, const std::function<void(const Xml&)>& visit);

}  // namespace XMLDataHelper
