#pragma once

namespace GraphicsCard {
// True if the CPU renders, which is slow. False without a window.
bool IsSoftware();
} // namespace GraphicsCard
