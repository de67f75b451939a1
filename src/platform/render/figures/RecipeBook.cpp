#include "platform/render/figures/RecipeBook.h"
#include "platform/content/BuildContext.h"
#include "platform/render/figures/Recipes.h"
#include "platform/render/figures/RoomModel.h"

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
    FIELDS(depth, holes, grows, wall, front, beyond, niche, low, high, place)
END

DESCRIBE(PictureRecipe)
    FIELDS(figure, chapter, colors, without, pose, turn, tilt, pixels, isle, things)
END

DESCRIBE(RecipeBook, Record)
    FIELDS(colors, lights, outlines, poses, pieces, figures, chapters, rooms, pictures, icons, sheets)
END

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
