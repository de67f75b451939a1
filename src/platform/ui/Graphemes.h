#pragma once
#include <string>
#include <string_view>

bool IsCombiningMark(char32_t letter); // an accent or similar, drawn with the previous character
// The first `count` characters as readers count them: accents belong to their letter, and an emoji of several code
// points is one.
std::string FirstGraphemes(std::string_view text, int count);
