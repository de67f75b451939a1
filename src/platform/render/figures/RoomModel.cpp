/*
 * Builds the geometry of a room from a look: a ground mesh of slabs, holes and tiles, and a second
 * mesh merged from the standing pieces. BuildRoom runs a RoomModelBuilder once; floor, tiles,
 * walls and props follow in that order and add to the same model. All chance comes from one seeded
 * sequence, so an additional or missing draw changes what is laid after it.
 */
#include "platform/render/figures/RoomModel.h"
#include "platform/render/Light.h"
#include "platform/render/figures/RecipeColors.h"

namespace {

// The ground is a stack of thin layers told apart by height: surroundings at -0.3, joints at -0.1,
// holes at -0.05 (`deep`), their flat decoration at -0.025, slabs at 0, tiles at 0.01 and 0.02,
// marks at 0.03. Different layers at one height would flicker where they overlap.
constexpr float slab = 3, joint = 0.1f, bevel = 0.06f, cut = 0.2f, broken = 0.9f, deep = 0.05f;

// Gives the same sequence for the same seed on every machine. Don't draw two numbers for the arguments of one call:
// compilers evaluate them in different orders.
class SeededRandom {
public:
    explicit SeededRandom(uint32_t seed) : state(seed * 747796405u + 2891336453u) {}
    float Value() {
        state = state * 747796405u + 2891336453u;
        uint32_t word = ((state >> ((state >> 28) + 4)) ^ state) * 277803737u;
        // Takes 24 bits, as many as a float holds exactly, so the result can be 0 but not 1: the
        // largest is 16777215 / 16777216.
        return static_cast<float>((word >> 22 ^ word) & 0xFFFFFF) / 16777216.0f;
    }
    float Between(float a, float b) { return a + (b - a) * Value(); }

private:
    uint32_t state;
};

Color Scaled(const Color& c, float share) { return {c.r * share, c.g * share, c.b * share, c.a}; }

// Collects its results in `model` and `standing`, and hands the model over at the end of Build, so
// one builder makes one room. Book and request are kept by reference and must outlive it.
class RoomModelBuilder {
public:
    RoomModelBuilder(const RecipeBook& book, const RoomRequest& request, std::vector<std::string>* errors)
        : book(book), request(request), errors(errors), random(request.seed), look(request.look) {}

    std::unique_ptr<RoomModel> Build() {
        if (const LookRecipe* found = book.looks.Find(look)) {
            recipe = *found;
        } else {
            if (errors)
                errors->push_back("unknown look '" + look + "'");
            // An empty look makes ColorOf return gray, and `recipe` keeps its defaults, so a plain
            // room is still built.
            look.clear();
        }
        grow = GrowerOf(recipe.grows);
        if (!grow && errors)
            errors->push_back("holes can't be filled with '" + recipe.grows + "'");
        model->width = request.width;
        model->depth = request.depth > 0 ? request.depth : recipe.depth;
        model->ambient = recipe.ambient;
        model->lamp = look.empty() ? candleLight : RecipeColor(book, recipe.lamp);
        model->lamp.a = 1;
        model->outside = ColorOf("outside");
        LayFloor();
        LayTiles();
        // Walls draw their random numbers after the floor and the tiles, so these are the same
        // with and without walls.
        if (request.hasWalls)
            BuildWalls();
        if (request.hasThings)
            for (const PlacedThing& thing : recipe.place)
                AddPiece(thing.thing, {thing.at.x, 0, thing.at.y}, thing.turn, thing.size, true);
        std::unique_ptr<Mesh> merged(Mesh::Merge(standing));
        model->pieces.positions = std::move(merged->positions);
        model->pieces.normals = std::move(merged->normals);
        model->pieces.colors = std::move(merged->colors);
        model->pieces.outline = std::move(merged->outline);
        model->pieces.indices = std::move(merged->indices);
        model->pieces.bounds = merged->bounds;
        // Draw the topmost slabs first, so that hidden pixels are skipped.
        auto& indices = model->ground.indices;
        std::ranges::reverse(indices);
        // Reversing the list turned each triangle round as well: 0 1 2 3 4 5 became 5 4 3 2 1 0.
        // The swap gives 3 4 5 0 1 2, so later triangles come first and still face up.
        for (size_t i = 0; i < indices.size(); i += 3)
            std::swap(indices[i], indices[i + 2]);
        model->ground.ComputeBounds();
        return std::move(model);
    }

private:
    Color ColorOf(std::string_view name) const {
        return look.empty() ? Color{0.3f, 0.3f, 0.3f, 0} : RecipeColor(book, name, look);
    }

