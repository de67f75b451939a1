#pragma once
#include "platform/physics/Shape.h"
#include "platform/storage/Bytes.h"
#include <vector>

// Solids, and those who walk among them.
struct Terrain {
    std::vector<Shape> ground;    // can be walked on
    std::vector<Shape> obstacles; // cannot
    float radius, height, climb, slope;

    Bytes Pack() const;
};

// Where they can walk.
struct GroundMesh {
    std::vector<Vec3> corners;
    std::vector<int> polygons; // six corners each, -1 where one has fewer

    static GroundMesh Of(const Terrain& terrain); // empty: nowhere

    Bytes Pack() const;
    static GroundMesh Unpack(std::span<const uint8_t> packed);
};
