#pragma once
#include "platform/render/figures/RecipeBook.h"

// Colour names may have other meanings in a group, in a figure and in a chapter; the innermost counts.
struct ColorScope {
    const ColorNames* names;
    const ColorScope* outer;
};

// What the colour names of recipes mean. Alpha 1 says that a colour shines by itself.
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

// A colour by its name, in a chapter or none.
Color RecipeColor(const RecipeBook& book, std::string_view name, std::string_view chapter = "");
