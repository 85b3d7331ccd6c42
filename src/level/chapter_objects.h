#pragma once

#include "assets/record.h"
#include "platform/xml.h"

#include <string>
#include <vector>

// The object definitions of the chapter files, found by chapter and category.
namespace ChapterObjects {

// The first definition of the category; false when the chapter has none.
Xml definition(int chapter, const std::string& category);
// The same as a record, with its chapter. Empty when there is none.
Record record(int chapter, const std::string& category);
// All of them, where a category may have several.
std::vector<Record> records(int chapter, const std::string& category);

struct Rubber {
    uint32_t color1, color2, outline;
};
Rubber rubber(int chapter);  // of its bands

std::string root(int chapter);  // stands before each of the chapter's picture paths
double gravity();

}  // namespace ChapterObjects
