/*
 * Flattens a chain of derived figures into one recipe. ResolveRecipe goes up to the root first,
 * then lays each derived recipe over the result on the way back, so the most derived one has the
 * last word. In each step parts are removed before others are changed or added.
 */
#include "platform/render/figures/ResolveRecipe.h"

// Overwrites the fields that the change sets.
static void Change(RecipePart& part, const RecipePart& change) {
    auto take = [](auto& mine, const auto& theirs, bool said) {
        if (said)
            mine = theirs;
    };
    take(part.on, change.on, !change.on.empty());
    take(part.pair, change.pair, change.pair.has_value());
    take(part.shape, change.shape, !change.shape.empty());
    take(part.outline, change.outline, !change.outline.empty());
    take(part.size, change.size, change.size.has_value());
    take(part.at, change.at, change.at.has_value());
    take(part.turn, change.turn, change.turn.has_value());
    take(part.end, change.end, change.end.has_value());
    take(part.cut, change.cut, change.cut.has_value());
    take(part.band, change.band, change.band.has_value());
    take(part.sides, change.sides, change.sides.has_value());
    take(part.line, change.line, change.line.has_value());
    take(part.color, change.color, !change.color.empty());
    take(part.use, change.use, !change.use.empty());
    // Replaces the part's whole list; names that the change leaves out are gone.
    take(part.colors, change.colors, !change.colors.IsEmpty());
}

// A part may be attached to one side of a pair, or to both.
static bool HangsOn(const std::string& on, const std::string& name) {
    // For "Arm" this accepts "Arm", "ArmR" and "ArmL", but not "Armour".
    return !name.empty() && (on == name || (on.size() == name.size() + 1 && on.starts_with(name) &&
                                            (on.back() == 'R' || on.back() == 'L')));
}

void RemovePart(std::vector<RecipePart>& parts, const std::string& name) {
    // Names still to be removed. A name is added when its part leaves the list, so whole branches
    // go, and the loop ends even if parts hang on each other in a circle.
    std::vector<std::string> gone{name};
    while (!gone.empty()) {
        std::string next = gone.back();
        gone.pop_back();
        std::erase_if(parts, [&](const RecipePart& part) {
            bool leaves = part.name == next || HangsOn(part.on, next);
            if (leaves && part.name != next && !part.name.empty())
                gone.push_back(part.name);
            return leaves;
        });
    }
}

FigureRecipe ResolveRecipe(const RecipeBook& book, const std::string& name, std::vector<std::string>* errors,
                           int depth) {
    const FigureRecipe* recipe = book.figures.Find(name);
    // The depth also ends circles of `from`, which are reported as an unknown figure.
    if (!recipe || depth > 16) {
        if (errors)
            errors->push_back("unknown figure '" + name + "'");
        return {};
    }
    if (recipe->from.empty())
        return *recipe;
    FigureRecipe whole = ResolveRecipe(book, recipe->from, errors, depth + 1);
    // Not inherited: a figure derived from a base is a base itself only if it says so.
    whole.base = recipe->base;
    for (const std::string& left : recipe->without)
        RemovePart(whole.parts, left);
    for (const auto& [color, meaning] : recipe->colors)
        whole.colors.Set(color, meaning);
    for (auto field : {&FigureRecipe::scale, &FigureRecipe::shadow, &FigureRecipe::lift})
        if (recipe->*field)
            whole.*field = recipe->*field;
    if (!recipe->shows.empty())
        whole.shows = recipe->shows;
    for (const RecipePart& part : recipe->parts) {
        // Unnamed parts are appended, as nothing identifies the one to change. A name that is also
        // in `without` is added afresh, since the old part is already gone.
        auto known = std::ranges::find_if(
            whole.parts, [&](const RecipePart& p) { return !part.name.empty() && p.name == part.name; });
        if (known != whole.parts.end())
            Change(*known, part);
        else
            whole.parts.push_back(part);
    }
    for (const auto& [pose, parts] : recipe->poses)
        whole.poses.Set(pose, parts);
    return whole;
}
