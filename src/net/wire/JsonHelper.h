#pragma once
#include <string>
#include <string_view>

// JSON for logs and for unencrypted messages.
class JsonHelper {
public:
    // Indents a text, even an invalid one. Adds only white space.
    static std::string FormatJson(std::string_view str);
    // Replaces credentials and receipts by "***", even in damaged texts.
    static std::string Masked(std::string_view text);
    // The same JSON in plain ASCII: all other characters are written as \u....
    static std::string Escaped(std::string_view json);
};
