#include "player/storage_operations.h"

#include "platform/files.h"
#include "platform/log.h"

bool StorageOperations::changeDataPath(std::string fileName) {
    _dataPath = std::move(fileName);
    return xmlLoad();
}

bool StorageOperations::xmlLoad() {
    if (!Storage::exists(_dataPath)) return false;
    std::string error;
    const Xml document = Xml::parse(Storage::read(_dataPath), &error);
    if (!document) {
        const std::string aside = _dataPath + ".bad";
        Log::error("storage", _dataPath + ": " + error + "; it is kept as " + aside);
        Storage::rename(_dataPath, aside);
        return false;
    }
    _xmlData = document;
    return true;
}

bool StorageOperations::xmlSave() {
    return Storage::write(_dataPath, "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n" + _xmlData.toText());
}

void StorageOperations::deleteCurrentFile() {
    Storage::remove(_dataPath);
}
