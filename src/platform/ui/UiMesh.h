#pragma once
#include "platform/maths/Maths.h"
#include <vector>

class Texture;

struct UiVertex {
    Vec3 position;    // from the element's pivot
    Vec2 coordinates; // 0..1 over the texture
    Color color;
    Vec2 second; // for materials that read a second set of coordinates
};

// The geometry of one interface element. Quads list lower left, upper left, upper right, lower right.
struct UiMesh {
    std::vector<UiVertex> vertices;
    std::vector<uint32_t> indices;
    Texture* texture = nullptr; // none: plain colour
    bool isText = false;        // made for whole pixels: moved to the nearest one

    void Clear();
    void Reserve(size_t quads); // asks for their memory once, not again and again as it grows
    void AddQuad(const Rect& rect, const Rect& coordinates, const Color& color);
    void AddQuad(const UiVertex (&corners)[4]);
};
