#pragma once

#include "platform/bitmap.h"
#include "social/user.h"

#include <functional>
#include <map>
#include <vector>

// Fetches each portrait once, however many ask for it. One that didn't come is fetched again when somebody
// asks after a pause.
class SocialPictureFetcher final : public Object {
public:
    static constexpr double PAUSE = 10'000;  // milliseconds: the line may be dead
    using Callback = std::function<void(const Ref<Bitmap>&)>;

    // Calls back at once when the picture is there, in a pause, or when there is nobody to show.
    void getPicture(Callback callback, const User* user);

private:
    struct Portrait {
        Ref<Pixels> pixels;  // null until it has come
        double pauseEnd = 0;
        std::vector<Callback> waiting;  // while it is under way
    };
    static void onLoaded(Portrait& portrait, const Ref<Pixels>& pixels);

    std::map<std::string, Portrait> _portraits;  // by the user's id
};
