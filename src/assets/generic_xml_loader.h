#pragma once

#include "assets/xml_file.h"
#include "engine/value.h"

#include <functional>

// A packaged document for code that takes it as it stands, with the functions to
// call when it is there. They run before any listener hears COMPLETE.
class GenericXMLLoader final : public XmlFile {
public:
    using Callback = std::function<void(GenericXMLLoader&)>;

    explicit GenericXMLLoader(std::string path, std::vector<Callback> callbacks = {}, Value userData = {});

    const Xml& xmlData() const { return _xmlData; }
    std::string xmlName() const;  // the path's last part
    const Value& userData() const { return _userData; }

private:
    void onDocument(const Xml& document) override;

    std::vector<Callback> _callbacks;
    Value _userData;
    Xml _xmlData;
};
