#pragma once
#include "platform/render/figures/RecipeBook.h"

// A table row that describes an island of the chapter map: its ground, a lit door, props and the last boss. The content
// build creates a template from it.
class MapIsland : public Record {
    DESCRIBED(MapIsland)

public:
    static constexpr float floorHeight = 0.96f; // height of the recipe "Isle"

    Object* OnMake(BuildContext& context);

private:
    // authored
    std::string look;
    float turn = 0;
    std::string door = "Portal";
    PlacedThing boss;
    std::vector<PlacedThing> things;
};
