// The game's recipes, and what has been made from them until now.
#pragma once
#include "platform/render/figures/FigureModel.h"

struct RoomModel;
struct RoomOrder;

namespace Recipes {
std::unique_ptr<RecipeBook> Read();
const RecipeBook& Book(); // read from content/figures when first asked

// One model for equal orders. Faults are logged once.
std::shared_ptr<const FigureModel> Figure(const FigureOrder& order);
std::shared_ptr<const RoomModel> Room(const RoomOrder& order);

void FreeUnused(); // between two scenes: figures for which none of the last ones has asked
} // namespace Recipes
