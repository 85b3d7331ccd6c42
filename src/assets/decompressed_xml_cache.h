#pragma once

#include "platform/event.h"
#include "platform/xml.h"

#include <map>

// Many data files in one compressed file, which saves a start most of its reading.
// The game runs without it: each file is then read by itself.
class DecompressedXMLCache final : public EventDispatcher {
public:
    static constexpr const char* CACHE_READY = "cache_ready";
    static constexpr const char* CACHE_LOADING_ERROR = "cache_loading_error";

    static DecompressedXMLCache& getInstance();

    // One of the two events follows. What is held already stays.
    void loadCompressedXML(const std::string& path);

    // A copy of the file's root element, or nothing.
    Xml getXML(const std::string& path) const;

    void cleanUp() { _files.clear(); }

    // The bytes of such a file, from documents by their path.
    static std::string serialize(const std::map<std::string, Xml>& files);

private:
    bool add(const std::string& packed, std::string& error);

    std::map<std::string, Xml> _files;
};
