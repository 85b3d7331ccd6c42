#pragma once

#include <nlohmann/json.hpp>
#include <string_view>

// The one way in for JSON that others have written. The value is "discarded" when the text is none, or
// when it is nested so deep that to copy or read it would take all of the stack.
nlohmann::json parseJson(std::string_view text);
