#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// The size of the first character in bytes; 0 if it is invalid.
inline size_t CharacterSize(std::string_view text) {
    auto byte = [&](size_t i) { return i < text.size() ? static_cast<uint8_t>(text[i]) : uint8_t{0}; };
    uint8_t first = byte(0);
    if (first < 0x80)
        return 1;
    // Overlong encodings, surrogates and values above U+10FFFF are invalid, too.
    if (first < 0xC2 || first > 0xF4 || (first == 0xE0 && byte(1) < 0xA0) || (first == 0xED && byte(1) >= 0xA0) ||
        (first == 0xF0 && byte(1) < 0x90) || (first == 0xF4 && byte(1) >= 0x90))
        return 0;
    size_t size = first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
    for (size_t i = 1; i < size; i++)
        if ((byte(i) & 0xC0) != 0x80)
            return 0;
    return size;
}

// Removes the first character from the text and returns it. An invalid byte becomes U+FFFD.
inline char32_t TakeCharacter(std::string_view& text) {
    size_t size = CharacterSize(text);
    auto first = static_cast<uint8_t>(text.front());
    char32_t letter = size == 0 ? 0xFFFD : size == 1 ? first : first & (0x7F >> size);
    for (size_t i = 1; i < size; i++)
        letter = letter << 6 | (static_cast<uint8_t>(text[i]) & 0x3F);
    text.remove_prefix(size ? size : 1);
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
