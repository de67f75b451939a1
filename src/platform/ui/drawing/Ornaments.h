#pragma once
#include "platform/ui/drawing/Bitmap.h"
#include <optional>
#include <string_view>

// The few pictures of the interface that are no cut boxes: flags, the bubble's arrow, rays, soft light, the rose.
namespace Ornaments {
std::optional<Bitmap> Draw(std::string_view name); // none: no ornament is called so
} // namespace Ornaments
