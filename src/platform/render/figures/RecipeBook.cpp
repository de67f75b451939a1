/*
 * Describes the fields of the recipe tables, joins several books into one and checks their content
 * during the build. The check builds the figures and rooms for real and passes on the errors that
 * the builders collect, rather than testing the data by rules of its own. It uses the joined book,
 * because a recipe may refer to entries of another one, but goes only through the entries of this
 * record.
 */
#include "platform/render/figures/RecipeBook.h"
#include "platform/content/BuildContext.h"
#include "platform/render/figures/Recipes.h"
#include "platform/render/figures/RoomModel.h"
#include "platform/text/Format.h"

DESCRIBE(RecipePart)
    FIELDS(name, on, pair, shape, outline, size, at, turn, end, cut, band, sides, line, color, use, colors)
END

DESCRIBE(FigureRecipe)
    FIELDS(base, from, without, shows, colors, scale, shadow, lift, parts, poses)
END

DESCRIBE(PlacedThing)
    FIELDS(thing, at, turn, size)
END

DESCRIBE(LookRecipe)
    FIELDS(ambient, lamp, colors, depth, holes, boards, grows, wall, front, beyond, niche, portal, low, high, instead,
           place)
END

DESCRIBE(PictureRecipe)
    FIELDS(figure, look, colors, without, pose, turn, tilt, pixels, isle, things)
END

DESCRIBE(RecipeBook, Record)
    FIELDS(colors, lights, outlines, poses, pieces, figures, looks, pictures, icons, sheets)
END

std::string_view LookRecipe::RecipeFor(std::string_view usual) const {
    // The far end has a field of its own, so `instead` is not asked for it. The result points into
    // this look or to the argument, and must not outlive either.
    if (usual == "beyond")
        return beyond;
    const std::string* other = instead.Find(usual);
    return other ? std::string_view(*other) : usual;
}

// Colliders and shadows of obstacles remain those of the usual recipe. The far end has neither.
static void CheckSize(const RecipeBook& book, const std::string& look, const std::string& usual,
                      const std::string& other, std::vector<std::string>& errors) {
    // Builds both figures in the same look and compares only width and depth; the height may
    // differ. Errors of either build end up in the same list.
    const Vec3 was = BuildFigure(book, {usual, look, {}, {}}, &errors)->mesh.bounds.Extent() * 2,
               is = BuildFigure(book, {other, look, {}, {}}, &errors)->mesh.bounds.Extent() * 2;
    const bool isFarEnd = std::ranges::any_of(
        book.looks, [&](const auto& one) { return one.value.front == usual || one.value.niche == usual; });
    // Against a width of 2, a replacement of 2.4 passes and one of 2.6 is reported.
    if (!isFarEnd && std::max(std::abs(was.x - is.x), std::abs(was.z - is.z)) > 0.5f)
        errors.push_back(
            Format("'{0}' is {1} x {2} wide, but '{3}', which it replaces, {4} x {5}; at most 0.5 may differ", other,
                   is.x, is.z, usual, was.x, was.z));
}

// Figures are checked in the colours of the first look. The others show them, too, so they need the same ones.
static std::string MissingColors(const RecipeBook& book, const LookRecipe& look) {
    std::string missing;
    // A colour counts as present if the look defines it or if the book has it among its colours or
    // lights. Needs a book with at least one look. An empty result means that nothing is missing.
    for (const auto& [name, meaning] : book.looks.EntryAt(0).value.colors)
        if (!look.colors.Has(name) && !book.colors.Has(name) && !book.lights.Has(name))
            missing += (missing.empty() ? "" : ", ") + name;
    return missing;
}

void RecipeBook::OnBuild(BuildContext& context) {
    std::unique_ptr<RecipeBook> whole = Recipes::Read();
    // Without any look the name stays empty, which the figure builder takes as no look instead of
    // an unknown one.
    const std::string look = whole->looks.IsEmpty() ? "" : whole->looks.EntryAt(0).key;
    std::vector<std::string> errors;
    // Reports what has been collected under the name of the entry, and empties the list so that
    // the next entry does not repeat it.
    auto tell = [&](const std::string& name) {
        for (const std::string& error : errors)
            context.Error(name + ": " + error, this);
        errors.clear();
    };
    for (const auto& [name, recipe] : looks)
        if (const std::string missing = MissingColors(*whole, recipe); !missing.empty())
            context.Error(name + ": without the colours " + missing, this);
    for (const auto& [name, recipe] : figures)
        if (!recipe.base) {
            BuildFigure(*whole, {name, look, {}, {}}, &errors);
            tell(name);
        }
    for (const auto& [name, recipe] : looks) {
        if (!MissingColors(*whole, recipe).empty())
            continue; // all other errors follow from it
        // Room errors and size errors of a look are collected together and reported once below.
        BuildRoom(*whole, {.look = name, .hasThings = true}, &errors);
        for (const auto& [usual, other] : recipe.instead)
            CheckSize(*whole, name, usual, other, errors);
        tell(name);
    }
}

void RecipeBook::Add(const RecipeBook& other) {
    // Generic, because the maps hold different types of values. Every map in the field list above
    // has its line here; a new one needs both, or its entries are lost when books are joined.
    auto join = [](auto& mine, const auto& theirs) {
        for (const auto& [name, value] : theirs)
            mine.Set(name, value);
    };
    join(colors, other.colors);
    join(lights, other.lights);
    join(outlines, other.outlines);
    join(poses, other.poses);
    join(pieces, other.pieces);
    join(figures, other.figures);
    join(looks, other.looks);
    join(pictures, other.pictures);
    join(icons, other.icons);
    join(sheets, other.sheets);
}
