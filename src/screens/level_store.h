#pragma once

#include "platform/files.h"
#include "platform/xml.h"

// The shelf with levels of other players: plain files below one address, the setting
// levelStore. Without a connection to the social network it stays closed.
namespace LevelStore {

bool isOpen();
// The newest version of a file, "featured/featured1.xml"; calls back once, well or badly.
void read(const std::string& path, Files::Done done);
// Nothing unless there is something to play with in it.
Xml levelIn(const Files::Result& file);
void readAnyVersion(const std::string& path, Files::Done done);

}  // namespace LevelStore
