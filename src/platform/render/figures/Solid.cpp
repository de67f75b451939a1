/*
 * Builds flat-faced solids from a horizontal loop that is repeated at several heights. MakeSolid
 * chooses the loop and the profile by the name of the shape, the helpers turn them into rings, and
 * Loft joins neighbouring rings with side faces and closes the ends with triangles from CutEars.
 * Loops must run clockwise and the rings of an open solid must go upwards, otherwise its faces
 * point inwards.
 */
#include "platform/render/figures/Solid.h"

namespace {

using Loop = std::vector<Vec2>; // x and z, clockwise from the front left

// One level of a solid. A width of 0 shrinks the loop to a point, which Loft joins with triangles
// instead of quads.
struct Ring {
    float height;
    float width, depth; // factors of the loop
};

// A regular polygon, one unit between opposite sides, with a side at the front.
Loop Polygon(int sides) {
    Loop loop;
    // The distance from the centre to a side is 0.5, so the corners lie further out: for 4 sides
    // at 0.5 / cos(45°) = 0.707.
    float radius = 0.5f / std::cos(pi / static_cast<float>(sides));
    for (int i = 0; i < sides; i++) {
        // The half step puts the first two corners symmetrically around the front: with 4 sides at
        // -45° and 45°, which gives (-0.5, 0.5) and (0.5, 0.5).
        float angle = (static_cast<float>(i) - 0.5f) * 2 * pi / static_cast<float>(sides);
        loop.push_back({std::sin(angle) * radius, std::cos(angle) * radius});
    }
    return loop;
}

// A rectangle whose corners may be cut off diagonally. The cut stays below half of the shorter
// side, so that no two points coincide: 2 by 1 with a cut of 0.6 gets 0.49.
Loop CutRectangle(float width, float depth, float cut) {
    float x = width / 2, z = depth / 2;
    cut = std::min({cut, x * 0.98f, z * 0.98f});
    if (cut <= 0)
        return {{-x, z}, {x, z}, {x, -z}, {-x, -z}};
    return {{-x + cut, z}, {x - cut, z},   {x, z - cut},   {x, -z + cut},
            {x - cut, -z}, {-x + cut, -z}, {-x, -z + cut}, {-x, z - cut}};
}

// Twice the signed area of the triangle, negative if it runs clockwise: (-1, 1), (1, 1), (1, -1)
// gives -4.
float Orientation(const Vec2& a, const Vec2& b, const Vec2& c) {
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

// Triangulates a clockwise polygon by ear clipping.
std::vector<std::array<int, 3>> CutEars(const Loop& loop) {
    // Holds the original indices of the corners that are not cut off yet. The loop needs at least
    // three, since the last triangle is read without a check.
    std::vector<int> left(loop.size());
    for (size_t i = 0; i < left.size(); i++)
        left[i] = static_cast<int>(i);
    std::vector<std::array<int, 3>> triangles;
    auto at = [&](size_t i) { return loop[static_cast<size_t>(left[i % left.size()])]; };
    while (left.size() > 3) {
        size_t ear = left.size();
        for (size_t i = 0; i < left.size() && ear == left.size(); i++) {
            Vec2 a = at(i), b = at(i + 1), c = at(i + 2);
            if (Orientation(a, b, c) >= 0)
                continue;
            bool isFree = true;
            // An ear must contain none of the other corners. A corner is outside if it lies
            // strictly beyond one edge; one that lies on the border still blocks the ear.
            for (size_t k = i + 3; k < i + left.size() && isFree; k++) {
                Vec2 p = at(k);
                isFree = Orientation(a, b, p) > 0 || Orientation(b, c, p) > 0 || Orientation(c, a, p) > 0;
            }
            if (isFree)
                ear = i;
        }
        if (ear == left.size())
            ear = 0; // the polygon intersects itself: a wrong triangle is better than none
        auto index = [&](size_t i) { return left[i % left.size()]; };
        triangles.push_back({index(ear), index(ear + 1), index(ear + 2)});
        // Removes the middle corner of the ear. The index wraps around, because an ear may begin
        // at the last corner.
        left.erase(left.begin() + static_cast<std::ptrdiff_t>((ear + 1) % left.size()));
    }
    triangles.push_back({left[0], left[1], left[2]});
    return triangles;
}

// Connects rings, from bottom to top, to a solid. A closed sequence of rings has no end faces.
Solid Loft(const Loop& loop, std::span<const Ring> rings, bool closed = false) {
    Solid solid;
    int around = static_cast<int>(loop.size()), levels = static_cast<int>(rings.size());
    for (const Ring& ring : rings)
        for (Vec2 p : loop)
            solid.points.push_back({p.x * ring.width, ring.height, p.y * ring.depth});
    // Both indices wrap around: the last side ends at the first corner, and in a closed sequence
    // the last ring meets the first.
    auto point = [&](int level, int i) { return level % levels * around + i % around; };
    auto isPoint = [&](int level) { return rings[static_cast<size_t>(level % levels)].width == 0; };

    for (int level = 0; level < (closed ? levels : levels - 1); level++)
        for (int i = 1; i <= around; i++) { // the front face last
            Solid::Face face;
            int a = point(level, i), b = point(level, i + 1), c = point(level + 1, i + 1), d = point(level + 1, i);
            if (isPoint(level))
                face.loop = {a, c, d};
            else if (isPoint(level + 1))
                face.loop = {a, b, c};
            else
                face.loop = {a, b, c, d};
            // Splits the face into a fan around its first corner: a, b, c, d becomes a, b, c and
            // a, c, d.
            for (size_t k = 2; k < face.loop.size(); k++)
                face.parts.push_back({face.loop[0], face.loop[k - 1], face.loop[k]});
            solid.faces.push_back(std::move(face));
        }
    if (closed)
        return solid;
    // One triangulation serves both ends, because the rings only scale the loop. The lower end
    // uses it in reverse order, so that it faces down.
    auto ears = CutEars(loop);
    for (int level : {0, levels - 1}) {
        if (isPoint(level))
            continue;
        Solid::Face face;
        for (int i = 0; i < around; i++)
            face.loop.push_back(point(level, level == 0 ? around - 1 - i : i));
        for (auto [a, b, c] : ears)
            face.parts.push_back(level == 0 ? std::array{point(0, c), point(0, b), point(0, a)}
                                            : std::array{point(level, a), point(level, b), point(level, c)});
        solid.faces.push_back(std::move(face));
    }
    return solid;
}

// Rings that stand on the origin, or hang down from it if the height is negative.
Solid Standing(const Loop& loop, float height, std::initializer_list<std::pair<float, float>> profile, Vec3 size) {
    std::vector<Ring> rings;
    for (auto [share, width] : profile)
        rings.push_back({height * share, size.x * width, size.z * width});
    // With a negative height the profile runs downwards, for instance 0, -2. Loft needs the lowest
    // ring first.
    if (height < 0)
        std::ranges::reverse(rings);
    return Loft(loop, rings);
}

// A column whose rounded ends reach beyond 0 and size.y. Size 1, 2, 1 with an end of 1 gives rings
// at -0.5, -0.207, 2.207 and 2.5. The end factor scales both the width and the rounding of the far
// end.
Solid Pill(const Loop& loop, const Vec3& size, float end) {
    float near = (size.x + size.z) / 4, far = near * end; // height of the rounded ends
    float sign = size.y < 0 ? -1.0f : 1.0f;
    std::vector<Ring> rings{{-near * sign, size.x * 0.414f, size.z * 0.414f},
                            {-near * 0.414f * sign, size.x, size.z},
                            {size.y + far * 0.414f * sign, size.x * end, size.z * end},
                            {size.y + far * sign, size.x * 0.414f * end, size.z * 0.414f * end}};
    // The sign has already turned the ends outwards for a hanging pill, but its rings still run
    // from top to bottom.
    if (size.y < 0)
        std::ranges::reverse(rings);
    return Loft(loop, rings);
}

// A horizontal ring around the origin.
Solid FlatRing(const Loop& loop, const Vec3& size, float band) {
    // The hole keeps a width of at least 0.01: a wide band would make it negative, and Loft would
    // take a width of 0 for a point. Size 1 with a band of 0.2 leaves a hole of 0.6.
    float top = std::abs(size.y) / 2, x = std::max(size.x - 2 * band, 0.01f), z = std::max(size.z - 2 * band, 0.01f);
    Ring rings[] = {{-top, size.x, size.z}, {top, size.x, size.z}, {top, x, z}, {-top, x, z}};
    return Loft(loop, rings, true);
}

// An upright outline in x and y, extruded by the depth.
Solid Plate(const std::vector<Vec2>& outline, const Vec3& size) {
    Loop loop = outline;
    // The sum is twice the signed area. It is positive for a counter-clockwise outline, which is
    // then reversed, so outlines may be drawn in either direction.
    float area = 0;
    for (size_t i = 0; i < loop.size(); i++) {
        const Vec2 &a = loop[i], &b = loop[(i + 1) % loop.size()];
        area += a.x * b.y - b.x * a.y;
    }
    if (area > 0)
        std::ranges::reverse(loop);
    Ring rings[] = {{-size.z / 2, size.x, size.y}, {size.z / 2, size.x, size.y}};
    Solid solid = Loft(loop, rings);
    // Loft has put the outline's y into z and the depth into y. This rotation sets the plate
    // upright; without the minus sign it would be a reflection and turn the faces inside out.
    for (Vec3& p : solid.points)
        p = {p.x, p.z, -p.y};
    return solid;
}

} // namespace

std::optional<Solid> MakeSolid(const RecipePart& part, const OrderedMap<std::string, std::vector<Vec2>>& outlines) {
    Vec3 size = part.size.value_or(Vec3{1, 1, 1});
    float end = part.end.value_or(1);
    auto sides = [&](int usual) { return Polygon(std::clamp(part.sides.value_or(usual), 3, 64)); };
    if (part.shape == "box") {
        // The loop already has its real size and is not scaled later, so the cut keeps the same
        // length in x and z.
        Loop loop = CutRectangle(size.x, size.z, part.cut.value_or(0));
        return Standing(loop, size.y, {{0, 1}, {1, end}}, {1, 1, 1});
    }
    if (part.shape == "drum")
        return Standing(sides(8), size.y, {{0, 1}, {1, end}}, size);
    // The shares run from -0.5 to 0.5, so a ball is centred on the origin, while a drum or dome
    // stands on it.
    if (part.shape == "ball")
        return Standing(sides(8), std::abs(size.y), {{-0.5f, 0.414f}, {-0.207f, 1}, {0.207f, 1}, {0.5f, 0.414f}}, size);
    if (part.shape == "dome")
        return Standing(sides(8), size.y, {{0, 1}, {0.42f, 0.94f}, {0.84f, 0.62f}, {1, 0.28f}}, size);
    if (part.shape == "pill")
        return Pill(sides(6), size, end);
    // Without a band, the ring is as wide as it is high.
    if (part.shape == "ring")
        return FlatRing(sides(12), size, part.band.value_or(std::abs(size.y)));
    if (part.shape == "plate")
        if (const auto* outline = outlines.Find(part.outline); outline && outline->size() >= 3)
            return Plate(*outline, size);
    return {};
}
