#pragma once
#include "platform/maths/Maths.h"
#include <array>

class Component;
class RectTransform;

// Where an element lies on the screen, and whether any part of it does.
namespace CRectTransformVisibleExtension {
Vec3 Middle(const Component& element); // in pixels, wherever its pivot is
bool IsVisible(const RectTransform& rect);
int CountCornersVisible(const std::array<Vec3, 4>& corners);
// It reaches across the screen though none of its corners lies there.
bool AreCornersOpposing(const std::array<Vec3, 4>& corners);
} // namespace CRectTransformVisibleExtension
