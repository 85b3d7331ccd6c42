/*
 * Splits a description file into lines of words and answers questions about their options and
 * numbers. Each line carries its place, so that an error found much later can still name file and
 * line.
 */
#include "lines.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <sstream>
#include <stdexcept>

std::string Line::option(const std::string& key, const std::string& fallback) const {
    for (const std::string& word : words) {
        // The equals sign belongs to the match, so at doesn't find attack=1. The first match wins.
        if (word.starts_with(key + "=")) return word.substr(key.size() + 1);
    }
    return fallback;
}

float Line::option(const std::string& key, float fallback) const {
    const std::string value = option(key, std::string());
    // An option with nothing after its equals sign counts as absent.
    return value.empty() ? fallback : toNumber(value, *this);
}

void Line::allowOptions(const std::vector<std::string>& known) const {
    for (const std::string& word : words) {
        const size_t equals = word.find('=');
        if (equals == std::string::npos) continue;
        if (std::ranges::find(known, word.substr(0, equals)) == known.end()) fail("unknown option " + word);
    }
}

void Line::fail(const std::string& message) const {
    throw std::runtime_error(place + ": " + message);
}

std::vector<Line> readLines(const std::filesystem::path& file) {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("cannot read " + file.string());

    std::vector<Line> lines;
    std::string text;
    // Blank lines and comments are counted too, though not kept, so the number fits the file.
    for (int number = 1; std::getline(stream, text); number++) {
        Line line{file.string() + ":" + std::to_string(number), {}};
        std::istringstream words(text);
        // Only a # at the start of a word begins a comment, so C#5 stays whole.
        for (std::string word; words >> word && word[0] != '#';) line.words.push_back(word);
        if (!line.words.empty()) lines.push_back(line);
    }
    return lines;
}

bool isNumber(const std::string& word) {
    float value;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    // The whole word must be used up: 3s is not a number.
    return error == std::errc() && end == word.data() + word.size();
}

float toNumber(const std::string& word, const Line& line) {
    if (!isNumber(word)) line.fail("not a number: " + word);
    float value = 0;
    std::from_chars(word.data(), word.data() + word.size(), value);
    return value;
}
