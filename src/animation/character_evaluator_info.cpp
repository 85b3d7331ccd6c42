/*
 * Reads one rule from its element, splitting the lists of names at colons.
 */
#include "animation/character_evaluator_info.h"

#include <sstream>

namespace {

// "run:jump" gives two names and an empty text gives none. Blanks around a name stay part of it.
std::vector<std::string> namesIn(const std::string& text) {
    std::vector<std::string> names;
    std::istringstream stream(text);
    for (std::string name; std::getline(stream, name, ':');) names.push_back(name);
    return names;
}

}  // namespace

CharacterEvaluatorInfo::CharacterEvaluatorInfo(const Xml& element)
    : m_animationEvent(element.attribute("TYPE")),
      m_booleanCondition(element.text("condition")),
      m_groupVariations(namesIn(element.text("variations"))),
      m_equivalents(namesIn(element.text("equivalent"))) {}
