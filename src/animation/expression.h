#pragma once

#include "animation/evaluator.h"

#include <memory>
#include <vector>

// A condition of a character's animation: whole numbers and names, joined strictly
// from left to right. Only brackets group.
//
//     WAS_OFF_BALANCED_LAST_FRAME && (OFF_BALANCE == 0)
class Expression final {
public:
    explicit Expression(const std::string& text);

    bool isValid() const { return !_terms.empty(); }
    // Asks for every name, whatever the operators: a question may have an effect.
    // A text that isn't a condition gives 0.
    int eval(Evaluator& evaluator) const;

private:
    // An operand, and the operator before it (none before the first).
    struct Term {
        std::string joinedBy;
        std::string word;
        std::shared_ptr<Expression> group;  // in place of the word
    };
    using Tokens = std::vector<std::string>;

    Expression() = default;
    bool parseList(const Tokens& tokens, size_t& next, bool nested);

    std::vector<Term> _terms;
};
