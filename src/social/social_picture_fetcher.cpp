/*
 * Hands out portraits by user id, reading each from its URL and decoding it at most once at a
 * time. The first to ask starts the read, later ones join the waiting list, and onLoaded answers
 * them all, with an empty bitmap on failure.
 */
#include "social/social_picture_fetcher.h"

#include "platform/clock.h"
#include "platform/files.h"
#include "platform/picture_reader.h"

namespace {

// A portrait is small, and there may be hundreds.
bool isPortrait(const std::string& bytes) {
    // Multiplied in 64 bits, since 50,000 by 50,000 would overflow an int. 1000 by 1000 just
    // passes; bytes whose size can't be read count as no portrait.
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
    // Entries of a map stay where they are when others are added, and none is erased here, so the
    // reference still holds when the answer comes.
    Portrait& portrait = _portraits[user->id];
    if (portrait.pixels || Clock::now() < portrait.pauseEnd) return callback(make<Bitmap>(portrait.pixels));
    portrait.waiting.push_back(std::move(callback));
    // More than one waiting means that a read is already under way.
    if (portrait.waiting.size() > 1) return;
    // Who waits is answered though another fetcher may have taken the place of this one.
    const auto done = [keep = Ref(this), &portrait](const Ref<Pixels>& pixels) {
        onLoaded(portrait, pixels);
    };
    Files::read(user->pictureUrl, [done](const Files::Result& answer) {
        if (!answer.ok() || !isPortrait(answer.bytes)) return done(nullptr);
        Pixels::decodeLater(answer.bytes, Pixels::GAME_DENSITY,
                            [done](const Ref<Pixels>& pixels, const std::string&) { done(pixels); });
    });
}

void SocialPictureFetcher::onLoaded(Portrait& portrait, const Ref<Pixels>& pixels) {
    portrait.pixels = pixels;
    if (!pixels) portrait.pauseEnd = Clock::now() + PAUSE;
    // The list is emptied first: a callback may ask again, and leftovers would make the next
    // request believe that a read is still running.
    for (const Callback& callback : std::exchange(portrait.waiting, {})) callback(make<Bitmap>(pixels));
}
