#pragma once

#include "platform/xml.h"

// A data file as it lies in the packaged game.
struct DataFile {
    std::string path;
    std::string text;
    Xml root;  // false when the text isn't well-formed
    std::string error = {};

    static DataFile read(const std::string& path);

    int lineOf(const Xml& element) const;
};

// An element and the file that holds it.
struct Spot {
    const DataFile* file;
    Xml element;

    std::string place() const;  // "data/menuHud.xml:12"
};

// What is wrong, and where: "data/menuHud.xml:12: no sound clack".
class Faults {
public:
    void add(const Spot& spot, const std::string& what);
    void add(const std::string& line) { _lines.push_back(line); }

    const std::vector<std::string>& lines() const { return _lines; }

private:
    std::vector<std::string> _lines;
};
