#pragma once
#include "platform/ui/RectTransform.h"

// Preferred sizes of rectangles.
namespace Measure {
float Content(RectTransform& rect, Axis axis); // of its text, image or layout
float Item(RectTransform& rect, Axis axis);    // inside a layout; 0 if it stretches
bool Stretches(const RectTransform& rect, Axis axis);
} // namespace Measure
