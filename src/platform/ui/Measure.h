#pragma once
#include "platform/ui/RectTransform.h"

// How much room rectangles ask for.
namespace Measure {
float Content(RectTransform& rect, Axis axis); // its text, picture or layout
float Item(RectTransform& rect, Axis axis);    // in the layout that it stands in; 0 for what stretches
bool Stretches(const RectTransform& rect, Axis axis);
} // namespace Measure
