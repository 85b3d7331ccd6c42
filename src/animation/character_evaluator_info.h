#pragma once

#include <string>
#include <vector>

// One rule of a member of the family: which animation plays under which condition.
struct CharacterEvaluatorInfo {
    std::string m_animationEvent;
    std::string m_booleanCondition;
    std::vector<std::string> m_groupVariations;  // one of these or the animation itself, by chance
    std::vector<std::string> m_equivalents;      // not tried while this rule is the last that applied
};
