#pragma once
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class BuildContext;

// Names and what they mean here: another name, perhaps a step darker ("rust-") or lighter ("rust+"), or "#2B2F38".
using ColorNames = OrderedMap<std::string, std::string>;

// One volume, joint or marked place of a figure.
struct RecipePart {
    DESCRIBED(RecipePart)
    std::string name;
    std::string on;           // its parent; none: the figure itself
    std::optional<bool> pair; // made twice: as written, and mirrored in x
    std::string shape;        // box, drum, ball, dome, pill, ring, plate; none: only a place
    std::string outline;      // of a plate
    std::optional<Vec3> size; // width, height, depth; a height below zero hangs down from its place
    std::optional<Vec3> at, turn;
    std::optional<float> end;  // width of the far end in proportion to the near one
    std::optional<float> cut;  // of a box's upright edges
    std::optional<float> band; // width of a ring's band
    std::optional<int> sides;
    std::optional<int> line; // 0: no outline
    std::string color;       // one name, or several that colour the faces in turn
    std::string use;         // a group of parts hung here
    ColorNames colors;       // what colour names mean in that group
};

// What differs from `idle` for each part: a turn, then if needed a shift and a stretch, all in one list.
using PoseParts = OrderedMap<std::string, std::vector<float>>;

struct FigureRecipe {
    DESCRIBED(FigureRecipe)
    bool base = false; // only there to be copied
    std::string from;
    std::vector<std::string> without;
    // Draws these parts alone, on the joints of the whole: "Head", "Head/*" for what hangs on it, "-Eyes" to leave out.
    std::vector<std::string> shows;
    ColorNames colors;
    std::optional<float> scale, shadow, lift;
    std::vector<RecipePart> parts;
    OrderedMap<std::string, PoseParts> poses;
};

// The colours of a chapter, under the names that all its pieces use.
struct ChapterRecipe {
    DESCRIBED(ChapterRecipe)
    ColorNames colors;
    Vec3 ambient{1, 1, 1};
    std::string lamp; // the colour of its candles
};

struct PlacedThing {
    DESCRIBED(PlacedThing)
    std::string thing;
    Vec2 at; // x, z
    float turn = 0;
    float size = 1;
};

// How a room is dressed.
struct RoomRecipe {
    DESCRIBED(RoomRecipe)
    float depth = 42;
    float holes = 0.16f;             // share of missing slabs
    std::string grows = "grass";     // in them: grass, bubbles, cracks, bones, drifts
    std::string wall, front, beyond; // the pieces along the sides, at the far end, and outside
    std::string niche;               // at the far end of some rooms
    std::string low, high;           // behind what one hides
    std::vector<PlacedThing> place;
};

// How a figure or thing is shown on a screen of the interface.
struct PictureRecipe {
    DESCRIBED(PictureRecipe)
    std::string figure; // none: the one of the picture's own name
    std::string chapter = "Churchyard";
    ColorNames colors;
    std::vector<std::string> without;
    std::string pose = "idle";
    float turn = 160;
    std::optional<float> tilt;       // people 10, things 26
    float pixels = 0;                // a unit; 0: as large as a cell
    float isle = 0;                  // the size of an island under it
    std::vector<PlacedThing> things; // around it
};

// Everything that figures, things and rooms are composed from. Content spreads it over several files; `Add` joins them.
class RecipeBook : public Record {
    DESCRIBED(RecipeBook)

public:
    void Add(const RecipeBook& other);
    void OnBuild(BuildContext& context); // every recipe must be able to stand

    ColorNames colors;
    ColorNames lights; // shine by themselves
    OrderedMap<std::string, std::vector<Vec2>> outlines;
    OrderedMap<std::string, PoseParts> poses; // for figures that lack them
    OrderedMap<std::string, std::vector<RecipePart>> pieces;
    OrderedMap<std::string, FigureRecipe> figures;
    OrderedMap<std::string, ChapterRecipe> chapters;
    OrderedMap<std::string, RoomRecipe> rooms;
    OrderedMap<std::string, PictureRecipe> pictures;
    OrderedMap<std::string, std::string> icons;               // owned things that are shown by a sign
    OrderedMap<std::string, std::vector<std::string>> sheets; // pictures that are shown before all others are there
};
