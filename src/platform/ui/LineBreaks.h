#pragma once

// Rules for line breaks in all languages of the game.
namespace LineBreaks {
bool IsBlank(char32_t letter);
// True if a line may break between `left` and `right`. `before` precedes `left`; 0: none.
bool IsAllowed(char32_t before, char32_t left, char32_t right);
} // namespace LineBreaks
