#pragma once

#include "platform/xml.h"

#include <filesystem>
#include <map>
#include <set>

// Packs a game that lies there as loose files. Every archive that a data file names
// in a BIGFILE element gets the pictures that this file shows, and all data files go
// into Gomble.dat. The loose files stay; the game is the same without the packed ones.
class Packer {
public:
    explicit Packer(std::filesystem::path game) : _game(std::move(game)) {}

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
    void readData();
    void findArchives(const Xml& document);
    void addPictures(const Xml& document, std::set<std::string>& pictures);
    bool isPicture(const std::filesystem::path& path) const;
    void writeArchive(const std::string& name, const Archive& archive);
    void writeDocument(const std::string& path, const Xml& document);

    std::filesystem::path _game;
    std::string _editorRoot;  // of the pictures in tool tips
    std::map<std::string, Xml> _documents;
    std::map<std::string, Archive> _archives;
    Xml _headers = Xml::create("Headers");
};
