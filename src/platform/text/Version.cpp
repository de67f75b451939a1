/*
 * Splits a dotted version text at its dots and reads each part through ParseInt.
 */
#include "platform/text/Version.h"
#include "platform/text/Text.h"

std::optional<Version> Version::Parse(std::string_view text) {
    while (!text.empty() && text.front() == ' ')
        text.remove_prefix(1);
    while (!text.empty() && text.back() == ' ')
        text.remove_suffix(1);
    Version version;
    for (size_t i = 0; i < version.numbers.size(); ++i) {
        size_t dot = text.find('.');
        std::string_view part = text.substr(0, dot);
        // ParseInt allows spaces around a number, so the digits are checked first: "1. 2" fails
        // here.
        if (part.empty() || part.find_first_not_of("0123456789") != part.npos)
            return std::nullopt;
        auto number = ParseInt(part);
        if (!number)
            return std::nullopt;
        version.numbers[i] = *number;
        // The last part. A single number such as "7" ends with i at 0 and is refused.
        if (dot == text.npos)
            return i > 0 ? std::optional(version) : std::nullopt;
        text.remove_prefix(dot + 1);
    }
    return std::nullopt; // more than four numbers
}
