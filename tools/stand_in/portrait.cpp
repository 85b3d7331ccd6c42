/*
 * Draws a face as a PNG from nothing but a user's id. The id's hash is used up choice by choice
 * for colours and hair, then the shapes are painted from back to front. The same id gives the same
 * picture wherever std::hash gives the same number.
 */
#include "stand_in/social_site.h"

#include <cairo.h>
#include <functional>
#include <numbers>

namespace StandIn {

namespace {

constexpr int SIDE = 100;  // pixels

struct Colour {
    double red, green, blue;
};
constexpr Colour WALLS[] = {
    {.20, .60, .62}, {.93, .55, .29}, {.55, .40, .70}, {.89, .38, .45}, {.42, .65, .33}};
constexpr Colour SKINS[] = {{1, .86, .73}, {.93, .74, .57}, {.78, .57, .40}, {.55, .38, .27}};
constexpr Colour HAIRS[] = {
    {.17, .12, .10}, {.45, .26, .13}, {.87, .68, .30}, {.62, .62, .66}, {.70, .25, .16}};

void circle(cairo_t* cairo, double x, double y, double radius, const Colour& colour) {
    cairo_set_source_rgb(cairo, colour.red, colour.green, colour.blue);
    cairo_arc(cairo, x, y, radius, 0, 2 * std::numbers::pi);
    // Filling also clears the path; otherwise the next arc would be joined to this one by a line.
    cairo_fill(cairo);
}

// Takes one digit off the number and leaves the rest for the next choice: 1234 among 5 walls gives
// index 4 and leaves 246, which among 5 hairs gives 1 and leaves 49. Changing the order of the
// picks, or a palette's size, changes people's faces.
template <size_t N>
const Colour& pick(const Colour (&colours)[N], size_t& number) {
    const Colour& colour = colours[number % N];
    number /= N;
    return colour;
}

cairo_status_t append(void* text, const unsigned char* bytes, unsigned count) {
    static_cast<std::string*>(text)->append(reinterpret_cast<const char*>(bytes), count);
    return CAIRO_STATUS_SUCCESS;
}

}  // namespace

std::string portrait(const std::string& userId) {
    size_t number = std::hash<std::string>()(userId);
    const Colour dark = {.15, .10, .12};
    cairo_surface_t* const surface = cairo_image_surface_create(CAIRO_FORMAT_RGB24, SIDE, SIDE);
    cairo_t* const cairo = cairo_create(surface);

    const Colour& wall = pick(WALLS, number);
    cairo_set_source_rgb(cairo, wall.red, wall.green, wall.blue);
    cairo_paint(cairo);
    const Colour &hair = pick(HAIRS, number), &skin = pick(SKINS, number), &shirt = pick(WALLS, number);
    const bool isLong = number % 2;
    if (isLong) circle(cairo, 50, 56, 36, hair);
    // Its centre lies below the picture, so only the shoulders show, from y = 80 down. Shirts and
    // walls share a palette, and white replaces a shirt that would vanish into the wall.
    circle(cairo, 50, 118, 38, &shirt == &wall ? Colour{1, 1, 1} : shirt);
    circle(cairo, 50, 42, 31, hair);
    circle(cairo, 50, 54, 27, skin);
    circle(cairo, 41, 51, 3.5, dark);
    circle(cairo, 59, 51, 3.5, dark);
    cairo_set_source_rgb(cairo, dark.red, dark.green, dark.blue);
    cairo_set_line_width(cairo, 3);
    // With y pointing down, these angles run along the lower side of the circle, which makes a
    // smile.
    cairo_arc(cairo, 50, 58, 12, .2 * std::numbers::pi, .8 * std::numbers::pi);
    cairo_stroke(cairo);

    std::string png;
    cairo_surface_write_to_png_stream(surface, append, &png);
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
    return png;
}

}  // namespace StandIn
