#pragma once

#include "platform/xml.h"

#include <string>
#include <vector>

// One of the best levels of the week, as the list on the level store names it.
struct TopWeeklyMap {
    std::string userID;   // of the owner
    std::string mapName;  // its file
    unsigned levelID = 0;
    unsigned rating = 0;  // whole hearts
    unsigned sumOfRating = 0;
    unsigned numberOfRating = 0;
    Xml mapXML;  // once it is there

    // Rows of "owner,file,level,rating,sum,count". One that isn't like that is left out.
    static std::vector<TopWeeklyMap> readTable(const std::string& table);
};
