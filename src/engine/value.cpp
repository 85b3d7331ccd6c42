/*
 * Converts a held value to the kind the caller asks for. A value of the right kind is mostly
 * returned as it is; others go through text(), which makes that method the common ground of the
 * conversions.
 */
#include "engine/value.h"

#include "platform/numbers.h"

#include <typeinfo>

bool Value::flag() const {
    if (auto* held = std::get_if<bool>(&_held)) return *held;
    // Only the exact text "true" counts, so the number 1 gives false.
    return text() == "true";
}

double Value::number() const {
    if (auto* held = std::get_if<double>(&_held)) return *held;
    return Numbers::toNumber(text());
}

int Value::integer() const {
    return Numbers::toInteger(text());
}

const Value::List& Value::list() const {
    // Lives as long as the program, so the returned reference stays valid when no list is held.
    static const List empty;
    auto* held = std::get_if<List>(&_held);
    return held ? *held : empty;
}

std::string Value::text() const {
    struct Writer {
        std::string operator()(std::monostate) const { return ""; }
        std::string operator()(bool flag) const { return flag ? "true" : "false"; }
        std::string operator()(double number) const { return Numbers::toText(number); }
        std::string operator()(const std::string& text) const { return text; }
        std::string operator()(const Ref<Object>& object) const {
            // The test comes first because typeid throws on a null pointer. The name is that of
            // the object's actual class.
            return object ? typeid(*object.get()).name() : "";
        }
        // Nested lists lose their borders: {1, {2, 3}} reads "1,2,3".
        std::string operator()(const List& list) const {
            std::string joined;
            for (size_t i = 0; i < list.size(); ++i) joined += (i ? "," : "") + list[i].text();
            return joined;
        }
    };
    return std::visit(Writer(), _held);
}
