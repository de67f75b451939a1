/*
 * Prepares colours for blending that adds the source as it is and dims the target by the source's
 * alpha.
 */
#pragma once
#include "platform/render/Painter.h"

inline Color32 Premultiplied(const Color& c) { return Color{c.r * c.a, c.g * c.a, c.b * c.a, c.a}; }
// Alpha 0 makes premultiplied blending additive.
inline Color32 Additive(const Color& c, float strength = 1) {
    float share = c.a * strength;
    return Color{c.r * share, c.g * share, c.b * share, 0};
}