    void AddPoint(const Vec3& position, const Color& color, uint8_t bone = 0) {
        Mesh& mesh = model->ground;
        mesh.positions.push_back(position);
        mesh.normals.push_back({0, 1, 0});
        mesh.colors.push_back(color);
        mesh.weights.push_back({{bone}});
    }

    // Neighbours move differently.
    static uint8_t MovingBone(Vec2 position) {
        constexpr int moving = RoomModel::groundBones - 1;
        // Gives bones from 1 to `moving`; 0 is left to what stays in place. At (10, 4.5) the sum
        // 11.5 is cut to 11, so the bone is 1 + 11 % moving.
        return static_cast<uint8_t>(1 + std::abs(static_cast<int>(position.x * 0.7f + position.y)) % moving);
    }

    // A horizontal polygon. Its points are clockwise, seen from above.
    void AddPolygon(std::span<const Vec2> points, float height, const Color& color, uint8_t bone = 0) {
        Mesh& mesh = model->ground;
        auto first = static_cast<uint32_t>(mesh.positions.size());
        for (Vec2 p : points)
            AddPoint({p.x, height, p.y}, color, bone);
        // A fan from the first point: four points give 0 1 2 and 0 2 3. This needs a convex
        // outline; fewer than three points give no triangle.
        for (uint32_t i = 2; i < points.size(); i++)
            mesh.indices.insert(mesh.indices.end(), {first, first + i - 1, first + i});
    }

    // Eight points, clockwise from the left end of the far edge. Edges 0, 2, 4 and 6 are the far,
    // right, near and left sides, the odd ones the cut corners; the lighting in LaySlab counts on
    // this order. `by` may be at most half the shorter side.
    static std::array<Vec2, 8> Cut(const Rect& r, float by) {
        float x = r.x, y = r.y, right = r.Right(), top = r.Top();
        return {Vec2{x + by, top}, {right - by, top}, {right, top - by}, {right, y + by},
                {right - by, y},   {x + by, y},       {x, y + by},       {x, top - by}};
    }

    void LaySlab(const Rect& area) {
        Color color = Scaled(ColorOf("floor"), random.Between(0.94f, 1.07f));
        // Half a joint on either side leaves 0.1 between neighbours, where the layer below shows;
        // a whole slab is 2.9 wide.
        Rect outer{area.x + joint / 2, area.y + joint / 2, area.width - joint, area.height - joint};
        Rect inner{outer.x + bevel, outer.y + bevel, outer.width - 2 * bevel, outer.height - 2 * bevel};
        // The face is cut less than the rim, so that the bevel is about as wide at the corners
        // (0.064) as along the edges (0.06).
        auto rim = Cut(outer, cut), face = Cut(inner, cut - bevel / 2);
        AddPolygon(face, 0, color);
        for (size_t i = 0; i < 8; i++) {
            size_t next = (i + 1) % 8;
            // The far and the left edges are lit by the moon.
            float light = i == 0 || i >= 6 ? 1.26f : i == 5 || i == 1 ? 1.12f : 1.04f;
            AddPolygon(std::array{rim[i], rim[next], face[next], face[i]}, 0, Scaled(color, light));
        }
    }

