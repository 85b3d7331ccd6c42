#include "display_scene.h"
#include "hidden_window.h"
#include "measure.h"
#include "platform/sdl_canvas.h"

namespace {

constexpr int FRAMES = 10'000;
// Some of everything; the whole scene would take minutes.
constexpr Rect SEEN = {0, 115, 200, 215};

}  // namespace

double memoryAfterManyFrames() {
    const HiddenWindow window(int(SEEN.width), int(SEEN.height));
    const Matrix place = Matrix::translation(-SEEN.x, -SEEN.y);
    DisplayScene scene;
    // What is in sight changes, so the memory sways: a leak raises its mean.
    double early = 0, late = 0;
    for (int frame = 0; frame < FRAMES; ++frame) {
        scene.replaceSome(frame);
        scene.update(frame);
        window.clear();
        SdlCanvas(window.renderer, place, {0, 0, SEEN.width, SEEN.height}).drawObject(scene.stage());
        SDL_RenderPresent(window.renderer);
        window.finish();  // or a busy machine holds the textures of several frames at once
        if (frame % 20 != 0) continue;
        if (frame >= FRAMES * 2 / 10) (frame < FRAMES * 6 / 10 ? early : late) += usedBytes();
    }
    return late / early;
}
