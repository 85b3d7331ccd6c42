/*
 * Keeps the parsed document and then runs the callbacks in order, skipping empty ones. A standard
 * exception from one of them makes the whole load fail, since XmlFile catches it.
 */
#include "assets/generic_xml_loader.h"

GenericXMLLoader::GenericXMLLoader(std::string path, std::vector<Callback> callbacks, Value userData)
    : XmlFile(std::move(path)), _callbacks(std::move(callbacks)), _userData(std::move(userData)) {}

std::string GenericXMLLoader::xmlName() const {
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole path is the name.
    return path().substr(path().rfind('/') + 1);
}

void GenericXMLLoader::onDocument(const Xml& document) {
    _xmlData = document;
    for (const Callback& callback : _callbacks) {
        if (callback) callback(*this);
    }
}
