/*
 * Turns the highlight elements of the HUD's data into rectangles on the screen, grouped by element
 * and in the order of their steps. The helper checks each step's anchor before it builds a
 * TutorialHighlight, which computes its corner from that anchor at once. Lookups go by lesson name
 * and step index, and updatePositions recomputes the stored rectangles for a zoom.
 */
#include "play/tutorial_highlight.h"

#include "engine/gomble_engine.h"
#include "platform/log.h"
#include "ui/ui_anchor_manager.h"

namespace {

// Also false while there is no anchor manager; the TutorialHighlight constructor relies on that,
// as it uses the manager without a check.
bool isKnown(const std::string& anchor) {
    UIAnchorManager* anchors = GombleEngine::sUIAnchorManager.get();
    return anchors && anchors->anchor(anchor);
}

}  // namespace

TutorialHighlight::TutorialHighlight(std::string name, const Xml& step)
    : _name(std::move(name)),
      _anchor(step.text("anchor")),
      _offsetX(step.integer("offsetX")),
      _offsetY(step.integer("offsetY")),
      _width(step.number("width")),
      _height(step.number("height")),
      _scalable(step.isTrue("scalable")) {
    const Point corner = GombleEngine::sUIAnchorManager->computePosition(_anchor, _offsetX, _offsetY);
    _rect = {corner.x, corner.y, _width, _height};
}

// Starts from the unscaled values each time, so repeated calls don't add up: an offset of 15 gives
// 22 at zoom 1.5, cut toward zero, and 30 at zoom 2 afterwards.
void TutorialHighlight::updatePos(double zoom) {
    if (!_scalable) zoom = 1;
    const Point corner =
        GombleEngine::sUIAnchorManager->computePosition(_anchor, int(_offsetX * zoom), int(_offsetY * zoom));
    _rect.x = corner.x;
    _rect.y = corner.y;
    if (!_scalable) return;
    _rect.width = int(_width * zoom);
    _rect.height = int(_height * zoom);
}

TutorialHighlightHelper::TutorialHighlightHelper(const std::vector<Xml>& elements) {
    for (const Xml& element : elements) {
        const std::string name = element.text("name");
        std::vector<TutorialHighlight> group;
        for (const Xml& step : element.children("step")) {
            if (isKnown(step.text("anchor"))) {
                group.emplace_back(name, step);
            } else {
                Log::warn("HUD", "a highlight of " + name + " has no known anchor");
            }
        }
        if (group.empty()) {
            Log::warn("HUD", "the highlight of " + name + " has no step");
        } else {
            _highlights.push_back(std::move(group));
        }
    }
}

// A later group of the same lesson may have the steps that the first one lacks.
std::optional<Rect> TutorialHighlightHelper::getRect(const std::string& name, int step) const {
    for (const auto& group : _highlights) {
        // front() needs a group with at least one step, which the constructor ensures. The index
        // isn't shifted between groups: with groups of 2 and 4 steps, step 3 is the last one of
        // the second.
        if (group.front().name() == name && step >= 0 && step < int(group.size()))
            return group[size_t(step)].rect();
    }
    return {};
}

void TutorialHighlightHelper::updatePositions(double zoom) {
    for (auto& group : _highlights) {
        for (TutorialHighlight& highlight : group) highlight.updatePos(zoom);
    }
}
