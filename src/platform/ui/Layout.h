#pragma once

class Component;
class RectTransform;

// Arranges the children of layout groups, and resizes rectangles to fit their content.
namespace Layout {
void RebuildNow(RectTransform& rect); // the sizes are correct immediately
void MarkDirty(RectTransform& rect);  // rebuilt in the frame's layout step

void ContentChanged(const Component& component); // marks the rectangle on the same object, if there is one
void Resized(RectTransform& rect);               // marks it, unless a layout has resized it
void ChildrenChanged(RectTransform& rect);       // marks it, if it has a layout group
void Step();                                     // rebuilds all marked rectangles
} // namespace Layout
