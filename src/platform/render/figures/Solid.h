// The few volumes that everything in the battle is cut from. Each face is flat and has its own normal.
#pragma once
#include "platform/render/figures/RecipeBook.h"

struct Solid {
    struct Face {
        std::vector<int> loop;                 // points, so that the cross product of two edges looks outwards
        std::vector<std::array<int, 3>> parts; // its triangles, in the same order
    };
    std::vector<Vec3> points;
    std::vector<Face> faces; // from below round and up, the ends last
};

// None for an unknown shape, or a plate without a known outline.
std::optional<Solid> MakeSolid(const RecipePart& part, const OrderedMap<std::string, std::vector<Vec2>>& outlines);
