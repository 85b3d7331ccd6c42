/*
 * Posts an envelope to the game server as a form field and passes the parsed answer to CommState.
 * Failures are logged and go no further, so the packet stays unanswered until the session's time
 * limit notices.
 */
#include "server/servlet_comm.h"

#include "engine/settings.h"
#include "platform/http.h"
#include "platform/log.h"
#include "server/comm_state.h"
#include "server/shared_constants.h"

namespace {

constexpr const char* SERVLET_PATH = "/RirUzuzev/gomble_mubos";

// What travels holds the player's signed request and session: no text of it is ever logged.
void receive(const Files::Result& answer) {
    if (!answer.ok()) return Log::warn("server", answer.error);
    try {
        // Parsing stands inside the try, so a malformed answer ends as a warning and doesn't
        // escape into the HTTP callback.
        CommState::getInstance().onAnswer(PacketResponse::parse(answer.bytes));
    } catch (const std::exception&) {
        Log::warn("server", "an answer that can't be read");
    }
}

}  // namespace

void ServletComm::send(const std::string& envelope) {
    // The envelope is encoded because a bare & or = in it would split the form body into other
    // fields.
    Http::send({.address = appServerUrl(),
                .isPost = true,
                .body = std::string(SharedConstants::HTTP_REQUEST_OBJECT) + "=" + Http::encode(envelope),
                .headers = {{"Content-Type", "application/x-www-form-urlencoded"}, {"pragma", "no-cache"}}},
               receive);
}

std::string ServletComm::appServerUrl() {
    return "http://" + Settings::text("gameServer") + SERVLET_PATH;
}
