#pragma once

// Where a line may end, in all the game's languages.
namespace LineBreaks {
bool IsBlank(char32_t letter);
// Between these neighbours; `before` stands before the first of them, 0: nothing.
bool IsAllowed(char32_t before, char32_t left, char32_t right);
} // namespace LineBreaks
