#pragma once

#include "animation/expression.h"
#include "platform/xml.h"

// One rule of a member of the family: which animation plays under which condition.
struct CharacterEvaluatorInfo {
    explicit CharacterEvaluatorInfo(const Xml& element);

    std::string m_animationEvent;
    Expression m_booleanCondition;
    std::vector<std::string> m_groupVariations;  // one of these or the animation itself, by chance
    std::vector<std::string> m_equivalents;      // not tried while this rule is the last that applied
};
