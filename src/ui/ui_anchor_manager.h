#pragma once

#include "ui/ui_anchor_element.h"

#include <vector>

// The named points at the edges, corners and in the middle of the screen, and the
// UI objects that are bound to them. Whenever an anchor is computed again, every
// bound object goes to its place again.
class UIAnchorManager final : public Object {
public:
    static constexpr const char* TOP_LEFT = "top_left";
    static constexpr const char* TOP_RIGHT = "top_right";
    static constexpr const char* BOTTOM_LEFT = "bottom_left";
    static constexpr const char* BOTTOM_RIGHT = "bottom_right";
    static constexpr const char* TOP_CENTER = "top_center";
    static constexpr const char* BOTTOM_CENTER = "bottom_center";
    static constexpr const char* LEFT_CENTER = "left_center";
    static constexpr const char* RIGHT_CENTER = "right_center";
    static constexpr const char* CENTER = "center";
    static constexpr const char* TOP_HUD = "top_hud";  // moved by the menu HUD

    UIAnchorManager();

    // From the size of the rendering area.
    void computeAnchors(bool reposition = true);
    void computeAnchor(const std::string& name, bool reposition = true);
    void ajustAnchorPosition(const std::string& name, Point position, bool reposition = true);

    // The anchor itself, not a copy; null for an unknown name.
    Point* anchor(const std::string& name);
    Point computePosition(const std::string& name, int dx, int dy);

    // Binds an object. An empty name binds nothing, an unknown one never moves it.
    Ref<UIAnchorElement> createMenuScreenAnchorElement(UIObjectSubType_Common* object,
                                                       const std::string& anchor, int offsetX, int offsetY);

    void computeObject(UIAnchorElement& element);
    void registerElement(Ref<UIAnchorElement> element);
    void unregisterAll(const DisplayObject* object);
    UIAnchorElement* findRegisteredAnchorElement(const DisplayObject* object) const;
    int numElements() const { return int(_registeredElements.size()); }

    // Marks every anchor with a picture, to check a layout.
    void showAnchors(bool show = true);

private:
    struct Anchor {
        const char* name;
        double x, y;  // parts of the rendering area
        Point point;
    };

    void placeObjects(const std::string& anchor = {});

    std::vector<Anchor> _anchors;
    std::vector<Ref<UIAnchorElement>> _registeredElements;
};
