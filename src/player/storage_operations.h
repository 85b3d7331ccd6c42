#pragma once

#include "platform/xml.h"

// One of the player's own documents: the progress, or a level they built.
class StorageOperations {
public:
    explicit StorageOperations(std::string fileName) : _dataPath(std::move(fileName)) {}

    // Goes over to another file and reads it.
    bool changeDataPath(std::string fileName);

    // False, and the document stays as it was, when there is no such file or it is
    // damaged. A damaged one is set aside, so that saving doesn't destroy it.
    bool xmlLoad();
    bool xmlSave();  // false: the old file stays
    void deleteCurrentFile();

    const Xml& xmlData() const { return _xmlData; }
    void setXmlData(const Xml& document) { _xmlData = document; }

private:
    std::string _dataPath;
    Xml _xmlData;
};
