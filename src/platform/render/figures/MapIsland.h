#pragma once
#include "platform/render/figures/RecipeBook.h"

// A row that sets up an island of the chapter map: a floor in the chapter's mood, its door lit, its things, and its
// last boss before them. The content build makes a template of it.
class MapIsland : public Record {
    DESCRIBED(MapIsland)

public:
    static constexpr float floorHeight = 0.96f; // of the recipe "Isle"

    Object* OnMake(BuildContext& context);

private:
    // authored
    std::string chapter;
    float turn = 0;
    std::string door = "Portal";
    PlacedThing boss;
    std::vector<PlacedThing> things;
};
