/*
 * Writes each message as one line to a shared output, which is the error output until writeTo()
 * changes it, and keeps the text of the newest error.
 */
#include "platform/log.h"

#include "platform/clock.h"

namespace {

std::string sLastError;
std::FILE* sOutput = stderr;

void write(const char* level, std::string_view caller, std::string_view message) {
    // A string_view need not end in a zero, so its length goes along, as the int that "%.*s"
    // expects.
    std::fprintf(sOutput, "%9.3f %s %.*s: %.*s\n", Clock::now() / 1000, level, int(caller.size()),
                 caller.data(), int(message.size()), message.data());
}

}  // namespace

void Log::info(std::string_view caller, std::string_view message) {
    write("info ", caller, message);
}

void Log::warn(std::string_view caller, std::string_view message) {
    write("warn ", caller, message);
}

void Log::error(std::string_view caller, std::string_view message) {
    sLastError = message;
    write("error", caller, message);
}

void Log::writeTo(std::FILE* file) {
    // The file is not closed here and has to stay open while messages may come.
    sOutput = file;
}

const std::string& Log::lastError() {
    return sLastError;
}
