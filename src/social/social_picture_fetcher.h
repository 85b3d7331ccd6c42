#pragma once

#include "platform/bitmap.h"
#include "social/user.h"

#include <functional>
#include <map>
#include <vector>

// Fetches each portrait once a run, however many ask for it.
class SocialPictureFetcher final {
public:
    using Callback = std::function<void(const Ref<Bitmap>&)>;

    // Calls back at once when the picture is there, or when there is nobody to show.
    void getPicture(Callback callback, const User* user);

private:
    void onLoaded(const std::string& userId, const Ref<Pixels>& pixels);

    std::map<std::string, Ref<Pixels>> _pictures;  // null where there is none
    std::map<std::string, std::vector<Callback>> _waiting;
};
