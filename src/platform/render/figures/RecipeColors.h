#pragma once
#include "platform/render/figures/RecipeBook.h"

// Groups, figures and looks may redefine colour names. The innermost definition counts, and may use the outer one:
// `"wood": "wood-"`.
struct ColorScope {
    const ColorNames* names;
    const ColorScope* outer;
};

// Resolves the colour names of recipes. Alpha 1: emissive.
class RecipeColors {
public:
    explicit RecipeColors(const RecipeBook& book, std::vector<std::string>* errors = nullptr)
        : book(book), errors(errors) {}

    Color Find(std::string_view name, const ColorScope* scope, int depth = 0) const;

private:
    Color Base(std::string_view name, const ColorScope* scope, int depth) const;

    const RecipeBook& book;
    std::vector<std::string>* errors;
};

// Colour by its name, optionally as a look defines it.
Color RecipeColor(const RecipeBook& book, std::string_view name, std::string_view look = "");
