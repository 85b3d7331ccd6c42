/*
 * Turns the text of a condition into a flat list of terms and works it out strictly from left to
 * right. The constructor cuts the text into tokens, and parseList() stores each operand with the
 * operator before it; a bracketed part becomes an Expression of its own. A text that breaks this
 * pattern ends up with no terms, for which eval() gives 0. Operands and intermediate results are
 * wrapped to 32 bits.
 */
#include "animation/expression.h"

#include "platform/numbers.h"

#include <algorithm>

namespace {

bool isWordCharacter(char c) {
    return std::isalnum((unsigned char)c) || c == '_';
}

bool isWord(const std::string& token) {
    return isWordCharacter(token[0]);
}

// The length of the token that starts there; 0 where none does.
size_t tokenLength(const std::string& text, size_t start) {
    // The loops below need no bounds check: text[text.size()] is a null character, which neither
    // of them accepts.
    size_t end = start + 1;
    if (isWordCharacter(text[start])) {
        while (isWordCharacter(text[end])) ++end;
    } else if (text[start] == '<' || text[start] == '>') {
        while (text[end] == '=') ++end;
    } else if (std::string_view("()+-*/").find(text[start]) == std::string_view::npos) {
        // A lone '=', '&' or '|' is no token. "A = B" therefore becomes the two words A and B, and
        // parseList() refuses it for want of an operator.
        const std::string two = text.substr(start, 2);
        return two == "==" || two == "!=" || two == "&&" || two == "||" ? 2 : 0;
    }
    return end - start;
}

// What is no token is passed over without a word.
std::vector<std::string> tokensOf(const std::string& text) {
    std::vector<std::string> tokens;
    for (size_t i = 0; i < text.size();) {
        const size_t length = tokenLength(text, i);
        if (length > 0) tokens.push_back(text.substr(i, length));
        // A length of 0 must still move on by one, or a space would hold the loop forever.
        i += std::max<size_t>(length, 1);
    }
    return tokens;
}

bool isBracket(const std::string& token) {
    return token == "(" || token == ")";
}

double join(double left, const std::string& by, double right) {
    if (by == "&&") return left != 0 && right != 0;
    if (by == "||") return left != 0 || right != 0;
    if (by == "<") return left < right;
    if (by == ">") return left > right;
    if (by == "<=") return left <= right;
    if (by == ">=") return left >= right;
    if (by == "==") return left == right;
    if (by == "!=") return left != right;
    if (by == "+") return left + right;
    if (by == "-") return left - right;
    if (by == "*") return left * right;
    if (by == "/") return right == 0 ? 0 : left / right;
    return 0;
}

// "007" is 7; a word that only begins like a number is 0.
double numberIn(const std::string& word) {
    const bool digitsOnly = word.find_first_not_of("0123456789") == std::string::npos;
    return digitsOnly ? Numbers::toNumber(word) : 0;
}

}  // namespace

Expression::Expression(const std::string& text) {
    size_t next = 0;
    // A failure may come after some terms were stored, and isValid() goes by the terms alone.
    if (!parseList(tokensOf(text), next, false)) _terms.clear();
}

// Up to the closing bracket, which also ends a text that never opened one.
bool Expression::parseList(const Tokens& tokens, size_t& next, bool nested) {
    std::string joinedBy;
    while (next < tokens.size()) {
        // A sign can't begin an operand, so "A == -1" fails at the minus.
        const std::string& operand = tokens[next++];
        Term term{joinedBy, operand, nullptr};
        if (operand == "(") {
            term.group.reset(new Expression);
            // The position is shared by reference: the outer list goes on right behind the bracket
            // that closed the inner one.
            if (!term.group->parseList(tokens, next, true)) return false;
        } else if (!isWord(operand)) {
            return false;
        }
        _terms.push_back(std::move(term));

        // A text may end only after an operand and outside all brackets; "(A" fails here.
        if (next == tokens.size()) return !nested;
        joinedBy = tokens[next++];
        if (joinedBy == ")") return true;
        if (isWord(joinedBy) || isBracket(joinedBy)) return false;
    }
    // Reached by an empty text and by one that ends with an operator, such as "A &&".
    return false;
}

int Expression::eval(Evaluator& evaluator) const {
    int32_t value = 0;
    for (const Term& term : _terms) {
        // The first character decides: "3x" is never asked of the evaluator and counts as 0.
        const bool isNumber = std::isdigit((unsigned char)term.word[0]);
        const int32_t operand = term.group ? term.group->eval(evaluator)
                                : isNumber ? wrapToInt32(numberIn(term.word))
                                           : wrapToInt32(evaluator.evalName(term.word));
        // The first term has no operator and replaces the starting 0. "1 + 2 * 3" runs through 1
        // and 3 to 9, not 7.
        value = term.joinedBy.empty() ? operand : wrapToInt32(join(value, term.joinedBy, operand));
    }
    return value;
}
