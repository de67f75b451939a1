#pragma once
#include "platform/ui/drawing/Bitmap.h"
#include <optional>
#include <string_view>

// Interface images that aren't rectangles with cut corners: ribbons, arrows, rays, lights, church windows, the wheel.
namespace Ornaments {
std::optional<Bitmap> Draw(std::string_view name); // none: unknown name
} // namespace Ornaments
