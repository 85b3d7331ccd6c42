#include "social/social_picture_fetcher.h"

#include "platform/files.h"

void SocialPictureFetcher::getPicture(Callback callback, const User* user) {
    if (!user || user->pictureUrl.empty()) return callback(make<Bitmap>());
    const std::string& id = user->id;
    if (const auto found = _pictures.find(id); found != _pictures.end()) {
        return callback(make<Bitmap>(found->second));
    }
    const bool isAsked = _waiting.contains(id);
    _waiting[id].push_back(std::move(callback));
    if (isAsked) return;
    Files::read(user->pictureUrl, [this, id](const Files::Result& answer) {
        if (!answer.ok()) return onLoaded(id, nullptr);
        Pixels::decodeLater(
            answer.bytes, Pixels::GAME_DENSITY,
            [this, id](const Ref<Pixels>& pixels, const std::string&) { onLoaded(id, pixels); });
    });
}

void SocialPictureFetcher::onLoaded(const std::string& userId, const Ref<Pixels>& pixels) {
    _pictures[userId] = pixels;
    const std::vector<Callback> callbacks = std::exchange(_waiting[userId], {});
    _waiting.erase(userId);
    for (const Callback& callback : callbacks) callback(make<Bitmap>(pixels));
}
