#pragma once

#include "platform/geometry.h"
#include "platform/xml.h"

#include <optional>
#include <string>
#include <vector>

// One step of a lesson: the part of the screen that stays bright.
class TutorialHighlight final {
public:
    TutorialHighlight(std::string name, const Xml& step);

    const std::string& name() const { return _name; }
    const Rect& rect() const { return _rect; }  // pixels
    // A step that shows something in the level follows its zoom.
    void updatePos(double zoom = 1);

private:
    std::string _name;  // the lesson's
    std::string _anchor;
    int _offsetX, _offsetY;
    double _width, _height;
    bool _scalable;
    Rect _rect;
};

// The steps of all lessons, from the HUD's data.
class TutorialHighlightHelper final {
public:
    TutorialHighlightHelper() = default;
    explicit TutorialHighlightHelper(const std::vector<Xml>& elements);

    std::optional<Rect> getRect(const std::string& name, int step) const;
    void updatePositions(double zoom = 1);

private:
    std::vector<std::vector<TutorialHighlight>> _highlights;  // a group for each element
};
