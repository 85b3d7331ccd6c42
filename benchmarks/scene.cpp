/*
 * Computes where the pictures, masks, texts and bands of the scene stand, purely from index and
 * frame. No state is kept, so two painters that ask for the same frame get the same scene.
 */
#include "scene.h"

namespace {

// Spreads numbers evenly from 0 to 1, alike in every run.
double spread(int index, double step) {
    const double value = index * step;
    // Index 2 with step 0.618 gives 1.236 and so 0.236.
    return value - std::floor(value);
}

}  // namespace

Scene::Place Scene::picture(int index, int frame) {
    Point middle = {spread(index, 0.618) * (WIDTH - 2 * PICTURE_SIZE) + PICTURE_SIZE,
                    spread(index, 0.414) * (HEIGHT - 2 * PICTURE_SIZE) + PICTURE_SIZE};
    // The first 20 move into a mask: picture 7 belongs to mask 1, between x 250 and 390.
    if (index < MASKS * BEHIND_MASK) {
        const Rect hole = mask(index / BEHIND_MASK);
        middle = {hole.x + hole.width * spread(index, 0.618), hole.y + hole.height / 2};
    }
    const double angle = frame * 0.02 + index;
    return {middle.x + 30 * std::cos(angle), middle.y + 30 * std::sin(angle), frame * 2.0 + index * 7, 0.5};
}

Rect Scene::mask(int index) {
    return {60.0 + index * 190, 300, 140, 90};
}

std::string Scene::text(int index, int frame) {
    return index < CHANGING_TEXTS ? "Score " + std::to_string(frame * 7 + index)
                                  : "Pepper no. " + std::to_string(index);
}

Point Scene::textPlace(int index) {
    // Six to a row: text 7 stands at 185, 170.
    return {20.0 + index % 6 * 165, 20.0 + index / 6 * 150};
}

Scene::Band Scene::band(int index, int frame) {
    return {{30.0 + index % 5 * 200, 120.0 + index / 5 * 400},
            {BAND_LENGTH / 2, 40 * std::sin(frame * 0.3 + index)}};
}
