#include "engine/settings.h"

#include "platform/files.h"
#include "platform/log.h"
#include "platform/xml.h"

std::string Settings::text(const std::string& name) {
    const Files::Result file = Files::readNow("data/settings.xml");
    std::string error = file.error;
    const Xml settings = file.ok() ? Xml::parse(file.bytes, &error) : Xml();
    if (!settings) Log::error("settings", error);
    return settings.text(name);
}
