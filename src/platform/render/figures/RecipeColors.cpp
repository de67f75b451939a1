/*
 * Turns a colour name into a colour. Find strips the trailing steps, lets Base resolve the rest,
 * then applies the steps one after the other. Base tries a hex value, the scopes from the
 * innermost outwards, then the book's plain and emissive colours. A name that a scope redefines
 * goes back through Find, so steps add up along the chain.
 */
#include "platform/render/figures/RecipeColors.h"
#include "platform/content/ContentReader.h"

static Color Mix(const Color& a, const Color& b, float share) {
    return {a.r + (b.r - a.r) * share, a.g + (b.g - a.g) * share, a.b + (b.b - a.b) * share, a.a};
}

// "#RRGGBB", not emissive.
static std::optional<Color> ParseHex(std::string_view text) {
    std::optional<Color> color;
    if (text.size() == 7 && text[0] == '#')
        color = ContentReader::ParseColor(text);
    if (color)
        color->a = 0;
    return color;
}

// Each + or - after a name makes the colour a step lighter or darker.
static std::string_view WithoutSteps(std::string_view name) { return name.substr(0, name.find_last_not_of("+-") + 1); }

Color RecipeColors::Find(std::string_view name, const ColorScope* scope, int depth) const {
    constexpr Color night{0x15 / 255.0f, 0x16 / 255.0f, 0x1C / 255.0f, 0},
        chalk{0xFA / 255.0f, 0xF5 / 255.0f, 0xE6 / 255.0f, 0};
    std::string_view base = WithoutSteps(name);
    Color color = Base(base, scope, depth);
    // Red 0.5 becomes 0.63 with one + and 0.33 with one -. Mix keeps the first colour's alpha, so
    // an emissive colour stays emissive.
    for (char step : name.substr(base.size()))
        color = step == '+' ? Mix(color, chalk, 0.28f)
                            : Mix({color.r * 0.72f, color.g * 0.72f, color.b * 0.72f, color.a}, night, 0.12f);
    return color;
}

Color RecipeColors::Base(std::string_view name, const ColorScope* scope, int depth) const {
    if (auto color = ParseHex(name))
        return *color;
    for (const ColorScope* now = scope; now && depth < 8; now = now->outer)
        if (const std::string* meaning = now->names->Find(name)) {
            // With "wood": "wood-" the search goes on outside this scope, or the name would lead
            // back to itself. Longer circles end at depth 8, where scopes are no longer searched.
            const bool isOuter = WithoutSteps(*meaning) == name;
            return Find(*meaning, isOuter ? now->outer : now, depth + 1);
        }
    if (const std::string* hex = book.colors.Find(name))
        return ParseHex(*hex).value_or(Color{});
    if (const std::string* hex = book.lights.Find(name)) {
        Color color = ParseHex(*hex).value_or(Color{});
        color.a = 1;
        return color;
    }
    if (errors)
        errors->push_back("unknown colour '" + std::string(name) + "'");
    return {1, 0, 1, 0};
}

Color RecipeColor(const RecipeBook& book, std::string_view name, std::string_view look) {
    const LookRecipe* recipe = book.looks.Find(look);
    ColorScope scope{recipe ? &recipe->colors : nullptr, nullptr};
    return RecipeColors(book).Find(name, recipe ? &scope : nullptr);
}