    // Four boards side by side, 0.75 apart and 0.65 wide, running from the near to the far end,
    // each with a lit strip along its left edge.
    void LayBoards(const Rect& area) {
        constexpr int boards = 4;
        constexpr float wide = slab / boards, edge = 0.07f;
        for (int i = 0; i < boards; i++) {
            Color color = Scaled(ColorOf("floor"), random.Between(0.86f, 1.1f));
            float left = area.x + static_cast<float>(i) * wide + joint / 2, right = left + wide - joint,
                  near = area.y + joint / 2, far = area.Top() - joint / 2;
            AddPolygon(std::array<Vec2, 4>{Vec2{left + edge, far}, {right, far}, {right, near}, {left + edge, near}}, 0,
                       color);
            AddPolygon(std::array<Vec2, 4>{Vec2{left, far}, {left + edge, far}, {left + edge, near}, {left, near}}, 0,
                       Scaled(color, 1.26f));
        }
    }

    void LayFloor() {
        // Rounded up to whole slabs and centred: a width of 20 gives 7 slabs from -10.5 to 10.5, a
        // little beyond the room.
        int across = static_cast<int>(std::ceil(model->width / slab)),
            along = static_cast<int>(std::ceil(model->depth / slab));
        float left = -static_cast<float>(across) * slab / 2;
        AddPolygon(std::array<Vec2, 4>{Vec2{-60, model->depth + 60}, {60, model->depth + 60}, {60, -60}, {-60, -60}},
                   -0.3f, model->outside);
        Rect whole{left, 0, static_cast<float>(across) * slab, static_cast<float>(along) * slab};
        AddPolygon(
            std::array<Vec2, 4>{
                Vec2{whole.x, whole.Top()}, {whole.Right(), whole.Top()}, {whole.Right(), 0}, {whole.x, 0}},
            -0.1f, ColorOf("joint"));

        std::vector<bool> holes(static_cast<size_t>(across * along));
        // Outside the grid nothing is missing, so holes at the border keep their broken corners
        // there.
        auto isHole = [&](int x, int z) {
            return x >= 0 && z >= 0 && x < across && z < along && holes[static_cast<size_t>(z * across + x)];
        };
        for (int z = 0; z < along; z++)
            for (int x = 0; x < across; x++) {
                bool besideWall = x == 0 || x == across - 1;
                bool inMiddle = std::abs(static_cast<float>(x) - static_cast<float>(across - 1) / 2) < 2;
                // With `holes` at 0.16, a slab beside a wall is missing with a chance of 0.27, one
                // in the middle with 0.05. With 7 slabs across, the middle is 2 to 4. A hole to
                // the left or nearer, the neighbours already decided at this point, then raises
                // the chance.
                float share = recipe.holes * (besideWall ? 1.7f : inMiddle ? 0.33f : 1);
                // Missing slabs come in groups.
                if (isHole(x, z - 1) || isHole(x - 1, z))
                    share *= 1.6f;
                holes[static_cast<size_t>(z * across + x)] = random.Value() < share;
            }
        // A second pass, because LayHole also asks for the right and far neighbours, which the
        // first one hadn't decided yet.
        for (int z = 0; z < along; z++)
            for (int x = 0; x < across; x++) {
                Rect area{left + static_cast<float>(x) * slab, static_cast<float>(z) * slab, slab, slab};
                if (isHole(x, z)) {
                    LayHole(area, {isHole(x - 1, z), isHole(x, z + 1), isHole(x + 1, z), isHole(x, z - 1)});
                    continue;
                }
                // Of the stone fields, three in ten become a left and a right half, one in ten a
                // near and a far half.
                float kind = random.Value();
                if (recipe.boards) {
                    LayBoards(area);
                } else if (kind < 0.3f) {
                    LaySlab({area.x, area.y, slab / 2, slab});
                    LaySlab({area.x + slab / 2, area.y, slab / 2, slab});
                } else if (kind < 0.4f) {
                    LaySlab({area.x, area.y, slab, slab / 2});
                    LaySlab({area.x, area.y + slab / 2, slab, slab / 2});
                } else {
                    LaySlab(area);
                }
            }
    }

