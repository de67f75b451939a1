/*
 * Treats JSON as a row of characters instead of parsing it, so damaged texts get through as well.
 * Formatting tracks whether it is inside a string, masking goes from string to string and looks
 * for secret keys, and escaping rewrites what is not ASCII. Each builds a new text and keeps no
 * state between calls.
 */
#include "net/wire/JsonHelper.h"
#include "platform/text/Utf8.h"
#include <algorithm>

namespace {
constexpr int indent = 4;
constexpr int deepest = 50; // limit, since a damaged text may contain any number of opening brackets

void BreakLine(std::string& to, int level) {
    to += '\n';
    // Surplus closing brackets make the level negative, which counts as 0; level 60 is indented
    // like 50, by 200 spaces.
    to.append(std::clamp(level, 0, deepest) * indent, ' ');
}

// Returns the position behind the string that starts at this quotation mark, or the end of the text.
size_t EndOfText(std::string_view json, size_t at) {
    for (at++; at < json.size(); at++) {
        // Skips the escaped character, so \" doesn't end the string. A backslash at the very end
        // leads past the text and ends the loop.
        if (json[at] == '\\')
            at++;
        else if (json[at] == '"')
            return at + 1;
    }
    return json.size();
}

size_t PastBlanks(std::string_view json, size_t at) {
    // If only blanks follow, the search gives npos, which becomes the size of the text.
    return std::min(json.find_first_not_of(" \t\r\n", at), json.size());
}

bool IsSecret(std::string_view key) {
    // With their quotation marks, because Masked compares the whole string as it stands in the
    // text.
    static constexpr std::string_view keys[] = {
        "\"communicationToken\"", "\"serviceToken\"", "\"token\"", "\"purchasePayload\"", "\"secret\"",
        "\"deviceId\"",           "\"uid\""};
    return Contains(keys, key);
}
} // namespace

std::string JsonHelper::FormatJson(std::string_view str) {
    std::string result;
    result.reserve(str.size() * 2);
    int level = 0;
    bool isEscaped = false, isInText = false;
    for (char c : str) {
        if (c == '"' && !isEscaped)
            isInText = !isInText;
        // A second backslash cancels the first, so in "a\\" the last mark does end the string.
        // Must follow the test above, which needs the state before this character.
        isEscaped = c == '\\' && !isEscaped;
        if (!isInText && (c == '}' || c == ']'))
            BreakLine(result, --level);
        result += c;
        if (isInText)
            continue;
        if (c == '{' || c == '[')
            BreakLine(result, ++level);
        else if (c == ',')
            BreakLine(result, level);
        else if (c == ':')
            result += ' ';
    }
    return result;
}

std::string JsonHelper::Masked(std::string_view text) {
    std::string result;
    size_t copied = 0;
    for (size_t at = text.find('"'); at < text.size(); at = text.find('"', at)) {
        size_t end = EndOfText(text, at);
        std::string_view key = text.substr(at, end - at);
        at = end;
        size_t colon = PastBlanks(text, end);
        // A string without a colon behind it is a value, not a key; the search goes on after it.
        if (colon == text.size() || text[colon] != ':' || !IsSecret(key))
            continue;
        size_t value = PastBlanks(text, colon + 1);
        if (value == text.size() || text[value] != '"')
            continue;
        // Copies everything up to the value and then skips it: {"uid":"abc"} becomes
        // {"uid":"***"}. A value without a closing mark is hidden up to the end of the text.
        result.append(text, copied, value - copied).append("\"***\"");
        at = copied = EndOfText(text, value);
    }
    return result.append(text, copied);
}

std::string JsonHelper::Escaped(std::string_view json) {
    std::string text;
    text.reserve(json.size());
    auto add = [&](char32_t unit) {
        text += "\\u";
        for (int shift = 12; shift >= 0; shift -= 4)
            text += "0123456789abcdef"[unit >> shift & 15];
    };
    while (!json.empty()) {
        char32_t letter = TakeCharacter(json);
        if (letter < 0x80) {
            text += static_cast<char>(letter);
        } else if (letter < 0x10000) {
            add(letter);
        } else {
            add(0xD800 + ((letter - 0x10000) >> 10));
            add(0xDC00 + ((letter - 0x10000) & 0x3FF));
        }
    }
    return text;
}
