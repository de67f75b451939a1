#pragma once

namespace GraphicsCard {
// The processor draws in place of a card: slowly. False without a window.
bool IsSoftware();
} // namespace GraphicsCard