    // At neighbours that exist, the broken corners of the missing slab remain.
    void LayHole(const Rect& area, std::array<bool, 4> open) { // left, far, right, near
        std::vector<Vec2> outline;
        Color stone = Scaled(ColorOf("floor"), random.Between(0.94f, 1.02f));
        const Vec2 corners[] = {
            {area.x, area.Top()}, {area.Right(), area.Top()}, {area.Right(), area.y}, {area.x, area.y}};
        // Corner i lies between side i and side i + 1: the first one between left and far. If
        // either is open, the hole runs on through the corner; otherwise the outline cuts it off
        // and a stone triangle takes its place.
        for (size_t i = 0; i < 4; i++) {
            Vec2 corner = corners[i];
            if (open[i] || open[(i + 1) % 4]) {
                outline.push_back(corner);
                continue;
            }
            Vec2 toLast = Normalized(corners[(i + 3) % 4] - corner), toNext = Normalized(corners[(i + 1) % 4] - corner);
            // Between 0.72 and 1.035. It must stay below half a slab, 1.5, or the cuts of two
            // corners would cross.
            float by = broken * random.Between(0.8f, 1.15f);
            outline.push_back(corner + toLast * by);
            outline.push_back(corner + toNext * by);
            Vec2 in = (toLast + toNext) * (joint / 2);
            AddPolygon(std::array{corner + in, corner + toNext * (by - joint) + in * 0.6f,
                                  corner + toLast * (by - joint) + in * 0.6f},
                       0, stone);
        }
        // Covers the joint layer over the whole field, so holes next to each other merge without a
        // seam.
        AddPolygon(outline, -deep, ColorOf("hole"));
        if (grow)
            (this->*grow)(area);
    }

    Vec2 RandomPoint(const Rect& area, float margin) {
        // Two draws may stand together here: a braced list is evaluated from left to right, unlike
        // the arguments of a call. The margin must be below half the side.
        return {random.Between(area.x + margin, area.Right() - margin),
                random.Between(area.y + margin, area.Top() - margin)};
    }
    Color Tuft(float darkest, float lightest) { return Scaled(ColorOf("tuft"), random.Between(darkest, lightest)); }
    // The fraction is dropped: 2 to 4.5 gives 2 or 3 in 40 percent of the cases each, and 4 in 20
    // percent.
    int RandomCount(float from, float to) { return static_cast<int>(random.Between(from, to)); }

    // --- Sand, ice and water ---

    static constexpr float tile = 2, kerb = 0.32f;

    // Lines may differ in length. Whatever lies outside counts as '.', so areas at the border end
    // there and get an outer edge.
    char TileAt(int x, int line) const {
        bool isInside = line >= 0 && line < static_cast<int>(request.ground.size()) && x >= 0 &&
                        x < static_cast<int>(request.ground[static_cast<size_t>(line)].size());
        return isInside ? request.ground[static_cast<size_t>(line)][static_cast<size_t>(x)] : '.';
    }

