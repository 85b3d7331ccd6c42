#include "server/login.h"

#include "engine/file_event_library.h"
#include "platform/clock.h"

Login& Login::getInstance() {
    static const Ref<Login> instance = Ref<Login>::adopt(new Login);
    return *instance;
}

void Login::signInToServer(const std::string&, const std::string&) {
    _eventDispatcher->dispatchEvent(FileEventLibrary::USER_LOGIN_ERROR);
}

void Login::manualDisconnect() {
    _isConnected = false;
    mUserName.clear();
}

int64_t Login::serverTime() const {
    return Clock::sinceEpoch() + mTimestampDiff;
}

void Login::manageError(const std::string&) {}

void Login::manageError(const CommandResult& result, const std::string&) {
    if (!result.ok && !result.isMissingData()) manageError(result.error);
}
