/*
 * Keeps what a data file brought: a document passes through XMLPlatformCleaner into one of two
 * fields, a text is kept raw and, for "xml", handed on to XmlFile.
 */
#include "player/data_loader.h"

#include "engine/xml_platform_cleaner.h"

DataLoader::DataLoader(std::string path, std::string fileType, bool useDataObject)
    : XmlFile(std::move(path)), _fileType(std::move(fileType)), _useDataObject(useDataObject) {}

void DataLoader::onDocument(const Xml& document) {
    (_useDataObject ? _xmlDataObject : _xmlData) = XMLPlatformCleaner(document);
}

void DataLoader::onText(const std::string& text) {
    _data = text;
    if (_fileType == "txt") _txtData = text;
    if (_fileType == "xml") XmlFile::onText(text);
}
