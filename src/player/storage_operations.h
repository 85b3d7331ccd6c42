#pragma once

#include "platform/storage.h"
#include "platform/xml.h"

// One of the player's own documents: the progress, or a level they built.
class StorageOperations {
public:
    explicit StorageOperations(std::string fileName) : _dataPath(std::move(fileName)) {}

    // Goes over to another file and reads it.
    bool changeDataPath(std::string fileName, std::string* error = nullptr);

    // False, and the document stays as it was, when there is no such file or it is
    // damaged. A damaged one is set aside, so that saving doesn't destroy it.
    // With an error there is a file that can't be read: it must not be written over.
    bool xmlLoad(std::string* error = nullptr);
    // While the game goes on; the callback hears whether the document is on the disk. Without
    // a document nothing happens.
    void xmlSave(Storage::Done done = {});
    void deleteCurrentFile();

    const Xml& xmlData() const { return _xmlData; }
    void setXmlData(const Xml& document) { _xmlData = document; }

private:
    std::string _dataPath;
    Xml _xmlData;
};
