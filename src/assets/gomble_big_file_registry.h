#pragma once

#include "assets/big_file_header.h"
#include "assets/generic_xml_loader.h"

#include <map>

// Knows the archives in which a screen's pictures come together. One that a data
// file names is loaded before everything else, so that the pictures asked for next
// are there already.
class Gomble_BigFileRegistry final : public Object {
public:
    static Gomble_BigFileRegistry& getInstance();

    // Reads the list of archives and then calls back, also when there is none.
    // What is known already stays.
    void loadAndRegisterHeaders(std::function<void()> done);
    void registerBigFileHeader(const std::string& name, const Xml& header);

    // Loads the archives that "BIGFILE" elements name. One that isn't listed throws.
    void loadBigFiles(const std::vector<Xml>& elements);

    void cleanUp();

private:
    struct Archive {
        std::string assetPath;
        const BigFile_Header& header;
        enum { WAITING, LOADING, UNPACKED } state = WAITING;
    };

    void onList(Event& event);
    void onHeader(Event& event);
    void load(const std::string& name, Archive& archive);
    void unpack(Archive& archive, const std::string& bytes);

    std::map<std::string, BigFile_Header> _headers;
    std::map<std::string, Archive> _archives;
    std::vector<Ref<GenericXMLLoader>> _loading;
    std::function<void()> _done;
};
