#pragma once
#include <string>
#include <string_view>

bool IsCombiningMark(char32_t letter); // changes the letter before it
// The first letters as a reader counts them: with their marks, an emoji of several signs as one.
std::string FirstGraphemes(std::string_view text, int count);
