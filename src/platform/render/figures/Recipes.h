// The game's recipes, and what has been made from them until now.
#pragma once
#include "platform/render/figures/FigureModel.h"

struct RoomModel;
struct RoomRequest;

namespace Recipes {
std::unique_ptr<RecipeBook> Read();
const RecipeBook& Book(); // read from content/figures when first asked

// One model for equal requests. Faults are logged once.
std::shared_ptr<const FigureModel> Figure(const FigureRequest& request);
std::shared_ptr<const RoomModel> Room(const RoomRequest& request);

void FreeUnused(); // between two scenes: figures for which none of the last ones has asked
} // namespace Recipes
