// Builds the basic shapes of all figures. Each face is flat and has its own normal.
#pragma once
#include "platform/render/figures/RecipeBook.h"

struct Solid {
    struct Face {
        std::vector<int> loop;                 // vertices, counter-clockwise seen from outside
        std::vector<std::array<int, 3>> parts; // triangles, in the same direction
    };
    std::vector<Vec3> points;
    std::vector<Face> faces; // sides from bottom to top, then the end faces
};

// None for an unknown shape or outline.
std::optional<Solid> MakeSolid(const RecipePart& part, const OrderedMap<std::string, std::vector<Vec2>>& outlines);
