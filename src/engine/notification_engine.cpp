/*
 * Turns a notification code into a message at a future moment. init() reads the table of texts and
 * delays from XML, and notify() looks a code up there and hands the finished message to the
 * service.
 */
#include "engine/notification_engine.h"

#include "engine/loc_manager.h"
#include "platform/clock.h"

void NotificationEngine::init(const Xml& root) {
    for (const Xml& node : root.children("notification")) {
        _infos.push_back({node.text("name"), node.text("title"), node.text("bodyText"), node.number("time")});
    }
}

void NotificationEngine::notify(const std::string& code, double delay) {
    const LocManager& texts = LocManager::getInstance();
    // The first entry with the code decides and ends the search; an unknown code schedules
    // nothing.
    for (const NotificationInfo& info : _infos) {
        if (info.code != code) continue;
        // An absolute time in milliseconds. A delay of 0 means "use the entry's own", so it can't
        // be used to ask for a message at once.
        const int64_t time = Clock::sinceEpoch() + int64_t(delay == 0 ? info.fireTimer : delay);
        return _service->schedule(code,
                                  {texts.getStringByID(info.title), texts.getStringByID(info.body), time});
    }
}
