/*
 * Keeps one XML document in memory together with the path it belongs to. Loading goes through a
 * read, a check for a missing file and a parse, and only a successful parse replaces the document.
 */
#include "player/storage_operations.h"

#include "platform/log.h"

namespace {

// An older damaged file may be all that is left of some progress: it keeps its place.
std::string freeNameBeside(const std::string& name) {
    std::string aside = name + ".bad";
    // With a.xml.bad taken, the next names tried are a.xml.bad2 and a.xml.bad3.
    for (int i = 2; Storage::exists(aside); ++i) aside = name + ".bad" + std::to_string(i);
    return aside;
}

}  // namespace

bool StorageOperations::changeDataPath(std::string fileName, std::string* error) {
    // The path has changed even when the load returns false.
    _dataPath = std::move(fileName);
    return xmlLoad(error);
}

bool StorageOperations::xmlLoad(std::string* error) {
    std::string unreadable, damage;
    const std::string text = Storage::read(_dataPath, &unreadable);
    if (error) *error = unreadable;
    // An empty text alone proves nothing: a missing file ends here without an error, an existing
    // empty one goes on to the parser.
    if (!unreadable.empty() || (text.empty() && !Storage::exists(_dataPath))) return false;
    if (const Xml document = Xml::parse(text, &damage)) {
        _xmlData = document;
        return true;
    }
    const std::string aside = freeNameBeside(_dataPath);
    Log::error("storage", _dataPath + ": " + damage + "; it is kept as " + aside);
    // Once the damaged file is moved, its path is free for saving, so no error is reported. If the
    // move fails, the file is still there and the error tells the caller not to write over it.
    if (!Storage::rename(_dataPath, aside) && error) *error = _dataPath + ": " + damage;
    return false;
}

void StorageOperations::xmlSave(Storage::Done done) {
    // Without this check a file with nothing but the XML declaration would replace the saved one.
    if (!_xmlData) return;
    Storage::writeLater(_dataPath, "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n" + _xmlData.toText(),
                        std::move(done));
}

void StorageOperations::deleteCurrentFile() {
    Storage::remove(_dataPath);
}
