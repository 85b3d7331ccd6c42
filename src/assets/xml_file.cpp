/*
 * Loads one data file and reports it by an event. startLoading() takes the document from the
 * bundle or reads the loose file, and both ways go through finish(), which runs the subclass's
 * reader, turns its exceptions into ERROR and otherwise dispatches COMPLETE. A run number ties
 * each answer to the start that asked for it.
 */
#include "assets/xml_file.h"

#include "assets/data_path.h"
#include "assets/decompressed_xml_cache.h"
#include "platform/files.h"
#include "platform/log.h"

#include <stdexcept>

void XmlFile::startLoading() {
    // Holds the object until the answer is dealt with, even if a listener lets go of the last
    // other reference.
    const Ref<XmlFile> self = this;
    _isLoaded = false;
    _error.clear();
    const int run = ++_run;
    if (Xml document = isInBundle() ? DecompressedXMLCache::getInstance().getXML(_path) : Xml()) {
        return finish([&] { onDocument(document); });
    }
    Files::read(address(), [self, run](const Files::Result& result) {
        // A newer start or cleanUp() has raised the number, so this answer is dropped without an
        // event.
        if (run != self->_run) return;
        if (!result.ok()) return self->fail(result.error);
        self->finish([&] { self->onText(result.bytes); });
    });
}

void XmlFile::cleanUp() {
    ++_run;
}

void XmlFile::onText(const std::string& text) {
    std::string error;
    const Xml document = Xml::parse(text, &error);
    // finish() catches this and reports it with the path in front.
    if (!document) throw std::runtime_error(error);
    onDocument(document);
}

std::string XmlFile::address() const {
    return withDataPath(_path);
}

void XmlFile::finish(const std::function<void()>& read) {
    // A file that its reader refuses has failed like one that isn't there: somebody
    // waits for an answer either way.
    try {
        read();
    } catch (const std::exception& failure) {
        return fail(_path + ": " + failure.what());
    }
    // Set only after the reader has succeeded, so code called from onDocument() still sees false.
    // The event is sent outside the try, so an exception from a listener isn't taken for a bad
    // file.
    _isLoaded = true;
    dispatchEvent(Event::COMPLETE);
}

void XmlFile::fail(const std::string& error) {
    _error = error;
    Log::error("data files", error);
    dispatchEvent(Event::ERROR);
}
