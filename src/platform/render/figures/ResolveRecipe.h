#pragma once
#include "platform/render/figures/RecipeBook.h"

// A figure's recipe with everything that it begins from.
FigureRecipe ResolveRecipe(const RecipeBook& book, const std::string& name, std::vector<std::string>* errors,
                           int depth = 0);

// Takes a part out, with all that hangs on it.
void RemovePart(std::vector<RecipePart>& parts, const std::string& name);
