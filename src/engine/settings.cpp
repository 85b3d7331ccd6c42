/*
 * Answers a setting from the values set during this run first, and from the packaged file
 * otherwise. The file is read and parsed anew for each name that has no such value.
 */
#include "engine/settings.h"

#include "platform/files.h"
#include "platform/log.h"
#include "platform/xml.h"

namespace {

std::map<std::string, std::string>& changed() {
    static std::map<std::string, std::string> settings;
    return settings;
}

}  // namespace

std::string Settings::text(const std::string& name) {
    // Presence counts, not content: a setting that was set to an empty text still hides the one in
    // the file.
    if (const auto found = changed().find(name); found != changed().end()) return found->second;
    const Files::Result file = Files::readNow("data/settings.xml");
    std::string error = file.error;
    const Xml settings = file.ok() ? Xml::parse(file.bytes, &error) : Xml();
    if (!settings) Log::error("settings", error);
    return settings.text(name);
}

void Settings::set(const std::string& name, const std::string& text) {
    changed()[name] = text;
}