    // One tile of a connected area. Outer corners are cut, and outer edges extended by `by`.
    void LayTile(int x, int line, float by, float height, const Color& color) {
        char kind = TileAt(x, line);
        auto goesOn = [&](int dx, int dline) { return TileAt(x + dx, line + dline) == kind; };
        bool left = goesOn(-1, 0), right = goesOn(1, 0), far = goesOn(0, -1), near = goesOn(0, 1);
        Rect area = TileArea(x, line);
        float low = area.x - (left ? 0 : by), high = area.Right() + (right ? 0 : by), bottom = area.y - (near ? 0 : by),
              top = area.Top() + (far ? 0 : by);
        // 0.6 is close to 2 minus the root of 2, the factor at which the border is as wide along a
        // cut corner as along an edge. A border of 0.2 gives a cut of 0.62, the surface above it
        // one of 0.5.
        float corner = 0.5f + by * 0.6f;
        std::vector<Vec2> outline;
        auto turn = [&](Vec2 at, bool isCorner, Vec2 before, Vec2 after) {
            if (!isCorner)
                return outline.push_back(at);
            outline.push_back(at + before * corner);
            outline.push_back(at + after * corner);
        };
        turn({low, top}, !left && !far, {0, -1}, {1, 0});
        turn({high, top}, !right && !far, {-1, 0}, {0, -1});
        turn({high, bottom}, !right && !near, {0, 1}, {-1, 0});
        turn({low, bottom}, !left && !near, {1, 0}, {0, 1});
        AddPolygon(outline, height, color);
    }

    Rect TileArea(int x, int line) const {
        return {static_cast<float>(x) * tile - model->width / 2,
                (static_cast<float>(request.ground.size()) - static_cast<float>(line) - 1.5f) * tile, tile, tile};
    }

    template <class F> void EachTile(char kind, F act) {
        for (int line = 0; line < static_cast<int>(request.ground.size()); line++)
            for (int x = 0; x < static_cast<int>(request.ground[static_cast<size_t>(line)].size()); x++)
                if (TileAt(x, line) == kind)
                    act(x, line);
    }

    void LayTiles() {
        Color sand = ColorOf("sand"), ice = ColorOf("ice"), water = ColorOf("pool"), bank = ColorOf("top");
        // For each kind the wider border goes in first and the surface above it second, so that
        // the triangles run from bottom to top, as the reversal in Build expects.
        EachTile('s', [&](int x, int line) { LayTile(x, line, 0.2f, 0.01f, Scaled(sand, 0.82f)); });
        EachTile('s', [&](int x, int line) {
            LayTile(x, line, 0, 0.02f, sand);
            LayFurrows(TileArea(x, line), sand);
        });
        EachTile('i', [&](int x, int line) { LayTile(x, line, 0.16f, 0.01f, Scaled(ice, 0.7f)); });
        EachTile('i', [&](int x, int line) {
            LayTile(x, line, 0, 0.02f, ice);
            LayGlint(TileArea(x, line), Scaled(ice, 1.2f));
        });
        EachTile('w', [&](int x, int line) { LayTile(x, line, kerb, 0.01f, bank); });
        EachTile('w', [&](int x, int line) {
            LayTile(x, line, 0, 0.02f, water);
            LayWaves(x, line, water);
        });
    }

    // Sand has long furrows.
    void LayFurrows(const Rect& area, const Color& color) {
        // Six furrows for each tile: a dark mark and a thin bright one 0.13 farther away. Shade
        // and length are drawn ahead of the call, whose arguments already draw the turn.
        for (float row : {0.33f, 1.0f, 1.67f})
            for (float half : {0.5f, 1.5f}) {
                Vec2 middle{area.x + half + random.Between(-0.1f, 0.1f), area.y + row + random.Between(-0.06f, 0.06f)};
                const Color shade = Scaled(color, random.Between(0.74f, 0.84f));
                const float length = random.Between(0.8f, 1.1f);
                AddMark(middle, 90 + random.Between(-5, 5), length, 0.16f, shade);
                AddMark(middle + Vec2{0, 0.13f}, 90 + random.Between(-5, 5), 0.7f, 0.09f, Scaled(color, 1.16f));
            }
    }

    void LayGlint(const Rect& area, const Color& color) {
        // Two independent chances leave 26 percent of the tiles without a glint (0.4 * 0.65). The
        // fixed turn of 40 keeps the reflections parallel.
        if (random.Value() < 0.6f) {
            const float length = random.Between(0.5f, 1.2f);
            AddMark(RandomPoint(area, 0.6f), 40, length, 0.13f, color);
        }
        if (random.Value() < 0.35f) {
            const float length = random.Between(0.3f, 0.6f);
            AddMark(RandomPoint(area, 0.5f), 40, length, 0.08f, color);
        }
    }

