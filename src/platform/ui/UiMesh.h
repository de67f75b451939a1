#pragma once
#include "platform/maths/Maths.h"
#include <vector>

class Texture;

struct UiVertex {
    Vec3 position;    // relative to the element's pivot
    Vec2 coordinates; // in the texture, 0..1
    Color color;
    Vec2 second; // second texture coordinates, for some materials
};

// Geometry of one interface element. Corners of a quad: lower left, upper left, upper right, lower right.
struct UiMesh {
    std::vector<UiVertex> vertices;
    std::vector<uint32_t> indices;
    Texture* texture = nullptr; // null: plain colour
    bool isText = false;        // positioned at whole pixels

    void Clear();
    void Reserve(size_t quads); // allocates memory once for all of them
    void AddQuad(const Rect& rect, const Rect& coordinates, const Color& color);
    void AddQuad(const UiVertex (&corners)[4]);
};
