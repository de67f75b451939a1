/*
 * Draws interface ornaments from code, as polygons and as light computed per pixel.
 * Ornaments::Draw looks a name up in the table of fixed ornaments, then tries the wheel prefixes
 * with a number of fields, and calls the function it finds. Polygons go through Fill, which finds
 * the covered samples with Crossings and passes their share to Bitmap::BlendPixel. Later layers
 * cover earlier ones, so the order of the calls matters. Heights grow upwards, as in Bitmap.
 */
#include "platform/ui/drawing/Ornaments.h"
#include <functional>

namespace {
// Where a horizontal line crosses the outline, from left to right. Every second section lies inside.
std::vector<float> Crossings(std::span<const Vec2> corners, float height) {
    std::vector<float> crossings;
    for (size_t i = 0, j = corners.size() - 1; i < corners.size(); j = i++) {
        Vec2 a = corners[i], b = corners[j];
        // A corner exactly at this height belongs to one side, so the number of crossings stays
        // even. Horizontal edges don't pass, which also avoids a division by zero. In the outline
        // of Flag, height 14 gives 0 and 56.
        if ((a.y > height) != (b.y > height))
            crossings.push_back((b.x - a.x) * (height - a.y) / (b.y - a.y) + a.x);
    }
    std::ranges::sort(crossings);
    return crossings;
}

void Fill(Bitmap& bitmap, std::span<const Vec2> corners, const Color& color) {
    constexpr int samples = 4; // per pixel, along each axis
    std::vector<int> hits(static_cast<size_t>(bitmap.width));
    for (int y = 0; y < bitmap.height; y++) {
        std::ranges::fill(hits, 0);
        for (int row = 0; row < samples; row++) {
            std::vector<float> crossings =
                Crossings(corners, static_cast<float>(y) + (static_cast<float>(row) + 0.5f) / samples);
            // Crossings come in pairs, entry and exit. Samples lie at (x + 0.5) / 4, so an entry
            // at 1.3 gives ceil(5.2 - 0.5) = 5, whose centre 1.375 is the first one inside; it
            // counts for pixel 1.
            for (size_t i = 0; i < crossings.size(); i += 2)
                for (int x = std::max(0, static_cast<int>(std::ceil(crossings[i] * samples - 0.5f)));
                     x < bitmap.width * samples && (static_cast<float>(x) + 0.5f) / samples < crossings[i + 1]; x++)
                    hits[static_cast<size_t>(x / samples)]++;
        }
        for (int x = 0; x < bitmap.width; x++)
            if (int count = hits[static_cast<size_t>(x)])
                bitmap.BlendPixel(x, y, color, static_cast<float>(count) / (samples * samples));
    }
}

// Angles start at the top and run clockwise, because x takes the sine: 90 degrees lies to the
// right.
Vec2 PointOnCircle(Vec2 center, float radius, float degrees) {
    return center + Vec2{std::sin(degrees * toRadians), std::cos(degrees * toRadians)} * radius;
}

std::vector<Vec2> Octagon(Vec2 center, float radius) { // flat at the top
    std::vector<Vec2> corners;
    // The radius reaches to the flat sides, so the corners lie farther out: a radius of 20 puts
    // them at 21.6. Starting at 22.5 degrees puts a side at the top.
    for (int i = 0; i < 8; i++)
        corners.push_back(
            PointOnCircle(center, radius / std::cos(22.5f * toRadians), 22.5f + 45 * static_cast<float>(i)));
    return corners;
}

// A ribbon with a notched end, 56 high.
Bitmap Flag(std::string_view color) {
    Bitmap bitmap(64, 56);
    const Vec2 outside[] = {{0, 0}, {64, 0}, {48, 28}, {64, 56}, {0, 56}};
    const Vec2 face[] = {{4, 4}, {57, 4}, {43.4f, 28}, {57, 52}, {4, 52}};
    Fill(bitmap, outside, NamedColor("night"));
    Fill(bitmap, face, NamedColor(color));
    // Keeps the notch unstretched: the right part starts at 64 - 28 = 36, left of the notch's
    // innermost points at 43.4 and 48. Of the height, the two middle rows stretch.
    bitmap.border = {8, 27, 28, 27};
    return bitmap;
}

// Placed below a bubble, where it covers the bubble's rim.
Bitmap Arrow() {
    Bitmap bitmap(52, 34);
    const Vec2 outside[] = {{0, 28}, {26, 0}, {52, 28}};
    const Vec2 face[] = {{6, 34}, {8.6f, 28}, {26, 8.8f}, {43.4f, 28}, {46, 34}};
    Fill(bitmap, outside, NamedColor("iron"));
    Fill(bitmap, face, NamedColor("chalk"));
    return bitmap;
}

// White, brightest in the centre.
Bitmap RadialLight(int side, const std::function<float(float distance, float degrees)>& light) {
    Bitmap bitmap(side, side);
    float half = static_cast<float>(side) / 2;
    for (int y = 0; y < side; y++)
        for (int x = 0; x < side; x++) {
            // The distance handed to the light functions is 1 at the middle of a side and about
            // 1.41 in the corners, so they have to clamp it.
            Vec2 from{static_cast<float>(x) + 0.5f - half, static_cast<float>(y) + 0.5f - half};
            // Adding 180 keeps the angle from being negative, since fmod in Ray would keep the
            // sign.
            float degrees = std::atan2(from.x, from.y) * toDegrees + 180;
            bitmap.BlendPixel(x, y, Color::white, light(Length(from) / half, degrees));
        }
    return bitmap;
}
float Ray(float distance, float degrees) {
    // A ray reaches 5.6 degrees to either side of its middle. The 256 below is half the side of
    // 512 used in the table and turns the angle into pixels: halfway out, a ray's middle is about
    // 12.5 pixels from its edge.
    float fromMiddle = std::abs(std::fmod(degrees, 22.5f) - 11.25f); // of the nearest of the 16 rays
    // distance from the ray's edge, in pixels
    float soft = (5.6f - fromMiddle) * toRadians * std::max(distance, 0.01f) * 256;
    // Softens the ray's edge over one pixel, fades it towards the rim, and fades it in over the
    // first eighth, where the rays would run together.
    return Clamp01(soft + 0.5f) * Clamp01(1 - distance) * Clamp01(distance * 8);
}
float Light(float distance, float) {
    float light = Clamp01(1 - distance);
    return light * light * (3 - 2 * light);
}

// White light that rises from a narrow gap, widens and fades.
Bitmap Cone() {
    Bitmap bitmap(256, 256);
    for (int y = 0; y < bitmap.height; y++)
        for (int x = 0; x < bitmap.width; x++) {
            const float height = (static_cast<float>(y) + 0.5f) / 256;
            const float half = 30 + 96 * height, beside = std::abs(static_cast<float>(x) + 0.5f - 128);
            // Combines a side edge 6 pixels soft, a fade towards the top and a quick rise over the
            // lowest twentieth, about 13 rows.
            bitmap.BlendPixel(x, y, Color::white, Clamp01((half - beside) / 6) * (1 - height) * Clamp01(height * 20));
        }
    return bitmap;
}

// A rose window of eight panes. While waiting, only three of them are lit.
Bitmap RosePanes(bool waits) {
    constexpr const char* colors[] = {"#4C9DC4", "#EBA53A", "#C8402C", "#EBA53A"};
    Bitmap bitmap(240, 240);
    Vec2 center{120, 120};
    for (int i = 0; i < 8; i++) {
        float degrees = 45 * static_cast<float>(i);
        // Panes run clockwise from the top, so 2 to 4 are the right, lower right and bottom ones.
        bool shines = !waits || (i >= 2 && i <= 4);
        // A pane has six corners: narrow at the inner end, with shoulders at 0.84 of the outer
        // radius and a blunt tip. With wide = 18, neighbours 45 degrees apart keep 9 degrees
        // between their shoulders.
        auto pane = [&](float inner, float outer, float wide) {
            const Vec2 corners[] = {PointOnCircle(center, inner, degrees - 14),
                                    PointOnCircle(center, outer * 0.84f, degrees - wide),
                                    PointOnCircle(center, outer, degrees - wide * 0.45f),
                                    PointOnCircle(center, outer, degrees + wide * 0.45f),
                                    PointOnCircle(center, outer * 0.84f, degrees + wide),
                                    PointOnCircle(center, inner, degrees + 14)};
            return std::vector<Vec2>(std::begin(corners), std::end(corners));
        };
        Fill(bitmap, pane(28, 98, 18), NamedColor(shines ? colors[i % 4] : "#3A3D46"));
        if (shines)
            Fill(bitmap, pane(46, 86, 11), {1, 1, 1, 0.34f});
    }
    Fill(bitmap, Octagon(center, 24), NamedColor("night"));
    Fill(bitmap, Octagon(center, 20), NamedColor("flame"));
    return bitmap;
}
Bitmap RoseFrame() {
    Bitmap bitmap(240, 240);
    Vec2 center{120, 120};
    // From outside in, this leaves a dark rim of 6, a bright one of 8 and a dark area of 106,
    // which has room for the panes of RosePanes, as they reach to 98.
    Fill(bitmap, Octagon(center, 120), NamedColor("night"));
    Fill(bitmap, Octagon(center, 114), NamedColor("candle"));
    Fill(bitmap, Octagon(center, 106), NamedColor("night"));
    return bitmap;
}

std::vector<Vec2> NicheOutline(float inset) {
    // An inset moves the sides inwards and lowers the top, while the heights 430 and 545 stay. The
    // tip drops by 1.3 times as much: an inset of 6 moves it from 700 to 692.2.
    const float low = inset, left = inset, right = 560 - inset;
    return {{left, low},
            {left, 430},
            {left + 28, 545},
            {left + 120, 632 - inset},
            {280, 700 - inset * 1.3f},
            {right - 120, 632 - inset},
            {right - 28, 545},
            {right, 430},
            {right, low}};
}

// A pointed church window, lit from below.
Bitmap Niche() {
    Bitmap bitmap(560, 700);
    Fill(bitmap, NicheOutline(0), NamedColor("candle"));
    Fill(bitmap, NicheOutline(6), {0.115f, 0.165f, 0.22f, 1});
    Color flame = NamedColor("flame");
    for (int y = 0; y < bitmap.height; y++) {
        // The outermost crossings limit the light to the glass, so the rim keeps its colour. Rows
        // above or below the glass have none.
        const std::vector<float> glass = Crossings(NicheOutline(6), static_cast<float>(y) + 0.5f);
        for (int x = 0; x < bitmap.width; x++) {
            Vec2 point{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
            // An ellipse of light around (280, 120): 1 at its centre, 0 from 290 sideways or 330
            // upwards.
            float light = Clamp01(1 - Length((point - Vec2{280, 120}) * Vec2{1 / 290.0f, 1 / 330.0f}));
            if (light > 0 && !glass.empty() && point.x >= glass.front() && point.x < glass.back())
                bitmap.BlendPixel(x, y, flame, light * light * 0.55f);
        }
    }
    return bitmap;
}

// The same shape in white, for tinting.
Bitmap WhiteNiche() {
    Bitmap bitmap(560, 700);
    Fill(bitmap, NicheOutline(0), NamedColor("white"));
    return bitmap;
}

// One shot in the display of a small magazine, 10 wide and 20 high.
Bitmap Shell(std::span<const Vec2> outline, std::string_view body) {
    Bitmap bitmap(10, 20);
    Fill(bitmap, outline, NamedColor("night"));
    std::vector<Vec2> inner;
    // Shrinks towards the centre with a factor per axis, so the rim is equally wide on the long
    // and the short sides: corner (0, 0) moves to (1.4, 1.4).
    for (Vec2 corner : outline)
        inner.push_back(Vec2{5, 10} + (corner - Vec2{5, 10}) * Vec2{0.72f, 0.86f});
    Fill(bitmap, inner, NamedColor(body));
    return bitmap;
}
// For large magazines: without gaps, so that neighbours form one line.
Bitmap Bullet(std::string_view body) {
    // The inner part starts at the left edge but ends at 9.2, so a dark line of 0.8 separates
    // neighbours.
    constexpr Vec2 rim[] = {{0, 3}, {0, 17}, {10, 17}, {10, 3}}, inner[] = {{0, 6}, {0, 14}, {9.2f, 14}, {9.2f, 6}};
    Bitmap bitmap(10, 20);
    Fill(bitmap, rim, NamedColor("night"));
    Fill(bitmap, inner, NamedColor(body));
    return bitmap;
}
constexpr Vec2 rocket[] = {{0, 0}, {2, 6}, {0.5f, 12}, {5, 20}, {9.5f, 12}, {8, 6}, {10, 0}};
constexpr Vec2 electro[] = {{0, 4}, {0, 16}, {3, 20}, {7, 20}, {10, 16}, {10, 4}, {7, 0}, {3, 0}};

// The shaft stretches; the tip is at the bottom.
Bitmap GateBar() {
    Bitmap bitmap(40, 120);
    const Vec2 outside[] = {{10, 120}, {10, 64}, {2, 50}, {20, 0}, {38, 50}, {30, 64}, {30, 120}};
    const Vec2 face[] = {{14, 120}, {14, 63}, {7, 50}, {20, 13}, {33, 50}, {26, 63}, {26, 120}};
    const Vec2 light[] = {{14, 120}, {14, 63}, {7, 50}, {20, 13}, {20, 120}};
    Fill(bitmap, outside, NamedColor("night"));
    Fill(bitmap, face, NamedColor("iron"));
    Fill(bitmap, light, NamedColor("stone"));
    // The lower 80 rows hold the tip and its shoulders, which end at 64; the rows from 80 to 116
    // stretch.
    bitmap.border = {0, 80, 0, 4};
    return bitmap;
}

// White, fades out downwards.
Bitmap Shade() {
    constexpr int length = 64; // if longer, neighbours in the atlas darken its mipmaps, which small windows use
    Bitmap bitmap(4, length);
    for (int y = 0; y < bitmap.height; y++)
        for (int x = 0; x < bitmap.width; x++) {
            float height = (static_cast<float>(y) + 0.5f) / length;
            bitmap.BlendPixel(x, y, Color::white, height * height * (3 - 2 * height));
        }
    return bitmap;
}

// White, points down.
Bitmap Pointer() {
    Bitmap bitmap(44, 28);
    const Vec2 face[] = {{0, 28}, {22, 0}, {44, 28}};
    Fill(bitmap, face, Color::white);
    return bitmap;
}

// Placed at the upper edge of the wheel.
Bitmap WheelPointer() {
    Bitmap bitmap(88, 112);
    const Vec2 outside[] = {{0, 112}, {0, 48}, {44, 0}, {88, 48}, {88, 112}};
    const Vec2 face[] = {{6, 106}, {6, 51}, {44, 9}, {82, 51}, {82, 106}};
    const Vec2 light[] = {{6, 106}, {6, 98}, {82, 98}, {82, 106}};
    Fill(bitmap, outside, NamedColor("night"));
    Fill(bitmap, face, NamedColor("blood-light"));
    Fill(bitmap, light, {1, 1, 1, 0.3f});
    return bitmap;
}

// --- Wheel of fortune -----------------------------------------------------------------------------------------------

constexpr int wheelSize = 952;
constexpr float wheelInside = 396; // from the centre to a flat side of the inner area
// Largest first, since each ring paints over the inside of the one before. The difference stays
// visible: 456 to 448 leaves a dark rim of 8, 448 to 432 a candle ring of 16.
struct {
    float reach;
    const char* color;
} constexpr wheelRings[] = {{456, "night"}, {448, "candle"}, {432, "night"}, {427, "iron"}, {wheelInside + 4, "night"}};

// Outline with two sides per field, one of them flat at the top.
std::vector<Vec2> WheelOutline(int fields, Vec2 center, float reach) {
    // Six fields make 12 sides and a half of 15: the corners lie at 15, 45, 75 degrees and so on,
    // and the side from 345 to 15 is flat at the top. Reach is the distance to the sides, not to
    // the corners.
    float half = 90 / static_cast<float>(fields); // angle of half a side, in degrees
    std::vector<Vec2> corners;
    for (int i = 0; i < fields * 2; i++)
        corners.push_back(
            PointOnCircle(center, reach / std::cos(half * toRadians), half * (1 + 2 * static_cast<float>(i))));
    return corners;
}

Bitmap Wheel(int fields) {
    Bitmap bitmap(wheelSize, wheelSize);
    constexpr float half = wheelSize / 2.0f;
    Vec2 center{half, half};
    for (const auto& ring : wheelRings)
        Fill(bitmap, WheelOutline(fields, center, ring.reach), NamedColor(ring.color));
    Fill(bitmap, WheelOutline(fields, center, wheelInside), NamedColor("paper"));
    return bitmap;
}

// One field in white: from the centre at the bottom to the outer sides, with a narrow gap to its neighbours.
Bitmap WheelField(int fields) {
    constexpr float gap = 2;
    float wide = 180 / static_cast<float>(fields); // half the angle of the field, in degrees
    float reach = wheelInside, side = std::sin(wide * toRadians) * reach;
    Bitmap bitmap(static_cast<int>(std::ceil(side)) * 2, static_cast<int>(std::ceil(reach)));
    float middle = static_cast<float>(bitmap.width) / 2;
    // The outer edge is one full side at the top and half a side to its left and right, because
    // the wheel has two sides per field.
    float corner = std::tan(wide / 2 * toRadians) * reach, cosine = std::cos(wide * toRadians);
    // Raising the tip by gap / sin keeps the slanted edges there 2 pixels away from the border to
    // the neighbour: with six fields, the tip lies at 4.
    const Vec2 face[] = {{middle, gap / std::sin(wide * toRadians)},
                         {middle - side + gap, cosine * reach},
                         {middle - corner, reach},
                         {middle + corner, reach},
                         {middle + side - gap, cosine * reach}};
    Fill(bitmap, face, Color::white);
    return bitmap;
}

// Every second lamp of the ring, in white. Rotated by half a field, it shows the other ones.
Bitmap WheelLamps(int fields) {
    Bitmap bitmap(wheelSize, wheelSize);
    constexpr float half = wheelSize / 2.0f;
    for (int i = 0; i < fields; i++) {
        // The quarter puts lamps on every second corner of the wheel's outline; the other corners
        // are half a field further. With eight fields, the iron ring spans about 408 to 435 at a
        // corner, so 422 is near its middle.
        float degrees = 360 / static_cast<float>(fields) * (static_cast<float>(i) + 0.25f);
        Fill(bitmap, Octagon(PointOnCircle({half, half}, 422, degrees), 10), Color::white);
    }
    return bitmap;
}

// A wheel that turns too fast to be read: eight prizes blurred into rings and streaks. Half the size of the others,
// because nothing in it is sharp.
Bitmap FastWheel() {
    constexpr int side = wheelSize / 2;
    Bitmap bitmap(side, side);
    for (const auto& ring : wheelRings)
        Fill(bitmap, WheelOutline(40, Vec2{side, side} / 2, ring.reach / 2), NamedColor(ring.color));
    Fill(bitmap, WheelOutline(40, Vec2{side, side} / 2, wheelInside / 2), NamedColor("paper"));
    const Color field = NamedColor("#1D5A68");
    const struct {
        float radius, half; // distance from the centre, half the width
        Color color;
        float cover;
    } rings[] = {{422, 10, NamedColor("chalk"), 0.15f},  // lamps
                 {316, 56, NamedColor("night"), 0.35f},  // plates
                 {316, 40, NamedColor("flame"), 0.4f},   // icons
                 {220, 30, NamedColor("chalk"), 0.35f}}; // numbers
    for (int y = 0; y < side; y++)
        for (int x = 0; x < side; x++) {
            // Counts in units of the full-size wheel, two per pixel, so that the radii below match
            // the other wheels: column 0 lies at -475.
            const Vec2 from{static_cast<float>(2 * x + 1 - side), static_cast<float>(2 * y + 1 - side)};
            const float distance = Length(from), degrees = 180 - std::atan2(from.x, from.y) * toDegrees;
            // Four whole waves around the circle vary the cover between 0.52 and 0.68 and join
            // without a seam.
            bitmap.BlendPixel(x, y, field,
                              Clamp01(wheelInside + 2 - distance) * (0.6f + 0.08f * std::sin(4 * degrees * toRadians)));
            for (const auto& ring : rings) {
                // The cover follows a half circle across the ring: full in the middle, 0.87 of
                // that halfway to the edge, none from the edge on.
                const float beside = (distance - ring.radius) / ring.half;
                bitmap.BlendPixel(x, y, ring.color, ring.cover * std::sqrt(Clamp01(1 - beside * beside)));
            }
            for (int i = 0; i < 22; i++) {
                // A streak covers 110 degrees, fading in over the first 11 and out towards the
                // end. Shifting the start by 137.5 degrees from one streak to the next keeps them
                // from lining up.
                const float behind = std::fmod(degrees + 137.5f * static_cast<float>(i), 360.0f) / 110;
                // Streaks lie at radii from 80 to 374 in steps of 14. They are at full strength
                // within 1.5 units of their radius and gone at 4.5.
                const float beside = std::abs(distance - 80 - 14 * static_cast<float>(i)) / 3;
                bitmap.BlendPixel(x, y, Color::white,
                                  0.5f * Clamp01(1 - behind) * Clamp01(behind * 10) * Clamp01(1.5f - beside));
            }
        }
    return bitmap;
}

struct Ornament {
    std::string_view name;
    // A plain function pointer, so the lambdas in the table can't capture anything.
    Bitmap (*draw)();
};
constexpr Ornament ornaments[] = {
    {"flag-blood", [] { return Flag("blood"); }},
    {"flag-moss", [] { return Flag("moss"); }},
    {"flag-slate", [] { return Flag("slate"); }},
    {"flag-white", [] { return Flag("white"); }},
    {"bubble-arrow", &Arrow},
    {"rays", [] { return RadialLight(512, &Ray); }},
    {"light", [] { return RadialLight(256, &Light); }},
    {"cone", &Cone},
    {"niche", &Niche},
    {"niche-white", &WhiteNiche},
    {"rose-frame", &RoseFrame},
    {"rose", [] { return RosePanes(false); }},
    {"rose-waiting", [] { return RosePanes(true); }},
    {"shell-bullet", [] { return Bullet("chalk"); }},
    {"shell-bullet-spent", [] { return Bullet("iron"); }},
    {"shell-rocket", [] { return Shell(rocket, "blood-light"); }},
    {"shell-rocket-spent", [] { return Shell(rocket, "iron"); }},
    {"shell-electro", [] { return Shell(electro, "water"); }},
    {"shell-electro-spent", [] { return Shell(electro, "iron"); }},
    {"gate-bar", &GateBar},
    {"shade", &Shade},
    {"pointer", &Pointer},
    {"wheel-pointer", &WheelPointer},
    {"wheel-fast", &FastWheel},
};

// Drawn for a number of fields: "wheel-6".
struct WheelOrnament {
    std::string_view name;
    Bitmap (*draw)(int fields);
};
constexpr WheelOrnament wheels[] = {{"wheel-pane-", &WheelField}, {"wheel-lamps-", &WheelLamps}, {"wheel-", &Wheel}};
} // namespace

std::optional<Bitmap> Ornaments::Draw(std::string_view name) {
    for (const Ornament& ornament : ornaments)
        if (ornament.name == name)
            return ornament.draw();
    for (const WheelOrnament& wheel : wheels) {
        int fields = name.starts_with(wheel.name) ? std::atoi(name.substr(wheel.name.size()).data()) : 0;
        // atoi gives 0 for text that isn't a number, so wheel-pane-6 fails this check under the
        // prefix wheel-. Counts outside 4 to 12 yield no bitmap, and the shape maker then reports
        // an unknown shape.
        if (fields >= 4 && fields <= 12)
            return wheel.draw(fields);
    }
    return {};
}
