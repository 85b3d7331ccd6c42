#include "engine/text_table.h"

#include <algorithm>

// The first entry of an id counts. A line without a comma has no id, only a text.
TextTable::TextTable(const std::string& file) {
    for (size_t begin = 0, end; begin < file.size(); begin = end + 1) {
        end = std::min(file.find('\n', begin), file.size());
        std::string line = file.substr(begin, end - begin);
        if (end < file.size() && line.ends_with('\r')) line.pop_back();
        const size_t comma = line.find(',');
        if (comma == std::string::npos) {
            _texts.emplace("", line);
        } else {
            _texts.emplace(line.substr(0, comma), line.substr(comma + 1));
        }
    }
}

// "Title_2" is the second thing that shows the text of "Title".
const std::string* TextTable::find(const std::string& id) const {
    const bool isNumbered = id.size() > 1 && id[id.size() - 2] == '_';
    const auto text = _texts.find(isNumbered ? id.substr(0, id.size() - 2) : id);
    return text == _texts.end() ? nullptr : &text->second;
}
