#include "assets/big_file.h"
#include "assets/decompressed_xml_cache.h"
#include "assets/xml_data_helper.h"

#include <filesystem>
#include <fstream>
#include <iostream>
#include <set>

// Packs a game that lies there as loose files: pack GAMEFOLDER
//
// Every archive that a data file names in a BIGFILE element gets the pictures that
// this file shows, and all data files go into Gomble.dat. The loose files stay; the
// game is the same without what this writes.

namespace {

namespace fs = std::filesystem;

struct Archive {
    std::string path;
    std::set<std::string> pictures;
};

std::string read(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

void write(const fs::path& path, const std::string& bytes) {
    fs::create_directories(path.parent_path());
    if (!(std::ofstream(path, std::ios::binary) << bytes).flush()) {
        throw std::runtime_error(path.string() + " can't be written");
    }
}

class Packer {
public:
    explicit Packer(fs::path game) : _game(std::move(game)) {}

    void run() {
        removeOld();
        readData();
        for (const auto& [path, document] : _documents) findArchives(document);
        for (const auto& [name, archive] : _archives) writeArchive(name, archive);
        writeDocument("HEADERS.XML", _headers);
        write(_game / "Gomble.dat", DecompressedXMLCache::serialize(_documents));
        std::cout << "packed: " << _documents.size() << " data files, " << _archives.size() << " archives\n";
    }

private:
    void removeOld() {
        std::vector<fs::path> old;
        for (const auto& file : fs::recursive_directory_iterator(_game)) {
            const std::string name = file.path().filename();
            if (name.ends_with(".big") || name.ends_with("_bigheader.xml")) old.push_back(file);
        }
        for (const fs::path& path : old) fs::remove(path);
    }

    void readData() {
        for (const char* folder : {"data", "server"}) {
            if (!fs::exists(_game / folder)) continue;
            for (const auto& file : fs::recursive_directory_iterator(_game / folder)) {
                if (file.path().extension() != ".xml") continue;
                const std::string path = fs::relative(file, _game);
                std::string error;
                _documents[path] = Xml::parse(read(file), &error);
                if (!_documents[path]) throw std::runtime_error(path + ": " + error);
            }
        }
        _editorRoot = _documents["data/menu_screen/playerEditor.xml"].text("root");
        std::erase_if(_documents, [](const auto& entry) { return !entry.second; });
    }

    void findArchives(const Xml& document) {
        for (const Xml& element : document.children("BIGFILE")) {
            if (!element.child("assetPath")) continue;
            Archive& archive = _archives[element.text("name")];
            archive.path = element.text("assetPath") + element.text("ext", ".big");
            addPictures(document, archive.pictures);
        }
    }

    // Screens, popups and boards put their paths together in several ways. What is a
    // picture in one of them is meant.
    void addPictures(const Xml& document, std::set<std::string>& pictures) {
        XMLDataHelper::doOnEveryNodeXML(document, [&](const Xml& element) {
            const std::string name = element.text("name"), extension = element.text("ext", ".png");
            for (Xml owner = element; owner; owner = owner.parent()) {
                const std::string path = owner.text("assetPath");
                if (path.empty()) continue;
                for (const std::string& picture :
                     {path, path + extension, path + name + extension, _editorRoot + path}) {
                    if (isPicture(picture)) pictures.insert(picture);
                }
            }
        });
    }

    bool isPicture(const fs::path& path) const {
        return (path.extension() == ".png" || path.extension() == ".jpg") &&
               fs::is_regular_file(_game / path);
    }

    void writeArchive(const std::string& name, const Archive& archive) {
        BigFile_Header header;
        std::vector<std::string> files;
        for (const fs::path path : archive.pictures) {
            files.push_back(read(_game / path));
            header.fileDescriptors.push_back({"trunk/" + path.parent_path().string() + "/", path.stem(),
                                              path.extension().string().substr(1), 0,
                                              int(files.back().size())});
        }
        write(_game / archive.path, BigFile::serialize(header, files));
        const std::string file = name + BigFile_Header::BIGFILE_HEADER_NAME_APPEND + ".xml";
        writeDocument(file, header.createXML());
        _headers.append("Header").setAttribute("file", file);
    }

    void writeDocument(const std::string& path, const Xml& document) {
        write(_game / path, document.toText());
        _documents[path] = document;
    }

    fs::path _game;
    std::string _editorRoot;
    std::map<std::string, Xml> _documents;
    std::map<std::string, Archive> _archives;
    Xml _headers = Xml::create("Headers");
};

}  // namespace

int main(int count, char** arguments) {
    if (count != 2) {
        std::cerr << "usage: pack GAMEFOLDER\n";
        return 2;
    }
    try {
        Packer(arguments[1]).run();
    } catch (const std::exception& fault) {
        std::cerr << "pack: " << fault.what() << "\n";
        return 1;
    }
    return 0;
}