    // Water is darker below its far bank, and has short waves.
    void LayWaves(int x, int line, const Color& color) {
        Rect area = TileArea(x, line);
        // Just tiles next to the far bank get the shadow. Its slanted ends follow the corners that
        // LayTile cuts by 0.5.
        if (TileAt(x, line - 1) != 'w')
            LayFlat({area.x, area.Top() - 0.55f, tile, 0.55f}, TileAt(x - 1, line) != 'w', TileAt(x + 1, line) != 'w',
                    Scaled(color, 0.6f));
        for (int waves = RandomCount(0, 2.6f); waves > 0; waves--) {
            // Moved nearer by 0.2: the centres lie 0.3 to 1.3 into the tile, clear of the shadow
            // that starts at 1.45.
            Vec2 at = RandomPoint(area, 0.5f) - Vec2{0, 0.2f};
            const float length = random.Between(0.5f, 1.1f);
            AddStroke(at, 90 + random.Between(-8, 8), length, 0.12f, ColorOf("wave"), 0.03f, MovingBone(at));
        }
    }

    void LayFlat(const Rect& r, bool isCutLeft, bool isCutRight, const Color& color) {
        float left = isCutLeft ? 0.5f : 0, right = isCutRight ? 0.5f : 0;
        AddPolygon(
            std::array<Vec2, 4>{Vec2{r.x + left, r.Top()}, {r.Right() - right, r.Top()}, {r.Right(), r.y}, {r.x, r.y}},
            0.03f, color);
    }

    void AddMark(Vec2 center, float turn, float length, float width, const Color& color) {
        AddStroke(center, turn, length, width, color, 0.03f);
    }

    // Decorates a hole in the floor.
    using Grower = void (RoomModelBuilder::*)(const Rect&);
    static Grower GrowerOf(std::string_view kind) {
        constexpr std::pair<std::string_view, Grower> kinds[] = {
            {"grass", &RoomModelBuilder::GrowGrass},   {"bubbles", &RoomModelBuilder::GrowBubbles},
            {"cracks", &RoomModelBuilder::GrowCracks}, {"bones", &RoomModelBuilder::GrowBones},
            {"shards", &RoomModelBuilder::GrowShards}, {"drifts", &RoomModelBuilder::GrowDrifts}};
        for (auto [name, grow] : kinds)
            if (name == kind)
                return grow;
        return nullptr;
    }

    void GrowGrass(const Rect& area) {
        for (int tufts = RandomCount(2, 4.5f); tufts > 0; tufts--) {
            Vec2 root = RandomPoint(area, 0.55f);
            int blades = RandomCount(4, 8);
            for (int blade = 0; blade < blades; blade++) {
                // Counts from the middle of the tuft: 5 blades get -2 to 2, so they fan out from
                // -32 to 32 degrees, each up to 12 more or less.
                float side = static_cast<float>(blade) - static_cast<float>(blades - 1) / 2;
                const Color color = Tuft(0.9f, 1.25f);
                const float height = random.Between(0.5f, 1.15f), lean = side * 16 + random.Between(-12, 12);
                AddBlade(root + Vec2{side * 0.09f, random.Between(-0.06f, 0.06f)}, lean, height, color);
            }
        }
    }

    void GrowBubbles(const Rect& area) {
        for (int bubbles = RandomCount(3, 8); bubbles > 0; bubbles--) {
            float size = random.Between(0.16f, 0.42f);
            Vec2 at = RandomPoint(area, 0.6f);
            // Cutting 0.29 of the size makes an almost regular octagon, which passes for a circle.
            AddPolygon(Cut({at.x - size / 2, at.y - size / 2, size, size}, size * 0.29f), -deep / 2, Tuft(0.8f, 1.1f),
                       MovingBone(at));
        }
    }

