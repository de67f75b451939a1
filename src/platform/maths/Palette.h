#pragma once
#include "platform/maths/Maths.h"
#include <span>
#include <string_view>

// The game's few colours by their names. Templates, shapes and the markup of texts use them.
namespace Palette {
struct Entry {
    std::string_view name;
    Color color;
};
std::span<const Entry> All();
std::optional<Color> Find(std::string_view name);
// A name, #RRGGBB or #RRGGBBAA.
std::optional<Color> Parse(std::string_view text);
// One of them, by a name that exists.
Color Get(std::string_view name);
} // namespace Palette
