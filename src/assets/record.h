#pragma once

#include "engine/value.h"

#include <map>
#include <string>
#include <vector>

// What an element of a level or chapter file says, by key: what game objects are
// built from. Values from a file are texts; code adds numbers of its own.
class Record {
public:
    using List = std::vector<Record>;

    bool has(const std::string& key) const;
    bool isEmpty() const { return _values.empty() && _records.empty(); }

    std::string text(const std::string& key, const std::string& fallback = {}) const;
    double number(const std::string& key, double fallback = 0) const;
    int integer(const std::string& key, int fallback = 0) const;  // the fraction is cut

    // The nested record, or the first of several. An empty one when there is none.
    const Record& record(const std::string& key) const;
    // All elements of that name, in order; one that stands alone is a list of one.
    List list(const std::string& key) const;

    void set(const std::string& key, Value value);
    void set(const std::string& key, List records);
    void remove(const std::string& key);
    void addMissing(const Record& defaults);  // the keys that are here stay

private:
    std::map<std::string, Value> _values;
    std::map<std::string, List> _records;
};
