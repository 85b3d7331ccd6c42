/*
 * Turns the list of an archive's files into XML and back. Reading replaces the whole list and
 * keeps the order of the elements, by which BigFile matches descriptors to contents. The version
 * and the number of files are written, but parseXML doesn't look at them.
 */
#include "assets/big_file_header.h"

void BigFile_Header::parseXML(const Xml& header) {
    fileDescriptors.clear();
    for (const Xml& file : header.children("file")) {
        // The values fill FileDescriptor in the order of its members, so the two have to change
        // together.
        fileDescriptors.push_back({file.text("filePath"), file.text("fileName"), file.text("fileExt"),
                                   file.integer("packedSize"), file.integer("unpackedSize")});
    }
}

Xml BigFile_Header::createXML() const {
    Xml header = Xml::create("bigfile_header");
    header.append("version", std::to_string(BIGFILE_VERSION));
    header.append("num_files", std::to_string(fileDescriptors.size()));
    for (const FileDescriptor& descriptor : fileDescriptors) {
        Xml file = header.append("file");
        file.append("filePath", descriptor.filePath);
        file.append("fileName", descriptor.fileName);
        file.append("fileExt", descriptor.fileExt);
        file.append("packedSize", std::to_string(descriptor.packedSize));
        file.append("unpackedSize", std::to_string(descriptor.unpackedSize));
    }
    return header;
}
