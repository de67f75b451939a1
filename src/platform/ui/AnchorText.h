#pragma once
#include <string>
#include <string_view>

class RectTransform;

// Sets anchors, pivot, position and size from the short text that templates use:
//     tl 48,48 212x72    from the parent's upper left corner: 48 right and 48 down
//     b 0,0 =x168        as wide as the parent, 168 high, on its lower edge
//     b 0,0 =x=200:232   as wide as the parent, from 200 above its lower edge to 232 below its upper edge
//     = 48               fills the parent less 48 on each side
// The anchor (t b l r c, or a corner) is also the pivot. x and y lead inwards from there; at c: right and down.
bool SetAnchors(RectTransform& rect, std::string_view text, std::string* why = nullptr);
