#pragma once
#include "platform/maths/Maths.h"
#include <array>

class RectTransform;

// Visibility of elements on the screen.
namespace CRectTransformVisibleExtension {
bool IsVisible(const RectTransform& rect);
int CountCornersVisible(const std::array<Vec3, 4>& corners);
// True if the element crosses the screen although no corner is on it.
bool AreCornersOpposing(const std::array<Vec3, 4>& corners);
} // namespace CRectTransformVisibleExtension
