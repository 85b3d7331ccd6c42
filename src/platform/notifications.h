#pragma once

#include "platform/timer.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>

// Messages that the desktop shows at a set time, if the game runs then. Those that
// are still to come outlast the run.
class Notifications final : public Object {
public:
    struct Message {
        std::string title;
        std::string text;
        int64_t time;  // milliseconds since 1970
    };
    using Show = std::function<void(const Message&)>;

    explicit Notifications(Show show = showOnDesktop);
    ~Notifications() override;

    // In place of the pending one of that code.
    void schedule(const std::string& code, const Message& message);
    void cancel(const std::string& code);

    static void showOnDesktop(const Message& message);

private:
    struct Pending {
        Message message;
        Ref<Timer> timer;
    };

    void wait(const std::string& code, const Message& message);
    void save() const;

    Show _show;
    std::map<std::string, Pending> _pending;
};