    void GrowCracks(const Rect& area) {
        for (int cracks = RandomCount(4, 8); cracks > 0; cracks--) {
            const Color color = Tuft(0.8f, 1.25f);
            const float length = random.Between(0.6f, 1.5f), turn = random.Between(0, 180);
            AddStroke(RandomPoint(area, 0.7f), turn, length, 0.09f, color);
        }
    }

    void GrowBones(const Rect& area) {
        for (int bones = RandomCount(2, 5); bones > 0; bones--) {
            Vec2 at = RandomPoint(area, 0.7f);
            float turn = random.Between(0, 180), length = random.Between(0.5f, 1);
            Vec2 direction{std::sin(turn * toRadians), std::cos(turn * toRadians)};
            AddStroke(at, turn, length, 0.16f, ColorOf("tuft"));
            for (float end : {-0.5f, 0.5f}) {
                Vec2 knob = at + direction * (length * end);
                AddPolygon(Cut({knob.x - 0.1f, knob.y - 0.1f, 0.2f, 0.2f}, 0.06f), -deep / 2, ColorOf("tuft"));
            }
        }
    }

    void GrowShards(const Rect& area) {
        for (int shards = RandomCount(3, 7); shards > 0; shards--) {
            const Color color = Tuft(0.7f, 1.3f);
            const float length = random.Between(0.4f, 1.1f), turn = random.Between(0, 180);
            AddStroke(RandomPoint(area, 0.7f), turn, length, 0.26f, color);
        }
    }

    void GrowDrifts(const Rect& area) {
        for (int drifts = RandomCount(1, 3.5f); drifts > 0; drifts--) {
            const float length = random.Between(0.7f, 1.4f), turn = random.Between(-14, 14) + 90;
            AddStroke(RandomPoint(area, 0.8f), turn, length, 0.3f, ColorOf("tuft"));
        }
    }

    // An upright, leaning triangle that faces the camera.
    void AddBlade(Vec2 root, float lean, float height, const Color& color) {
        Mesh& mesh = model->ground;
        auto first = static_cast<uint32_t>(mesh.positions.size());
        float sine = std::sin(lean * toRadians), cosine = std::cos(lean * toRadians);
        // Leans back as far as it rises: with height 1 and no lean the tip is 0.5 up and 0.5
        // farther away. Just the tip gets a moving bone, so the root stays in the ground.
        Vec3 tip{root.x + sine * height, height * 0.5f * cosine, root.y + height * 0.5f * cosine};
        AddPoint({root.x - 0.045f, -deep, root.y}, color);
        AddPoint(tip, color, MovingBone(root));
        AddPoint({root.x + 0.045f, -deep, root.y}, color);
        mesh.indices.insert(mesh.indices.end(), {first, first + 1, first + 2});
    }

    // A flat stroke with pointed ends.
    void AddStroke(Vec2 center, float turn, float length, float width, const Color& color, float height = -deep / 2,
                   uint8_t bone = 0) {
        // Turn 0 points to the far end, 90 to the right. `side` is the direction turned clockwise,
        // so the points front, right, back and left are in the order that AddPolygon needs.
        Vec2 direction{std::sin(turn * toRadians), std::cos(turn * toRadians)}, side{direction.y, -direction.x};
        AddPolygon(std::array{center + direction * (length / 2), center + side * (width / 2),
                              center - direction * (length / 2), center - side * (width / 2)},
                   height, color, bone);
    }

    // Built once for each name in a room, however many copies stand there, so its errors are
    // reported once too.
    const FigureModel& Piece(const std::string& name) {
        auto known = pieces.Find(name);
        if (!known)
            known = &pieces.Add(name, BuildFigure(book, {name, look, {}, {}}, errors));
        return **known;
    }

