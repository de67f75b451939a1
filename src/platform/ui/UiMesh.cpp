/*
 * Collects quads as four vertices and six indices each. The rectangle version of AddQuad turns its
 * arguments into corners and passes them to the other one, which appends them.
 */
#include "platform/ui/UiMesh.h"

void UiMesh::Clear() {
    vertices.clear();
    indices.clear();
    texture = nullptr;
    isText = false;
}

void UiMesh::Reserve(size_t quads) {
    vertices.reserve(vertices.size() + quads * 4);
    indices.reserve(indices.size() + quads * 6);
}

void UiMesh::AddQuad(const Rect& rect, const Rect& coordinates, const Color& color) {
    AddQuad({{{rect.x, rect.y, 0}, {coordinates.x, coordinates.y}, color, {}},
             {{rect.x, rect.Top(), 0}, {coordinates.x, coordinates.Top()}, color, {}},
             {{rect.Right(), rect.Top(), 0}, {coordinates.Right(), coordinates.Top()}, color, {}},
             {{rect.Right(), rect.y, 0}, {coordinates.Right(), coordinates.y}, color, {}}});
}

void UiMesh::AddQuad(const UiVertex (&corners)[4]) {
    // Indices continue from the vertices already there: the second quad starts at 4 and gets 4, 5,
    // 6 and 6, 7, 4.
    auto first = static_cast<uint32_t>(vertices.size());
    vertices.insert(vertices.end(), corners, corners + 4);
    indices.insert(indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}
