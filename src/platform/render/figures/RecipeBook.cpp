#include "platform/render/figures/RecipeBook.h"

DESCRIBE(RecipePart)
    FIELDS(name, on, pair, shape, outline, size, at, turn, end, cut, band, sides, line, color, use, colors)
END

DESCRIBE(FigureRecipe)
    FIELDS(base, from, without, colors, scale, shadow, lift, parts, poses)
END

DESCRIBE(ChapterRecipe)
    FIELDS(colors, ambient, lamp)
END

DESCRIBE(PlacedThing)
    FIELDS(thing, at, turn, size)
END

DESCRIBE(RoomRecipe)
    FIELDS(depth, holes, grows, wall, front, beyond, place)
END

DESCRIBE(IsleRecipe)
    FIELDS(things, boss, turn)
END

DESCRIBE(RecipeBook)
    FIELDS(colors, lights, outlines, poses, pieces, figures, chapters, rooms, isles, icons)
END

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
    join(isles, other.isles);
    join(icons, other.icons);
}
