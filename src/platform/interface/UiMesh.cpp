/*
 * Collects the vertices and triangle indices of a mesh, four corners and six indices for each
 * quad.
 */
#include "platform/interface/UiMesh.h"

void UiMesh::Clear() {
    vertices.clear();
    indices.clear();
    texture = nullptr;
    isLettering = false;
}

// The corners run lower left, upper left, upper right, lower right.
void UiMesh::AddQuad(const Rect& place, const Rect& coordinates, const Color& color) {
    AddQuad({{{place.x, place.y, 0}, {coordinates.x, coordinates.y}, color, {}},
             {{place.x, place.Top(), 0}, {coordinates.x, coordinates.Top()}, color, {}},
             {{place.Right(), place.Top(), 0}, {coordinates.Right(), coordinates.Top()}, color, {}},
             {{place.Right(), place.y, 0}, {coordinates.Right(), coordinates.y}, color, {}}});
}

void UiMesh::AddQuad(const UiVertex (&corners)[4]) {
    // Indices count from the vertices already there: after one quad, the next gets 4, 5, 6, 6, 7,
    // 4.
    auto first = static_cast<uint32_t>(vertices.size());
    vertices.insert(vertices.end(), corners, corners + 4);
    for (uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u})
        indices.push_back(first + corner);
}
