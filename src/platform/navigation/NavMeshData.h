#pragma once
#include "platform/physics/Shape.h"
#include "platform/storage/Bytes.h"
#include <vector>

// Solids, and those who walk among them.
struct NavMeshInput {
    std::vector<Shape> ground;    // can be walked on
    std::vector<Shape> obstacles; // cannot
    float radius, height, climb, slope;

    Bytes Pack() const;
};

// Where they can walk.
struct NavMeshData {
    std::vector<Vec3> corners;
    std::vector<int> polygons; // six corners each, -1 where one has fewer

    static NavMeshData Of(const NavMeshInput& input); // empty: nowhere

    Bytes Pack() const;
    static NavMeshData Unpack(std::span<const uint8_t> packed);
};
