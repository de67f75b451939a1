#pragma once
#include "platform/render/figures/FigureModel.h"

struct RoomRequest {
    std::string look;
    float width = 24;
    float depth = 0; // 0: from the recipe
    uint32_t seed = 1;
    bool hasThings = false;
    bool hasWalls = true;
    std::vector<std::string> ground{}; // tile rows of sand, ice and water, the farthest first; a tile is two units wide
};

// A room built from its recipe. The near end is at z = 0, the centre at x = 0.
struct RoomModel {
    // Bones of the ground: one for what stands still, the others for tips of grass, waves and bubbles.
    static constexpr size_t groundBones = 4;

    // Flat ground, and everything that stands on it.
    Mesh ground, pieces;
    float width = 24, depth = 42;
    Vec3 ambient{1, 1, 1};
    Color lamp, outside;
    std::vector<Vec3> candles;
    std::vector<std::pair<Vec2, Color>> windows;
    struct Footprint {
        Vec2 center, size;
        float turn, height;
    };
    std::vector<Footprint> footprints; // of props, for their shadows
};

std::unique_ptr<RoomModel> BuildRoom(const RecipeBook& book, const RoomRequest& request,
                                     std::vector<std::string>* errors = nullptr);
