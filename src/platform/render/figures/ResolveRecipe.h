#pragma once
#include "platform/render/figures/RecipeBook.h"

// The recipe with everything that it derives from.
FigureRecipe ResolveRecipe(const RecipeBook& book, const std::string& name, std::vector<std::string>* errors,
                           int depth = 0);

// Removes a part and everything attached to it.
void RemovePart(std::vector<RecipePart>& parts, const std::string& name);
