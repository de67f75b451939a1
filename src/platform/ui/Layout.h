#pragma once

class Component;
class RectTransform;

// Rectangles that arrange what hangs below them, or fit their own size to it.
namespace Layout {
void RebuildNow(RectTransform& rect); // true sizes inside the call
void MarkDirty(RectTransform& rect);  // left to the frame's layout step

void ContentChanged(const Component& component); // of the rectangle on the same object, if there is one
void Resized(RectTransform& rect);               // the same, unless a layout itself has done it
void ChildrenChanged(RectTransform& rect);       // the same, if it arranges them
void Step();                                     // everything marked
} // namespace Layout
