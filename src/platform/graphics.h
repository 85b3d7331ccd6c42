#pragma once

#include "platform/sharp_picture.h"
#include "platform/vector_path.h"

#include <cstdint>
#include <vector>

class Canvas;

// Lines and filled shapes, drawn anew only when they or their size on the screen
// have changed. Colours are 0xRRGGBB. A thickness of 0 draws a hairline.
class Graphics {
public:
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
    void drawRect(double x, double y, double width, double height);
    // The corner's width is that of the whole ellipse whose quarter it shows.
    void drawRoundRect(double x, double y, double width, double height, double cornerWidth);
    void drawCircle(double x, double y, double radius);
    void drawEllipse(double x, double y, double width, double height);

    bool isEmpty() const { return _paths.empty(); }
    const Rect& bounds() const { return _bounds; }  // with half the line's thickness
    bool hits(Point point) const;                   // fills only

    void draw(Canvas& canvas);

private:
    void add(VectorPath::Segment segment, const Rect& extent);
    void drawPicture(Pixels& picture, const Rect& place) const;
    bool drawLines(Canvas& canvas) const;

    std::vector<VectorPath> _paths;
    VectorPath _style;  // what the next path starts with
    bool _styleChanged = true;
    Point _pen;
    Rect _bounds;
    SharpPicture _picture;
};
