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

DESCRIBE(ChapterRecipe)
    FIELDS(colors, ambient, lamp)
END

DESCRIBE(PlacedThing)
    FIELDS(thing, at, turn, size)
END

DESCRIBE(RoomRecipe)
    FIELDS(depth, holes, boards, grows, wall, front, beyond, niche, portal, low, high, instead, place)
END

DESCRIBE(PictureRecipe)
    FIELDS(figure, chapter, colors, without, pose, turn, tilt, pixels, isle, things)
END

DESCRIBE(RecipeBook, Record)
    FIELDS(colors, lights, outlines, poses, pieces, figures, chapters, rooms, pictures, icons, sheets)
END

std::string_view RoomRecipe::RecipeFor(std::string_view usual) const {
    if (usual == "beyond")
        return beyond;
    const std::string* other = instead.Find(usual);
    return other ? std::string_view(*other) : usual;
}

// Colliders and shadows of obstacles remain those of the usual recipe. The far end has neither.
static void CheckSize(const RecipeBook& book, const std::string& look, const std::string& usual,
                      const std::string& other, std::vector<std::string>& errors) {
    const Vec3 was = BuildFigure(book, {usual, look, {}, {}}, &errors)->mesh.bounds.Extent() * 2,
               is = BuildFigure(book, {other, look, {}, {}}, &errors)->mesh.bounds.Extent() * 2;
    const bool isFarEnd = std::ranges::any_of(
        book.rooms, [&](const auto& room) { return room.value.front == usual || room.value.niche == usual; });
    if (!isFarEnd && std::max(std::abs(was.x - is.x), std::abs(was.z - is.z)) > 0.5f)
        errors.push_back(Format("'{0}' is {1} x {2} wide, but '{3}', which it replaces, {4} x {5}", other, is.x, is.z,
                                usual, was.x, was.z));
}

void RecipeBook::OnBuild(BuildContext& context) {
    std::unique_ptr<RecipeBook> whole = Recipes::Read();
    const std::string chapter = whole->chapters.IsEmpty() ? "" : whole->chapters.EntryAt(0).key;
    std::vector<std::string> errors;
    auto tell = [&](const std::string& name) {
        for (const std::string& error : errors)
            context.Error(name + ": " + error, this);
        errors.clear();
    };
    for (const auto& [name, recipe] : figures)
        if (!recipe.base) {
            BuildFigure(*whole, {name, chapter, {}, {}}, &errors);
            tell(name);
        }
    for (const auto& [name, recipe] : rooms) {
        BuildRoom(*whole, {.room = name, .chapter = "", .hasThings = true}, &errors);
        for (const auto& [usual, other] : recipe.instead)
            CheckSize(*whole, name, usual, other, errors);
        tell(name);
    }
}

void RecipeBook::Add(const RecipeBook& other) {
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
    join(chapters, other.chapters);
    join(rooms, other.rooms);
    join(pictures, other.pictures);
    join(icons, other.icons);
    join(sheets, other.sheets);
}
