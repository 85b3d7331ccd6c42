/*
 * Plays the frames of one picture by the clock. The constructor starts the read, onImage cuts the
 * decoded picture, and play adds a listener that onFrame removes at the last frame. Before the
 * frames are there play does nothing, so wait for COMPLETE.
 */
#include "assets/clip.h"

#include "engine/orvo_event_listener.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/log.h"

Clip::Clip(const std::string& path, Point frameSize) : _frameSize(frameSize) {
    addChild(_bitmap);
    // The captured reference keeps the clip until reading and decoding are over.
    Files::read(path, [this, alive = Ref(this), path](const Files::Result& file) {
        const auto decoded = [this, alive, path](Ref<Pixels> image, const std::string& error) {
            if (!image) Log::error("pictures", path + ": " + error);
            onImage(image);
        };
        if (!file.ok()) return decoded(nullptr, file.error);
        Pixels::decodeLater(file.bytes, Pixels::GAME_DENSITY, decoded);
    });
}

void Clip::onImage(Ref<Pixels> image) {
    if (!image) return dispatchEvent(Event::ERROR);
    _frames.emplace(image, _frameSize);
    show(0);
    dispatchEvent(Event::COMPLETE);
}

void Clip::play() {
    if (!_frames) return;
    _started = Clock::now();
    show(0);
    OrvoEventListener::addEventListener(this, Event::ENTER_FRAME, on<&Clip::onFrame>(this));
}

void Clip::onFrame(Event&) {
    // After 250 milliseconds this is 250 * 12 / 1000 = 3, however many frames were drawn; a slow
    // program skips some.
    const int frame = int((Clock::now() - _started) * FRAMES_A_SECOND / 1000);
    const int last = _frames->numRows() * _frames->numColumns() - 1;
    show(std::min(frame, last));
    if (frame >= last)
        OrvoEventListener::removeEventListener(this, Event::ENTER_FRAME, on<&Clip::onFrame>(this));
}

void Clip::show(int frame) {
    _bitmap->setPixels(_frames->frame(frame / _frames->numColumns(), frame % _frames->numColumns()));
}
