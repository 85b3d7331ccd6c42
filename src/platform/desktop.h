#pragma once

#include <functional>
#include <optional>
#include <string>

// What the player's desktop does for the game in windows of its own. The game goes
// on meanwhile.
namespace Desktop {

// In the web browser. False for anything but an http(s) address.
bool openPage(const std::string& address);

// Without a desktop nobody can be asked: texts then go into this folder, and the newest one there
// is chosen. Empty: the player is asked.
void setFolder(std::string folder);

// The player chooses where the text is kept, and may change the proposed name. False when the desktop has no
// program that asks for files.
bool saveText(const std::string& proposedName, const std::string& text);

// The text of the file that the player chooses; nothing when they think better of it, and when nobody can
// ask.
using Chosen = std::function<void(const std::optional<std::string>& text)>;
bool chooseText(Chosen done);

}  // namespace Desktop
