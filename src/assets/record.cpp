/*
 * Holds values and lists of nested records in two maps, and keeps each key in at most one of them:
 * both set() methods erase the key from the other map, and addMissing() asks has(), which looks in
 * both. Numbers are not stored apart; number() and integer() convert what text() returns.
 */
#include "assets/record.h"

#include "platform/numbers.h"

bool Record::has(const std::string& key) const {
    return _values.contains(key) || _records.contains(key);
}

std::string Record::text(const std::string& key, const std::string& fallback) const {
    auto found = _values.find(key);
    return found == _values.end() ? fallback : found->second.text();
}

double Record::number(const std::string& key, double fallback) const {
    return Numbers::toNumber(text(key), fallback);
}

int Record::integer(const std::string& key, int fallback) const {
    return Numbers::toInteger(text(key), fallback);
}

// The shared empty record lets this return a reference even when nothing is found; a stored list
// without entries counts as nothing, too.
const Record& Record::record(const std::string& key) const {
    static const Record empty;
    auto found = _records.find(key);
    return found == _records.end() || found->second.empty() ? empty : found->second.front();
}

Record::List Record::list(const std::string& key) const {
    if (auto found = _records.find(key); found != _records.end()) return found->second;
    if (!_values.contains(key)) return {};
    // Each of several texts is a record with that one key, so a single one is too.
    Record alone;
    // For example, a key "goal" with the value 5 gives a list of one record, in which "goal" is 5.
    alone.set(key, _values.at(key));
    return {alone};
}

void Record::set(const std::string& key, Value value) {
    _records.erase(key);
    _values[key] = std::move(value);
}

void Record::set(const std::string& key, List records) {
    _values.erase(key);
    _records[key] = std::move(records);
}

void Record::remove(const std::string& key) {
    _values.erase(key);
    _records.erase(key);
}

void Record::addMissing(const Record& defaults) {
    for (const auto& [key, value] : defaults._values) {
        // has() covers both maps, so a default text is not added beside a nested record of the
        // same key.
        if (!has(key)) _values[key] = value;
    }
    for (const auto& [key, records] : defaults._records) {
        if (!has(key)) _records[key] = records;
    }
}
