#pragma once

#include "platform/timer.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>

// Messages that the desktop shows at a set time. While the game is closed, the
// desktop's own timers wait for them, where it has any.
class Notifications final : public Object {
public:
    struct Message {
        std::string title;
        std::string text;
        int64_t time;  // milliseconds since 1970
    };
    // What the desktop does for us.
    struct Desktop {
        std::function<void(const Message&)> show;
        std::function<void(const std::string& code, const Message&)> showLater;
        std::function<void(const std::string& code)> callOff;

        static Desktop real();
    };

    explicit Notifications(Desktop desktop = Desktop::real());
    ~Notifications() override;

    // In place of the pending one of that code.
    void schedule(const std::string& code, const Message& message);
    void cancel(const std::string& code);

private:
    struct Pending {
        Message message;
        Ref<Timer> timer;
    };

    void wait(const std::string& code, const Message& message);
    void saveSoon();
    void save() const;

    Desktop _desktop;
    bool _isChanged = false;  // since the file was written
    std::map<std::string, Pending> _pending;
};
