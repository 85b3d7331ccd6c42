#include "social/open_graph_library.h"

#include "engine/settings.h"

std::string OpenGraphLibrary::getObjectType(const std::string& name) {
    static const std::map<std::string, const char*> types = {
        {"friendvisit", "friend"}, {"friendchallenge", "friend"},
        {"heart", "heart"},        {"act", "acts"},
        {"mom", "character"},      {"gpop", "character"},
        {"sis", "character"},      {"bros", "character"},
        {"build", "feature"},      {"twfeatured", "feature"},
        {"challenges", "feature"}, {"challenge", "challenge"},
        {"gift", "gift"},          {"map", "map"},
        {"friendmap", "map"},      {"nonfriendmap", "map"},
    };
    const auto found = types.find(name);
    return found == types.end() ? "" : found->second;
}

std::string OpenGraphLibrary::nameSpace() {
    const std::string page = Settings::text("socialApplicationPage");
    const size_t host = page.find("//");
    const size_t path = page.find('/', host == page.npos ? 0 : host + 2);
    if (path == page.npos) return "";
    return page.substr(path + 1, page.find('/', path + 1) - path - 1);
}
