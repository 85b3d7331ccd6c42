#pragma once

#include "platform/xml.h"

// One file inside an archive.
struct FileDescriptor {
    std::string filePath;  // the folder it was packed from, with its last slash
    std::string fileName;  // without the extension
    std::string fileExt;
    int packedSize = 0;
    int unpackedSize = 0;

    std::string path() const { return filePath + fileName + "." + fileExt; }
};

// What lies in an archive, in its order: a small file of its own beside it.
struct BigFile_Header {
    static constexpr int BIGFILE_VERSION = 1;
    static constexpr const char* BIGFILE_HEADER_NAME_APPEND = "_bigheader";

    std::vector<FileDescriptor> fileDescriptors;

    void parseXML(const Xml& header);
    Xml createXML() const;
};
