#pragma once

#include "platform/notifications.h"
#include "platform/xml.h"

#include <string>
#include <vector>

// Brings players back: says when their energy is full or a present waits. Each code
// has at most one message pending; data/notification.xml holds their texts.
class NotificationEngine final : public Object {
public:
    static constexpr const char* NOTIF_ENERGY_FULL = "notif_energy_full";
    static constexpr const char* NOTIF_REMINDER_3DAYS = "notif_reminder_3days";
    static constexpr const char* NOTIF_REMINDER_1WEEK = "notif_reminder_1week";
    static constexpr const char* NOTIF_DAILY_REWARD = "notif_daily_reward";

    explicit NotificationEngine(Ref<Notifications> service = make<Notifications>())
        : _service(std::move(service)) {}

    void init(const Xml& root);

    // In the language of now. Without a delay (milliseconds) the file's counts.
    void notify(const std::string& code, double delay = 0);
    void cancelNotification(const std::string& code) { _service->cancel(code); }

private:
    struct NotificationInfo {
        std::string code;
        std::string title;  // ids of texts
        std::string body;
        double fireTimer;  // milliseconds
    };

    Ref<Notifications> _service;
    std::vector<NotificationInfo> _infos;
};
