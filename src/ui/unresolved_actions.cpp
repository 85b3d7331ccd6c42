/*
 * Goes through the nodes of a UI file and lists those whose manager, screen and function lead to
 * no known action.
 */
#include "ui/unresolved_actions.h"

#include "assets/xml_data_helper.h"
#include "engine/action_target.h"

std::vector<std::string> findUnresolvedActions(const Xml& file) {
    std::vector<std::string> unresolved;
    XMLDataHelper::doOnEveryNodeXML(file, [&](const Xml& node) {
        const std::string manager = node.text("manager"), screen = node.text("screen"),
                          function = node.text("buttonFunction");
        // Without a manager or a function there is nothing to look up; noFunction exempts a node
        // that has both.
        if (manager.empty() || function.empty() || node.isTrue("noFunction")) return;
        const ActionTarget* target = findActionTarget(manager, screen);
        if (target && target->hasAction(function)) return;
        unresolved.push_back(node.text("name") + ": " + manager + " " + (screen.empty() ? "" : screen + " ") +
                             function);
    });
    return unresolved;
}
