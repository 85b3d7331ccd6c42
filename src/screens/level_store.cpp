/*
 * Reads level files from the address in the settings and turns them into documents, with an empty
 * document for a failed read.
 */
#include "screens/level_store.h"

#include "engine/gomble_engine.h"
#include "engine/network_manager.h"
#include "engine/settings.h"
#include "server/data_layer.h"
#include "social/social_network.h"

namespace LevelStore {

bool isOpen() {
    return engine().EngineNetworkManager()->networkAvailable() && SocialNetwork::isConnectedToFacebook() &&
           !Settings::text("levelStore").empty();
}

void read(const std::string& path, Files::Done done) {
    // The time makes the address differ from earlier ones, so a cache doesn't answer with an old
    // copy.
    readAnyVersion(path + "?nocache=" + std::to_string(Clock::sinceEpoch()), std::move(done));
}

Xml levelIn(const Files::Result& file) {
    const Xml document = file.ok() ? Xml::parse(file.bytes) : Xml();
    // Valid XML that isn't a level also comes back empty, so callers need just one test.
    return DataLayer::isLevel(document) ? document : Xml();
}

void readAnyVersion(const std::string& path, Files::Done done) {
    Files::read(Settings::text("levelStore") + path, std::move(done));
}

}  // namespace LevelStore
