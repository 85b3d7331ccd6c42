/*
 * Draws a list of segments with Cairo and tests whether a point lies in their fill. draw() and
 * covers() share trace(), which turns the segments into the context's current path, and both use
 * the even-odd rule, so a hole in the picture is a hole for the test too. draw() fills first and
 * strokes last, which puts the line on top.
 */
#include "platform/vector_path.h"

namespace {

void roundRectangle(cairo_t* context, double x, double y, double width, double height, double radius) {
    // Corners can't be wider than half the shorter side: 40 by 20 with a radius of 15 gets 10.
    radius = std::min({radius, width / 2, height / 2});
    const double right = x + width - radius, bottom = y + height - radius;
    x += radius, y += radius;
    // Without a new sub-path the first arc would be joined by a line to the point where the last
    // segment ended.
    cairo_new_sub_path(context);
    cairo_arc(context, right, y, radius, -M_PI / 2, 0);
    cairo_arc(context, right, bottom, radius, 0, M_PI / 2);
    cairo_arc(context, x, bottom, radius, M_PI / 2, M_PI);
    cairo_arc(context, x, y, radius, M_PI, M_PI * 3 / 2);
    cairo_close_path(context);
}

void ellipse(cairo_t* context, double x, double y, double width, double height) {
    // A scale of 0 would put the Cairo context in an error state, after which it draws nothing
    // more.
    if (width <= 0 || height <= 0) return;
    cairo_save(context);
    cairo_translate(context, x + width / 2, y + height / 2);
    cairo_scale(context, width / 2, height / 2);
    cairo_new_sub_path(context);
    cairo_arc(context, 0, 0, 1, 0, 2 * M_PI);
    cairo_close_path(context);
    // The path stays while the scale goes, so that a later stroke is equally thick all round.
    cairo_restore(context);
}

}  // namespace

bool VectorPath::covers(Point point) const {
    if (!filled) return false;
    // Cairo needs a surface for a context, but the fill test looks at the path only, so one pixel
    // is enough for points anywhere.
    static const CairoSurface sNoSurface(cairo_image_surface_create(CAIRO_FORMAT_A8, 1, 1),
                                         cairo_surface_destroy);
    const CairoContext context(cairo_create(sNoSurface.get()), cairo_destroy);
    cairo_set_fill_rule(context.get(), CAIRO_FILL_RULE_EVEN_ODD);
    trace(context.get());
    return cairo_in_fill(context.get(), point.x, point.y);
}

void VectorPath::draw(cairo_t* context) const {
    cairo_new_path(context);
    trace(context);
    if (hasVisibleFill()) {
        if (tile) {
            useAsSource(context, *tile, CAIRO_EXTEND_REPEAT);
        } else {
            useAsSource(context, fillColor, fillAlpha);
        }
        cairo_set_fill_rule(context, CAIRO_FILL_RULE_EVEN_ODD);
        // Keeps the path, which the stroke still needs.
        cairo_fill_preserve(context);
    }
    if (thickness >= 0) stroke(context);
}

bool VectorPath::isPlainRectangle() const {
    return filled && !tile && thickness < 0 && segments.size() == 1 && segments[0].kind == Segment::Rectangle;
}

// A path without segments passes as well, if the other conditions hold.
bool VectorPath::isPlainLine() const {
    return thickness > 0 && !gradient && !filled &&
           std::all_of(segments.begin(), segments.end(), [](const Segment& segment) {
               return segment.kind == Segment::Move || segment.kind == Segment::Line;
           });
}

void VectorPath::trace(cairo_t* context) const {
    for (const Segment& segment : segments) {
        const double* v = segment.values;
        switch (segment.kind) {
            case Segment::Move:
                cairo_move_to(context, v[0], v[1]);
                break;
            case Segment::Line:
                cairo_line_to(context, v[0], v[1]);
                break;
            case Segment::Rectangle:
                cairo_rectangle(context, v[0], v[1], v[2], v[3]);
                break;
            case Segment::RoundRectangle:
                roundRectangle(context, v[0], v[1], v[2], v[3], v[4]);
                break;
            case Segment::Ellipse:
                ellipse(context, v[0], v[1], v[2], v[3]);
                break;
        }
    }
}

void VectorPath::stroke(cairo_t* context) const {
    if (gradient) {
        const auto stop = [&](cairo_pattern_t* pattern, double offset, double alpha) {
            cairo_pattern_add_color_stop_rgba(pattern, offset, (lineColor >> 16 & 0xff) / 255.0,
                                              (lineColor >> 8 & 0xff) / 255.0, (lineColor & 0xff) / 255.0,
                                              alpha);
        };
        cairo_pattern_t* pattern =
            cairo_pattern_create_linear(gradientFrom.x, gradientFrom.y, gradientTo.x, gradientTo.y);
        stop(pattern, 0, lineAlpha);
        stop(pattern, 1, gradientAlphaTo);
        cairo_set_source(context, pattern);
        // The context holds its own reference, so this one can go.
        cairo_pattern_destroy(pattern);
    } else {
        useAsSource(context, lineColor, lineAlpha);
    }
    cairo_set_line_cap(context, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(context, CAIRO_LINE_JOIN_ROUND);
    cairo_save(context);
    // The points were turned into device pixels as they were traced, so this changes the width of
    // the pen and not the place of the line.
    if (thickness == 0) cairo_identity_matrix(context);  // the line is measured in device pixels
    cairo_set_line_width(context, thickness == 0 ? 1 : thickness);
    cairo_stroke(context);
    cairo_restore(context);
}
