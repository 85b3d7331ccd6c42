/*
 * Unpacks one compressed file into parsed documents, held by path, and hands out copies of them.
 * loadCompressedXML() reads the bytes, add() unpacks, parses and stores them, and then an event
 * tells the outcome. serialize() writes the same layout that add() reads: a root with one item per
 * document, which carries the path as an attribute and the document as its first child.
 */
#include "assets/decompressed_xml_cache.h"

#include "assets/compression.h"
#include "platform/files.h"
#include "platform/log.h"

DecompressedXMLCache& DecompressedXMLCache::getInstance() {
    static auto& instance = *new DecompressedXMLCache;
    return instance;
}

void DecompressedXMLCache::loadCompressedXML(const std::string& path) {
    Files::read(path, [this, path](const Files::Result& result) {
        std::string error = result.error;
        if (result.ok() && !add(result.bytes, error)) error = path + ": " + error;
        if (!error.empty()) Log::info("data files", error + "; they are read one by one");
        dispatchEvent(error.empty() ? CACHE_READY : CACHE_LOADING_ERROR);
    });
}

bool DecompressedXMLCache::add(const std::string& packed, std::string& error) {
    const auto text = Compression::unpack(packed);
    if (!text) error = "is damaged";
    const Xml bundle = text ? Xml::parse(*text, &error) : Xml();
    for (const Xml& item : bundle.children("compressedItem")) {
        const std::vector<Xml> elements = item.children();
        // emplace leaves an entry that exists already, so the first document under a name wins,
        // also over one from a later load.
        if (!elements.empty()) _files.emplace(item.attribute("filename"), elements.front());
    }
    // False goes with a reason in error, to which loadCompressedXML() adds the path, as in "path:
    // is damaged".
    return bool(bundle);
}

Xml DecompressedXMLCache::getXML(const std::string& path) const {
    auto found = _files.find(path);
    return found == _files.end() ? Xml() : found->second.copy();
}

std::string DecompressedXMLCache::serialize(const std::map<std::string, Xml>& files) {
    Xml bundle = Xml::create("files");
    for (const auto& [path, root] : files) {
        Xml item = bundle.append("compressedItem");
        item.setAttribute("filename", path);
        item.appendCopy(root);
    }
    return Compression::pack(bundle.toText());
}