    void AddPiece(const std::string& name, const Vec3& at, float turn, float size = 1, bool isThing = false) {
        if (name.empty())
            return;
        const FigureModel& piece = Piece(name);
        Mat4 toRoom = Mat4::Of(at, Euler(0, turn, 0), {size, size, size});
        standing.push_back({&piece.mesh, toRoom});
        if (const FigureMarker* light = piece.FindMarker("Light"))
            model->candles.push_back(toRoom.Point(light->toJoint.Point({})));
        const Bounds& bounds = piece.mesh.bounds;
        Vec3 center = toRoom.Point(bounds.Center()), extent = bounds.Extent() * (2 * size);
        // Walls leave no footprint. The centre is in room coordinates, the extent along the
        // piece's own axes, hence the turn beside it. The height counts from the floor, as `at.y`
        // is 0 in all calls.
        if (isThing)
            model->footprints.push_back({{center.x, center.z}, {extent.x, extent.z}, turn, bounds.high.y * size});
    }

    void BuildWalls() {
        constexpr float fromSide = 0.4f, fromFar = 1.1f, doorWidth = 6.2f;
        float side = model->width / 2 - fromSide, depth = model->depth;
        // Starts half a slab in, so each piece is centred on its stretch: 1.5, 4.5 and so on, 14
        // on either side at a depth of 42.
        for (float z = slab / 2; z < depth; z += slab) {
            AddPiece(recipe.wall, {-side, 0, z}, -90);
            AddPiece(recipe.wall, {side, 0, z}, 90);
        }
        for (int quarter = 1; quarter < 4; quarter++)
            for (float x : {-side, side})
                AddPiece(quarter % 2 ? "Lamp" : "Post", {x, 0, depth * static_cast<float>(quarter) / 4},
                         x < 0 ? -90 : 90);
        for (float x = -model->width / 2 + slab / 2; x < model->width / 2; x += slab)
            AddPiece(recipe.wall, {x, 0, fromSide}, 0);
        const Color glass[] = {ColorOf("glassA"), ColorOf("glassB"), ColorOf("glassC")};
        int window = 0;
        // Leaves a gap of 6.2 in the middle: the first centres are 4.6 to either side. The extra 1
        // lets the last piece reach past the side wall; at a width of 20 the centres are 4.6, 7.6
        // and 10.6.
        for (float x = doorWidth / 2 + slab / 2; x < model->width / 2 + 1; x += slab)
            for (float sign : {-1.0f, 1.0f}) {
                AddPiece(recipe.front, {x * sign, 0, depth - fromFar}, 0);
                model->windows.push_back({{x * sign, depth - fromFar - 1.6f}, glass[window++ % 3]});
            }
        for (float z = 2; z < depth + 8; z += 7)
            for (float sign : {-1.0f, 1.0f}) {
                const float size = random.Between(0.85f, 1.2f), turn = random.Between(0, 360);
                const float x = sign * (model->width / 2 + random.Between(4.5f, 8));
                AddPiece(recipe.beyond, {x, 0, z + random.Between(-2, 2)}, turn, size);
            }
    }

    const RecipeBook& book;
    const RoomRequest& request;
    std::vector<std::string>* errors;
    SeededRandom random;
    std::string look; // empty: unknown
    LookRecipe recipe;
    Grower grow = nullptr;
    // Keeps each built piece alive until Merge has read its mesh through `standing`. Those
    // pointers stay valid when the map grows, since it holds shared pointers rather than the
    // models.
    OrderedMap<std::string, std::shared_ptr<FigureModel>> pieces;
    std::vector<MeshPiece> standing;
    std::unique_ptr<RoomModel> model = std::make_unique<RoomModel>();
};

} // namespace

std::unique_ptr<RoomModel> BuildRoom(const RecipeBook& book, const RoomRequest& request,
                                     std::vector<std::string>* errors) {
    return RoomModelBuilder(book, request, errors).Build();
}
