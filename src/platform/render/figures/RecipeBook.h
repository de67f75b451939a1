#pragma once
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class BuildContext;

// Colour names and their meaning: another name, optionally darker ("rust-") or lighter ("rust+"), or "#2B2F38".
using ColorNames = OrderedMap<std::string, std::string>;

// One shape, joint or marker of a figure.
struct RecipePart {
    DESCRIBED(RecipePart)
    std::string name;
    std::string on;           // parent part; empty: the figure
    std::optional<bool> pair; // added twice: as written, and mirrored in x
    std::string shape;        // box, drum, ball, dome, pill, ring, plate; empty: only a marker
    std::string outline;      // for plates
    std::optional<Vec3> size; // width, height, depth; with a negative height it hangs down from its position
    std::optional<Vec3> at, turn;
    std::optional<float> end;  // width of the far end as a factor of the near one
    std::optional<float> cut;  // size of the cut vertical edges, for boxes
    std::optional<float> band; // width of the band, for rings
    std::optional<int> sides;
    std::optional<int> line; // 0: without outline
    std::string color;       // a colour name, or several that colour the faces in turn
    std::string use;         // a group of parts to add here
    ColorNames colors;       // colour names in that group
};

// For each part the difference from `idle`, in one list: rotation, then optionally offset and scale.
using PoseParts = OrderedMap<std::string, std::vector<float>>;

struct FigureRecipe {
    DESCRIBED(FigureRecipe)
    bool base = false; // only for deriving other figures
    std::string from;
    std::vector<std::string> without;
    // If not empty, only these parts are visible: "Head", "Head/*" for everything attached to it, "-Eyes" to exclude a
    // part.
    std::vector<std::string> shows;
    ColorNames colors;
    std::optional<float> scale, shadow, lift;
    std::vector<RecipePart> parts;
    OrderedMap<std::string, PoseParts> poses;
};

struct PlacedThing {
    DESCRIBED(PlacedThing)
    std::string thing;
    Vec2 at; // x and z
    float turn = 0;
    float size = 1;
};

// What rooms look like. A chapter has several looks, one after the other.
struct LookRecipe {
    DESCRIBED(LookRecipe)
    Vec3 ambient{1, 1, 1};
    std::string lamp; // colour of its candles
    // By the names that all recipes use. "floor": slabs; "joint": gaps between them; "hole": ground where slabs are
    // missing; "tuft": what grows there; "wall" and "top": sides and upper edge of walls and stones; "outside": ground
    // around the room; "tree": what stands there.
    ColorNames colors;
    float depth = 42;
    float holes = 0.16f;             // part of the floor slabs that is missing
    bool boards = false;             // instead of stone slabs
    std::string grows = "grass";     // what fills the holes: grass, bubbles, cracks, bones, shards, drifts
    std::string wall, front, beyond; // recipes for the sides, the far end and the surroundings
    std::string niche;               // at the far end of some rooms
    std::string portal = "Portal";   // the exit; "Boss" is appended for the one behind the last boss
    std::string low, high;           // recipes of low and high obstacles
    // In a look for later rooms of a chapter: recipes that replace those of the chapter.
    OrderedMap<std::string, std::string> instead;
    std::vector<PlacedThing> place;

    // What this look shows in the position of a wall or an obstacle of the chapter.
    std::string_view RecipeFor(std::string_view usual) const;
};

// How a figure is rendered as an icon.
struct PictureRecipe {
    DESCRIBED(PictureRecipe)
    std::string figure; // empty: the recipe's own name
    std::string look = "Churchyard";
    ColorNames colors;
    std::vector<std::string> without;
    std::string pose = "idle";
    float turn = 160;
    std::optional<float> tilt;       // default: 10 for people, 26 for props
    float pixels = 0;                // per unit; 0: fits into an inventory cell
    float isle = 0;                  // size of an island below it; 0: none
    std::vector<PlacedThing> things; // props around it
};

// Recipes of all figures, props and looks. Content distributes them over several files, which `Add` merges.
class RecipeBook : public Record {
    DESCRIBED(RecipeBook)

public:
    void Add(const RecipeBook& other);
    void OnBuild(BuildContext& context); // reports recipes with errors

    ColorNames colors;
    ColorNames lights; // emissive ones
    OrderedMap<std::string, std::vector<Vec2>> outlines;
    OrderedMap<std::string, PoseParts> poses; // for figures that don't define them
    OrderedMap<std::string, std::vector<RecipePart>> pieces;
    OrderedMap<std::string, FigureRecipe> figures;
    OrderedMap<std::string, LookRecipe> looks;
    OrderedMap<std::string, PictureRecipe> pictures;
    OrderedMap<std::string, std::string> icons; // items shown by an icon instead of a rendering
    // atlases of pictures that are needed before all others are loaded
    OrderedMap<std::string, std::vector<std::string>> sheets;
};
