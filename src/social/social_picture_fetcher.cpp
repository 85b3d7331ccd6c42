#include "social/social_picture_fetcher.h"

#include "platform/files.h"
#include "platform/picture_reader.h"

namespace {

// A portrait is small, and there may be hundreds.
bool isPortrait(const std::string& bytes) {
    constexpr int64_t MOST_PIXELS = 1'000'000;
    try {
        const PictureReader::Size size = PictureReader::sizeOf(bytes);
        return int64_t(size.width) * size.height <= MOST_PIXELS;
    } catch (const std::exception&) {
        return false;
    }
}

}  // namespace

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
        if (!answer.ok() || !isPortrait(answer.bytes)) return onLoaded(id, nullptr);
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
