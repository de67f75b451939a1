#pragma once
#include "platform/render/figures/FigureModel.h"

struct RoomRequest {
    std::string room;
    std::string chapter; // none: named like the room
    float width = 24;
    float depth = 0; // 0: as the recipe says
    uint32_t seed = 1;
    bool hasThings = false;
    bool hasWalls = true;
    std::vector<std::string> ground{}; // what lies on the slabs, in tiles of two units, the far row first
};

// A room built from its recipe. Its near end is at z 0, its middle at x 0.
struct RoomModel {
    // What lies flat, and what stands.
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
    std::vector<Footprint> footprints; // of things: their shadows
};

std::unique_ptr<RoomModel> BuildRoom(const RecipeBook& book, const RoomRequest& request,
                                     std::vector<std::string>* errors = nullptr);
