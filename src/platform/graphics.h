#pragma once

#include "platform/geometry.h"
#include "platform/object.h"

#include <cstdint>
#include <vector>

class Canvas;
class Pixels;

// Lines and filled shapes, drawn anew only when they or their size on the screen
// have changed. Colours are 0xRRGGBB. A thickness of 0 draws a hairline.
class Graphics {
public:
    Graphics();
    ~Graphics();

    void clear();

    void lineStyle(double thickness, uint32_t color, double alpha = 1);
    void noLine();
    // The line's opacity changes along the way from one point to the other.
    void lineGradient(double thickness, uint32_t color, Point from, double alphaFrom, Point to,
                      double alphaTo);

    void beginFill(uint32_t color, double alpha = 1);  // alpha 0 is not seen but takes the pointer
    void beginBitmapFill(Pixels* tile);
    void endFill();

    void moveTo(double x, double y);
    void lineTo(double x, double y);
    void curveTo(double controlX, double controlY, double x, double y);
    void drawRect(double x, double y, double width, double height);
    void drawRoundRect(double x, double y, double width, double height, double cornerWidth);
    void drawCircle(double x, double y, double radius);
    void drawEllipse(double x, double y, double width, double height);

    bool isEmpty() const { return _paths.empty(); }
    const Rect& bounds() const { return _bounds; }  // with half the line's thickness
    bool hits(Point point) const;                   // fills only

    void draw(Canvas& canvas);

private:
    struct Segment {
        enum Kind : uint8_t { Move, Line, Curve, Rectangle, RoundRectangle, Ellipse } kind;
        double values[5];
    };
    struct Path {
        std::vector<Segment> segments;
        double thickness = -1;  // below 0: no line
        uint32_t lineColor = 0;
        double lineAlpha = 1;
        bool gradient = false;
        Point gradientFrom, gradientTo;
        double gradientAlphaTo = 1;
        bool filled = false;
        uint32_t fillColor = 0;
        double fillAlpha = 1;
        Ref<Pixels> tile;
    };

    Path& path();  // the one being drawn
    void add(Segment segment, const Rect& extent);

    std::vector<Path> _paths;
    Path _style;  // what the next path starts with
    bool _styleChanged = true;
    Rect _bounds;
    Ref<Pixels> _picture;  // the paths as drawn last
    double _pictureScale = 0;
};
