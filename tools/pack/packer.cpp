/*
 * Turns the loose files of a game into archives, their header documents and one file with all
 * documents. run() removes the archives of earlier runs, then reads the XML files and notes which
 * archives they name and which pictures those need. Archives are written only after all reading,
 * since several files may add to the same one. Gomble.dat comes last because writing the headers
 * still adds documents to it.
 */
#include "pack/packer.h"

#include "assets/big_file.h"
#include "assets/decompressed_xml_cache.h"
#include "assets/xml_data_helper.h"
#include "platform/files.h"
#include "workshop/picture_paths.h"

#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

namespace {

// Collects everything before the caller acts, so that removing files can't disturb the walk
// through the folders. Folders are in the list too; a folder that doesn't exist gives an empty
// one.
std::vector<fs::path> filesBelow(const fs::path& folder) {
    std::vector<fs::path> files;
    if (!fs::exists(folder)) return files;
    for (const auto& file : fs::recursive_directory_iterator(folder)) files.push_back(file);
    return files;
}

void write(const std::string& path, const std::string& bytes) {
    const fs::path place = fs::path(Files::dataFolder()) / path, beside = place.string() + ".new";
    fs::create_directories(place.parent_path());
    // Flushing brings out a failed write before the rename, and the stream is closed again when
    // this condition ends.
    if (!(std::ofstream(beside, std::ios::binary) << bytes).flush()) {
        throw std::runtime_error(path + " can't be written");
    }
    fs::rename(beside, place);  // an interrupted run leaves no half file
}

}  // namespace

void Packer::run() {
    removeOld();
    for (const char* folder : {"data", "server"}) readData(folder);
    for (const auto& [name, archive] : _archives) writeArchive(name, archive);
    writeDocument("HEADERS.XML", _headers);
    write("Gomble.dat", DecompressedXMLCache::serialize(_documents));
}

void Packer::removeOld() {
    for (const fs::path& file : filesBelow(Files::dataFolder())) {
        const std::string name = file.filename();
        if (name.ends_with(".big") || name.ends_with("_bigheader.xml")) fs::remove(file);
    }
}

void Packer::readData(const std::string& folder) {
    for (const fs::path& path : filesBelow(fs::path(Files::dataFolder()) / folder)) {
        if (path.extension() != ".xml") continue;
        const DataFile file = DataFile::read(fs::relative(path, Files::dataFolder()));
        if (!file.root) throw std::runtime_error(file.path + ": " + file.error);
        _documents[file.path] = file.root;
        findArchives(file);
    }
}

void Packer::findArchives(const DataFile& file) {
    for (const Xml& element : file.root.children("BIGFILE")) {
        if (!element.child("assetPath")) continue;
        // Files that name the same archive share one entry: their pictures gather in a set, so
        // each is packed once, and the path read last counts.
        Archive& archive = _archives[element.text("name")];
        archive.path = element.text("assetPath") + element.text("ext", ".big");
        XMLDataHelper::doOnEveryNodeXML(file.root, [&](const Xml& shown) {
            const std::string picture = picturePath({&file, shown});
            // Pictures that don't exist are passed over without a word.
            if (shown.name() != "BIGFILE" && Files::exists(picture)) archive.pictures.insert(picture);
        });
    }
}

void Packer::writeArchive(const std::string& name, const Archive& archive) {
    BigFile_Header header;
    std::vector<std::string> files;
    // Descriptors and bytes are added in step, so the same index means the same picture in both.
    // The set is sorted, which keeps the order equal from run to run.
    for (const fs::path path : archive.pictures) {
        files.push_back(Files::readNow(path).bytes);
        // data/img/tea.png becomes trunk/data/img/, tea and png. A picture needs an extension
        // here, as substr(1) throws on an empty string.
        header.fileDescriptors.push_back({"trunk/" + path.parent_path().string() + "/", path.stem(),
                                          path.extension().string().substr(1), 0, int(files.back().size())});
    }
    write(archive.path, BigFile::serialize(header, files));
    const std::string file = name + BigFile_Header::BIGFILE_HEADER_NAME_APPEND + ".xml";
    writeDocument(file, header.createXML());
    _headers.append("Header").setAttribute("file", file);
}

void Packer::writeDocument(const std::string& path, const Xml& document) {
    // Documents made here are kept like those that were read, so dataFiles() counts them as well.
    write(path, document.toText());
    _documents[path] = document;
}
