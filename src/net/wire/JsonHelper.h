#pragma once
#include <string>
#include <string_view>

// JSON for logs and for plain wires.
class JsonHelper {
public:
    // Indented, whatever the text: only white space is added.
    static std::string FormatJson(std::string_view str);
    // What signs somebody in or proves a payment becomes "***", in damaged texts too.
    static std::string Masked(std::string_view text);
    // The same JSON in ASCII alone: what stands outside becomes \u....
    static std::string Escaped(std::string_view json);
};
