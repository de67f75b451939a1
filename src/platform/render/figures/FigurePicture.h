#pragma once
#include "platform/render/Texture.h"
#include "platform/render/figures/RecipeBook.h"

// Renders the icon of a figure, with the battle's shader on a transparent background. Null without a window. The result
// is reproducible with the same graphics driver.
std::unique_ptr<Texture> DrawFigurePicture(const RecipeBook& book, const PictureRecipe& recipe);
