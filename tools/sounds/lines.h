// The descriptions are lines of words. A word that starts with # makes the rest of
// its line a comment; a word KEY=VALUE is an option of its line.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

struct Line {
    std::string place;               // "file:number", for messages
    std::vector<std::string> words;  // never empty

    // The value of an option, or the fallback when the line doesn't have it.
    std::string option(const std::string& key, const std::string& fallback) const;
    float option(const std::string& key, float fallback) const;

    // Ends the program with a message when an option is none of the known ones.
    void allowOptions(const std::vector<std::string>& known) const;

    [[noreturn]] void fail(const std::string& message) const;
};

std::vector<Line> readLines(const std::filesystem::path& file);

bool isNumber(const std::string& word);
float toNumber(const std::string& word, const Line& line);
