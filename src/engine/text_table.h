#pragma once

#include <string>
#include <unordered_map>

// The texts of one language by their ids, out of a file of "id,text" lines.
class TextTable final {
public:
    TextTable() = default;
    explicit TextTable(const std::string& file);

    // Null when there is none.
    const std::string* find(const std::string& id) const;

private:
    std::unordered_map<std::string, std::string> _texts;
};
