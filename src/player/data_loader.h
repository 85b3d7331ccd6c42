#pragma once

#include "assets/xml_file.h"

// A data file without what is meant for other devices: a document ("xml") or a
// plain text ("txt").
class DataLoader : public XmlFile {
public:
    // A document goes to xmlDataObject instead of xmlData when the flag is set.
    explicit DataLoader(std::string path, std::string fileType = "xml", bool useDataObject = false);

    const std::string& dataPath() const { return path(); }
    const Xml& xmlData() const { return _xmlData; }
    const Xml& xmlDataObject() const { return _xmlDataObject; }
    const std::string& txtData() const { return _txtData; }
    const std::string& data() const { return _data; }  // as it came; empty out of the bundle

protected:
    void onDocument(const Xml& document) override;
    void onText(const std::string& text) override;

private:
    std::string _fileType;
    bool _useDataObject;
    Xml _xmlData;
    Xml _xmlDataObject;
    std::string _txtData;
    std::string _data;
};

// The same from an address on the web.
class URLDataLoader final : public DataLoader {
public:
    explicit URLDataLoader(std::string address, std::string fileType = "xml")
        : DataLoader(std::move(address), std::move(fileType)) {}

private:
    std::string address() const override { return path(); }
    bool isInBundle() const override { return false; }
};
