#include "pack/packer.h"

#include "assets/big_file.h"
#include "assets/decompressed_xml_cache.h"
#include "assets/xml_data_helper.h"

#include <fstream>

namespace fs = std::filesystem;

namespace {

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

}  // namespace

void Packer::run() {
    removeOld();
    readData();
    for (const auto& [path, document] : _documents) findArchives(document);
    for (const auto& [name, archive] : _archives) writeArchive(name, archive);
    writeDocument("HEADERS.XML", _headers);
    write(_game / "Gomble.dat", DecompressedXMLCache::serialize(_documents));
}

void Packer::removeOld() {
    std::vector<fs::path> old;
    for (const auto& file : fs::recursive_directory_iterator(_game)) {
        const std::string name = file.path().filename();
        if (name.ends_with(".big") || name.ends_with("_bigheader.xml")) old.push_back(file);
    }
    for (const fs::path& path : old) fs::remove(path);
}

void Packer::readData() {
    for (const char* folder : {"data", "server"}) {
        if (!fs::exists(_game / folder)) continue;
        for (const auto& file : fs::recursive_directory_iterator(_game / folder)) {
            if (file.path().extension() != ".xml") continue;
            const std::string path = fs::relative(file, _game);
            std::string error;
            const Xml document = Xml::parse(read(file), &error);
            if (!document) throw std::runtime_error(path + ": " + error);
            _documents[path] = document;
        }
    }
    auto editor = _documents.find("data/menu_screen/playerEditor.xml");
    if (editor != _documents.end()) _editorRoot = editor->second.text("root");
}

void Packer::findArchives(const Xml& document) {
    for (const Xml& element : document.children("BIGFILE")) {
        if (!element.child("assetPath")) continue;
        Archive& archive = _archives[element.text("name")];
        archive.path = element.text("assetPath") + element.text("ext", ".big");
        addPictures(document, archive.pictures);
    }
}

void Packer::addPictures(const Xml& document, std::set<std::string>& pictures) {
    // Screens, popups and boards put their paths together in several ways. What is a
    // picture in one of them is meant.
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

bool Packer::isPicture(const fs::path& path) const {
    return (path.extension() == ".png" || path.extension() == ".jpg") && fs::is_regular_file(_game / path);
}

void Packer::writeArchive(const std::string& name, const Archive& archive) {
    BigFile_Header header;
    std::vector<std::string> files;
    for (const fs::path path : archive.pictures) {
        files.push_back(read(_game / path));
        header.fileDescriptors.push_back({"trunk/" + path.parent_path().string() + "/", path.stem(),
                                          path.extension().string().substr(1), 0, int(files.back().size())});
    }
    write(_game / archive.path, BigFile::serialize(header, files));
    const std::string file = name + BigFile_Header::BIGFILE_HEADER_NAME_APPEND + ".xml";
    writeDocument(file, header.createXML());
    _headers.append("Header").setAttribute("file", file);
}

void Packer::writeDocument(const std::string& path, const Xml& document) {
    write(_game / path, document.toText());
    _documents[path] = document;
}
