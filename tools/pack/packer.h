#pragma once

#include "workshop/data_file.h"

#include <map>
#include <set>

// Packs the game that lies in the data folder as loose files. Every archive that a
// data file names in a BIGFILE element gets the pictures that this file shows, and
// all data files go into Gomble.dat. The loose files stay; the game is the same
// without the packed ones.
class Packer {
public:
    // Throws with the file's name when one can't be read or written.
    void run();

    size_t dataFiles() const { return _documents.size(); }
    size_t archives() const { return _archives.size(); }

private:
    struct Archive {
        std::string path;
        std::set<std::string> pictures;
    };

    void removeOld();
    void readData(const std::string& folder);
    void findArchives(const DataFile& file);
    void writeArchive(const std::string& name, const Archive& archive);
    void writeDocument(const std::string& path, const Xml& document);

    std::map<std::string, Xml> _documents;
    std::map<std::string, Archive> _archives;
    Xml _headers = Xml::create("Headers");
};
