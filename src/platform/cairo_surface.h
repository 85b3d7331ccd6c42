#pragma once

#include "platform/geometry.h"

#include <cairo.h>
#include <cstdint>
#include <memory>

class Pixels;

using CairoSurface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;
using CairoContext = std::unique_ptr<cairo_t, decltype(&cairo_destroy)>;

// A picture as Cairo sees it: the stored pixels themselves, without a copy.
CairoSurface wholeSurface(Pixels& picture);

// Makes a picture what the context fills with, its corner at the origin. Pixels
// that lie beside it in the store don't shine through at its edges.
void useAsSource(cairo_t* context, Pixels& picture, cairo_extend_t extend);

void useAsSource(cairo_t* context, uint32_t color, double alpha);

cairo_matrix_t toCairo(const Matrix& matrix);
