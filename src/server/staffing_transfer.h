#pragma once

#include "server/server_value.h"

#include <functional>

// Friends who help at the blockers of the act board. What is said to them waits for the line; without a
// sign-in all else does nothing, and nobody is called.
class StaffingTransfer final {
public:
    using Answer = std::function<void(bool ok)>;

    static StaffingTransfer& getInstance();

    void askStaffing(const std::string& friendId, const std::string& blockerId, const std::string& requestId);
    void acceptStaffing(const std::string& friendId, const std::string& blockerId);
    // Several recorded at one moment need different offsets.
    void addFamilyStaff(Answer answer, const std::string& familyName, const std::string& blockerId,
                        int offset);
    void removeStaffing(const std::string& recordName);

    // Fills the staff manager.
    void getStaffing(std::function<void()> done);
};
