/*
 * Reads a data file and turns an element's offset into a line number, which starts each fault that
 * has a spot.
 */
#include "workshop/data_file.h"

#include "platform/files.h"

#include <algorithm>

DataFile DataFile::read(const std::string& path) {
    DataFile file{path, Files::readNow(path).bytes, {}};
    file.root = Xml::parse(file.text, &file.error);
    return file;
}

int DataFile::lineOf(const Xml& element) const {
    // Limited to the text's length so that the iterator stays inside. The line is 1 plus the line
    // breaks before the element.
    const auto begin = text.begin() + ptrdiff_t(std::min(element.offset(), text.size()));
    return 1 + int(std::count(text.begin(), begin, '\n'));
}

std::string Spot::place() const {
    return file->path + ":" + std::to_string(file->lineOf(element));
}

void Faults::add(const Spot& spot, const std::string& what) {
    add(spot.place() + ": " + what);
}
