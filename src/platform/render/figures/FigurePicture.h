#pragma once
#include "platform/render/Texture.h"
#include "platform/render/figures/RecipeBook.h"

// A picture of a figure or thing for the interface, drawn by the battle's own shader on clear ground. Null without a
// window. The same recipe gives the same bytes as long as the same driver draws.
std::unique_ptr<Texture> DrawFigurePicture(const RecipeBook& book, const PictureRecipe& recipe);
