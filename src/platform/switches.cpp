/*
 * Checks the words of a command line against the usage text and collects them as switches, giving
 * up at the first word that doesn't fit.
 */
#include "platform/switches.h"

std::optional<Switches> readSwitches(const std::string& usage, const std::vector<std::string>& words) {
    Switches switches;
    for (size_t i = 0; i < words.size(); ++i) {
        const std::string &name = words[i], line = "\n  " + name + " ";
        const size_t place = name.starts_with("--") ? usage.find(line) : std::string::npos;
        if (place == std::string::npos) return std::nullopt;
        // The character after the name decides: a space forbids a word, '[' leaves it open,
        // anything else demands one. "  --size WORD" gives 'W', so "--size" alone yields nothing.
        const char follows = usage[place + line.size()];
        const bool isGiven = i + 1 < words.size() && !words[i + 1].starts_with('-');
        if (follows != '[' && isGiven != (follows != ' ')) return std::nullopt;
        switches[name] = isGiven ? words[++i] : "";
    }
    return switches;
}
