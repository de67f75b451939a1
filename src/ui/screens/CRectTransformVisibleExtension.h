#pragma once
#include "platform/maths/Maths.h"
#include <array>

class RectTransform;

// Whether any part of an element lies on the screen.
namespace CRectTransformVisibleExtension {
bool IsVisible(const RectTransform& rect);
int CountCornersVisible(const std::array<Vec3, 4>& corners);
// It reaches across the screen though none of its corners lies there.
bool AreCornersOpposing(const std::array<Vec3, 4>& corners);
} // namespace CRectTransformVisibleExtension
