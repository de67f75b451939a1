#pragma once
#include "platform/maths/Maths.h"
#include <array>

class Component;
class RectTransform;

// Position and visibility of elements on the screen.
namespace CRectTransformVisibleExtension {
Vec3 Middle(const Component& element); // the centre in pixels, independent of the pivot
bool IsVisible(const RectTransform& rect);
int CountCornersVisible(const std::array<Vec3, 4>& corners);
// True if the element crosses the screen although no corner is on it.
bool AreCornersOpposing(const std::array<Vec3, 4>& corners);
} // namespace CRectTransformVisibleExtension
