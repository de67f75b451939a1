#pragma once
#include "platform/physics/Shape.h"
#include "platform/storage/Bytes.h"
#include <vector>

// The colliders of a room, and the size of its agents.
struct NavMeshInput {
    std::vector<Shape> ground;    // walkable
    std::vector<Shape> obstacles; // blocking
    float radius, height, climb, slope;

    Bytes Pack() const;
};

// The walkable area as polygons.
struct NavMeshData {
    std::vector<Vec3> corners;
    std::vector<int> polygons; // six corner indices each, padded with -1

    static NavMeshData Of(const NavMeshInput& input); // empty if there is none

    Bytes Pack() const;
    static NavMeshData Unpack(std::span<const uint8_t> packed);
};
