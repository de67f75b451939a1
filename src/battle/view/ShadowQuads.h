#pragma once
#include "platform/render/Render.h"

// What the floor is darkened with, seen from above: 0 to 1 over the room.
namespace ShadowQuads {
constexpr float corner = 0.70710677f; // of a quad of size 1, from its middle
constexpr float blobSize = 0.06f;     // of a man
constexpr float footstepSize = 0.012f;

// `depthScale`: the room's width over its depth, because the picture is square and the room is not.
Quad Make(Vec3 center, float size, float alpha, float depthScale, const Quat& turn = {});
} // namespace ShadowQuads
