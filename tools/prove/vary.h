#pragma once

#include <string>
#include <vector>

// What a variant must keep to.
struct Wanted {
    double minutes = 3;
    bool aHand = true;  // it can't be won with everything left alone after the launch
    int slack = 12;     // pixels
    double leastPrepared = 0.01, mostPrepared = 0.3;

    // Takes its options off the words; false: one wasn't understood.
    bool take(std::vector<std::string>& words);
};

// Looks through the variants of a level with open numbers, FILE.py:NAME, on all cores, until the time is up or the
// user interrupts it. Saves the best three to a folder and prints their numbers. Returns how many it found.
int vary(const std::string& level, const Wanted& wanted, const std::string& folder);

// Has the levels of FILE.py or FILE.py:NAME written to a folder, and returns their documents' paths.
std::vector<std::string> writeDrafts(const std::string& source, const std::string& folder);
