#pragma once

#include <cstdio>
#include <exception>
#include <string>
#include <string_view>

// One line a message on the error output: time, level, who, what.
namespace Log {

void info(std::string_view caller, std::string_view message);
void warn(std::string_view caller, std::string_view message);
void error(std::string_view caller, std::string_view message);

// To another place than the error output.
void writeTo(std::FILE* file);

// The newest error, for the page that shows a failed start.
const std::string& lastError();

}  // namespace Log

// The one error boundary: what a frame, timer, file or input callback throws is
// logged with its place, and the game goes on.
template <class F>
void guarded(std::string_view place, F&& callback) {
    try {
        callback();
    } catch (const std::exception& failure) {
        Log::error(place, failure.what());
    }
}
