/*
 * Passes calls on to the extension and keeps the callback of a call under its key until
 * statusUpdate brings the answer.
 */
#include "server/air_tuv.h"

void AirTuv::call(const std::string& function, const std::vector<std::string>& arguments) const {
    if (_extension) _extension(function, arguments);
}

void AirTuv::call(const std::string& function, std::vector<std::string> arguments, Callback callback) {
    if (!_extension) return;
    // What follows the first underscore, and the serial: "a_pay" as the first call gives "pay1". A
    // name without an underscore is taken whole, as npos + 1 is 0.
    const std::string key = function.substr(function.find('_') + 1) + std::to_string(_serial++);
    // Stored before the extension runs, since that may answer from within the call.
    _callbacks[key] = std::move(callback);
    arguments.insert(arguments.begin(), key);
    _extension(function, arguments);
}

void AirTuv::statusUpdate(const std::string& key, const std::string& reply) {
    const auto found = _callbacks.find(key);
    if (found == _callbacks.end()) return;
    const Callback callback = found->second;
    callback(reply);  // one that throws waits for a better answer
    _callbacks.erase(key);
}
