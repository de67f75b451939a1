#pragma once
#include "platform/render/Render.h"

// Quads of shadows and footsteps in the texture of the floor, from 0 to 1.
namespace ShadowQuads {
constexpr float corner = 0.70710677f; // distance from the centre of a quad of size 1 to its corner
constexpr float blobSize = 0.06f;     // of a human
constexpr float footstepSize = 0.012f;

// `depthScale`: width divided by depth of the room, because the texture is square.
Quad Make(Vec3 center, float size, float alpha, float depthScale, const Quat& turn = {});
} // namespace ShadowQuads
