/*
 * Builds a mesh of two quads from the sprite's part of the texture when the object is created.
 * SetSign has to come before that, as the mesh isn't rebuilt later.
 */
#include "platform/render/SignRenderer.h"
#include "platform/render/Sprite.h"

DESCRIBE(SignRenderer, MeshRenderer)
    FIELDS(sign, size, thickness)
END

void SignRenderer::SetSign(Sprite* newSign) { sign = newSign; }

void SignRenderer::OnCreate() {
    if (!sign || !sign->GetTexture() || !GetMaterial())
        return;
    const Rect part = sign->Coordinates();
    faces = std::make_unique<Mesh>();
    const float reach = size / 2, out = thickness / 2;
    // Changing the sign of x together with z turns the second quad half around the upright axis,
    // which also keeps its winding facing outwards.
    for (float side : {-1.0f, 1.0f}) { // not mirrored at the back
        const auto first = static_cast<uint32_t>(faces->positions.size());
        const float x = side * reach, z = side * out;
        for (const Vec3& corner : {Vec3{x, -reach, z}, {x, reach, z}, {-x, reach, z}, {-x, -reach, z}})
            faces->positions.push_back(corner);
        for (const Vec2& coordinates :
             {Vec2{part.x, part.y}, {part.x, part.Top()}, {part.Right(), part.Top()}, {part.Right(), part.y}})
            faces->coordinates[0].push_back(coordinates);
        // The second quad starts at vertex 4 and uses 4, 5, 6 and 4, 6, 7.
        for (uint32_t corner : {0, 1, 2, 0, 2, 3})
            faces->indices.push_back(first + corner);
    }
    faces->ComputeBounds();
    SetMesh(faces.get());
    OwnMaterial()->SetTexture(sign->GetTexture());
}
