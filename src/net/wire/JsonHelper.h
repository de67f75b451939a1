#pragma once
#include <string>
#include <string_view>

// JSON for logs.
class JsonHelper {
public:
    // Indented, whatever the text: only white space is added.
    static std::string FormatJson(std::string_view pStr);
    // What signs somebody in or proves a payment becomes "***", in damaged texts too.
    static std::string Masked(std::string_view text);
};
