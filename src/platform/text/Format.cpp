/*
 * Fills placeholders such as {0} or {1:D2} in a pattern. Fill walks through the pattern once,
 * copies plain characters and passes the part after the colon to Write, which chooses the form by
 * the argument's kind. The first mistake ends the filling without a result; FormatAll then logs it
 * and returns the raw pattern, so the caller still has a text to show.
 */
#include "platform/text/Format.h"
#include "platform/core/Log.h"
#include "platform/text/Digits.h"

namespace {
std::optional<std::string> Write(const FormatArgument& argument, std::string_view pattern) {
    // Words ignore the part after the colon.
    if (argument.kind == FormatArgument::Words)
        return argument.own.empty() ? std::string(argument.text) : argument.own;
    // An enum appears by name only without a pattern; with one, its number is written.
    if (pattern.empty())
        return argument.kind == FormatArgument::Name ? argument.names().NameOf(argument.number.whole)
                                                     : ToText(argument.number);
    if (pattern == "N0")
        return Group(ToText(argument.number, "0"));
    // D2 becomes the pattern "00", so 7 gives "07" and 123 stays whole. D and D0 both mean one
    // digit.
    if (pattern[0] == 'D') {
        auto least = pattern.size() > 1 ? ParseInt(pattern.substr(1)) : 1;
        if (!least || *least < 0 || *least > 99 || argument.number.kind < Number::Signed)
            return std::nullopt;
        return ToText(argument.number, std::string(static_cast<size_t>(std::max(*least, 1)), '0'));
    }
    return ToText(argument.number, pattern);
}

std::optional<std::string> Fill(std::string_view pattern, std::span<const FormatArgument> arguments) {
    std::string result;
    for (size_t i = 0; i < pattern.size(); ++i) {
        char c = pattern[i];
        if (c != '{' && c != '}') {
            result += c;
            continue;
        }
        if (i + 1 < pattern.size() && pattern[i + 1] == c) { // {{ and }} are literal braces
            result += c;
            ++i;
            continue;
        }
        size_t end = pattern.find('}', i);
        if (c == '}' || end == pattern.npos)
            return std::nullopt;
        std::string_view inside = pattern.substr(i + 1, end - i - 1);
        size_t colon = std::min(inside.find(':'), inside.size());
        auto index = ParseInt(inside.substr(0, colon));
        if (!index || *index < 0 || static_cast<size_t>(*index) >= arguments.size())
            return std::nullopt;
        // Without a colon, as in {0}, colon + 1 lies beyond the end, where substr would throw.
        auto text = Write(arguments[static_cast<size_t>(*index)], inside.substr(std::min(colon + 1, inside.size())));
        if (!text)
            return std::nullopt;
        result += *text;
        i = end;
    }
    return result;
}
} // namespace

std::string FormatAll(std::string_view pattern, std::span<const FormatArgument> arguments) {
    if (auto text = Fill(pattern, arguments))
        return *text;
    Log::Error("Cannot fill the text \"" + std::string(pattern) + "\" with " + ToText(arguments.size()) + " values");
    return std::string(pattern);
}
