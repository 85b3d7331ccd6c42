#pragma once

#include <functional>
#include <string>

// The player's own files: small texts, each known by a plain name.
namespace Storage {

const std::string& folder();
void setFolder(std::string folder);
// One game at a time plays with the files of a folder: false while another one does.
bool takeFolder();

bool exists(const std::string& name);
// Empty when there is no such file; also when it can't be read, and then the error says why.
std::string read(const std::string& name, std::string* error = nullptr);

// Written beside the old file and put in its place, so that it is either the old
// or the new one. False, with a log line, when that fails: the old one stays.
bool write(const std::string& name, const std::string& text);

// The same while the game goes on. Files are written in the order of the calls; a text that
// still waits when a newer one of its file comes is left out. Whoever reads a file gets what
// was written last.
using Done = std::function<void(bool isWritten)>;
void writeLater(const std::string& name, std::string text, Done done = {});
// What has kept the last text from its file, once everything is written.
enum class Trouble { None, DiskFull, Refused };
Trouble trouble();
// Waits until everything is written. Leaving the game does it.
void finish();

// No copy of the file has the same mark, nor has one that came back from a backup. Empty when there is none.
std::string markOf(const std::string& name);

bool remove(const std::string& name);
bool rename(const std::string& from, const std::string& to);

}  // namespace Storage
