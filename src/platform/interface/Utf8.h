/*
 * Reads and writes UTF-8 one character at a time.
 */
#pragma once
#include <string>
#include <string_view>

// The next character of a text, which grows shorter by it. Damaged bytes read as U+FFFD.
inline char32_t TakeCharacter(std::string_view& text) {
    // The text must not be empty here.
    auto first = static_cast<unsigned char>(text.front());
    // The top bits of the first byte give the length: 0xC3 >> 5 is 6, so two bytes. 0 marks a byte
    // that can't start a character; it is taken alone.
    size_t length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
    char32_t letter = length == 1 ? first : length ? first & (0x7F >> length) : 0xFFFD;
    size_t taken = 1;
    for (; taken < length; taken++) {
        // Stopping before the unfitting byte leaves it for the next call, where it may start a
        // valid character.
        if (taken >= text.size() || (static_cast<unsigned char>(text[taken]) & 0xC0) != 0x80) {
            letter = 0xFFFD;
            break;
        }
        // For 0xC3 0xA9, 3 << 6 | 0x29 gives 0xE9.
        letter = letter << 6 | (static_cast<unsigned char>(text[taken]) & 0x3F);
    }
    text.remove_prefix(taken);
    return letter;
}

inline void AppendCharacter(std::string& text, char32_t letter) {
    auto add = [&](char32_t bits) { text.push_back(static_cast<char>(bits)); };
    if (letter < 0x80) {
        add(letter);
    } else if (letter < 0x800) {
        add(0xC0 | letter >> 6);
        add(0x80 | (letter & 0x3F));
    } else if (letter < 0x10000) {
        // 0x20AC becomes 0xE2 0x82 0xAC.
        add(0xE0 | letter >> 12);
        add(0x80 | (letter >> 6 & 0x3F));
        add(0x80 | (letter & 0x3F));
    } else {
        add(0xF0 | letter >> 18);
        add(0x80 | (letter >> 12 & 0x3F));
        add(0x80 | (letter >> 6 & 0x3F));
        add(0x80 | (letter & 0x3F));
    }
}
