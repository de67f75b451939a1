// The game's recipes, and a cache of the models built from them.
#pragma once
#include "platform/render/figures/FigureModel.h"

struct RoomModel;
struct RoomRequest;

namespace Recipes {
std::unique_ptr<RecipeBook> Read();
const RecipeBook& Book(); // loaded at the first call from content/figures

// Equal requests share a model. Errors are logged when it is built.
std::shared_ptr<const FigureModel> Figure(const FigureRequest& request);
std::shared_ptr<const RoomModel> Room(const RoomRequest& request);

void FreeUnused(); // between two scenes: frees models that the last scenes haven't requested
} // namespace Recipes
