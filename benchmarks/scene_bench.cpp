/*
 * Compares the time of drawing the scene through display objects with that of direct renderer
 * calls. Both sides first draw frame 7, and only if the two pictures nearly match do the timed
 * runs start; otherwise the result is NAN. Each timed run draws a batch of frames and then
 * finishes the window once.
 */
#include "direct_scene.h"
#include "display_scene.h"
#include "hidden_window.h"
#include "measure.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/sdl_canvas.h"
#include "scene.h"

namespace {

constexpr int FRAMES_AT_ONCE = 10;

void draw(DisplayScene& scene, SDL_Renderer* renderer) {
    SdlCanvas({renderer, {}, {0, 0, Scene::WIDTH, Scene::HEIGHT}}).drawObject(scene.stage());
}

// The mean difference of two pictures' channels, of 255.
double difference(const std::vector<uint8_t>& a, const std::vector<uint8_t>& b) {
    double sum = 0;
    // The bytes are widened to int before they are subtracted, so 3 - 5 gives -2 and counts as 2.
    // b must be at least as long as a.
    for (size_t i = 0; i < a.size(); ++i) sum += std::abs(a[i] - b[i]);
    return sum / double(a.size());
}

}  // namespace

double sceneAgainstDirectCalls() {
    // The driver takes and returns 20 MB a frame. Whose frame then lets the system have them back is chance.
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
    const HiddenWindow window(Scene::WIDTH, Scene::HEIGHT);
    DisplayScene scene;
    DirectScene direct(window.renderer, scene.faces(), Files::dataFolder() + "/assets/fonts/Gomble.otf");

    scene.update(7);
    window.clear();
    draw(scene, window.renderer);
    const std::vector<uint8_t> ours = window.read();
    window.clear();
    direct.draw(7);
    if (const double apart = difference(ours, window.read()); apart > 2) {
        Log::error("scene bench", "the two pictures differ by " + std::to_string(apart));
        return NAN;
    }

    // Each side counts its own frames, so both go through the same sequence from 0, in whatever
    // order they are run.
    int ourFrame = 0, directFrame = 0;
    const auto drawOurs = [&] {
        for (int i = 0; i < FRAMES_AT_ONCE; ++i) {
            window.clear();
            scene.update(ourFrame++);
            draw(scene, window.renderer);
            SDL_RenderPresent(window.renderer);
        }
        window.finish();
    };
    const auto drawDirect = [&] {
        for (int i = 0; i < FRAMES_AT_ONCE; ++i) {
            window.clear();
            direct.draw(directFrame++);
            SDL_RenderPresent(window.renderer);
        }
        window.finish();
    };
    return timeRatio(drawOurs, drawDirect);
}
