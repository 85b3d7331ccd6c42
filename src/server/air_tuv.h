#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

// The publisher's own services on a phone. They are called by name and answer later by the
// key that came with the call. A machine without them has no extension: then nothing happens.
class AirTuv final {
public:
    using Extension =
        std::function<void(const std::string& function, const std::vector<std::string>& arguments)>;
    using Callback = std::function<void(const std::string& reply)>;  // a JSON text

    explicit AirTuv(Extension extension = {}) : _extension(std::move(extension)) {}

    void call(const std::string& function, const std::vector<std::string>& arguments) const;
    // The key goes first among the arguments. The callback runs at most once.
    void call(const std::string& function, std::vector<std::string> arguments, Callback callback);

    // From the extension. An answer to nobody is passed over.
    void statusUpdate(const std::string& key, const std::string& reply);

private:
    Extension _extension;
    std::map<std::string, Callback> _callbacks;  // by key
    int _serial = 1;
};
