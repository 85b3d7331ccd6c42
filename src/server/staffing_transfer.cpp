#include "server/staffing_transfer.h"

StaffingTransfer& StaffingTransfer::getInstance() {
    static StaffingTransfer instance;
    return instance;
}

void StaffingTransfer::askStaffing(Answer, const std::string&, const std::string&, const std::string&) {}

void StaffingTransfer::acceptStaffing(Answer, const std::string&, const std::string&) {}

void StaffingTransfer::addFamilyStaff(Answer, const std::string&, const std::string&, int) {}

void StaffingTransfer::removeStaffing(const std::string&) {}

void StaffingTransfer::getStaffing(std::function<void()>) {}
