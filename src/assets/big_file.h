#pragma once

#include "assets/big_file_header.h"

#include <functional>

// An archive: many files one after the other, each behind a word that says its
// kind. Pictures lie there as they are, everything else compressed. Only the header
// knows their names and sizes.
namespace BigFile {

// Gives every file in the header's order. An archive that is cut or doesn't match
// its header throws, after the files before the damage.
using Entry = std::function<void(const FileDescriptor& descriptor, std::string bytes)>;
void unpack(const std::string& archive, const BigFile_Header& header, const Entry& entry);

// The archive of the header's files; their packed sizes are noted in the header.
std::string serialize(BigFile_Header& header, const std::vector<std::string>& files);

}  // namespace BigFile
