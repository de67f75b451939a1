/*
 * Keeps the table of rectangular interface shapes and paints any one of them into a bitmap. Small
 * builder functions fill the repetitive table rows, Find picks a row by name, and Draw gives it to
 * a rasterizer. Its constructor settles bitmap size, stretch border, nested boxes and colours; its
 * Draw then blends rim, lip, face, glow, line and highlight over each pixel in that order, so
 * later layers cover earlier ones. Distances are negative inside a box, and y grows upwards from
 * the lower edge.
 */
#include "platform/ui/drawing/Shapes.h"
#include "platform/ui/drawing/CutBox.h"

namespace {
using Shapes::Shape;

constexpr float eighth = 0.29289f; // size of the cut at each corner of a regular octagon, as a factor of its width

// No line is set, so the highlight is mixed from the face colour. The lip takes the lowest 12
// pixels inside the rim, and the face sits above it.
constexpr Shape Button(std::string_view name, std::string_view face, std::string_view deep, float lift = 0.28f) {
    return {.name = name, .cut = 20, .face = face, .rim = {4, "night"}, .lip = {12, deep}, .lift = lift};
}
// An empty line colour gives a line of width 0, which the rasterizer skips; the highlight is then
// mixed from the face instead of the line.
constexpr Shape Medal(std::string_view name, float size, std::string_view face, std::string_view line, float lift = 0) {
    return {.name = name,
            .cut = size * eighth,
            .face = face,
            .rim = {4, "night"},
            .line = {line.empty() ? 0.0f : 4.0f, line},
            .lift = lift,
            .size = size};
}
// The cut belongs to an octagon 56 wide, but size stays 0 so that it can stretch. The rasterizer
// arrives at exactly 56 by 56: the corner is ceil(8 + 16.4) + 1 = 26, and 26 * 2 + 4 = 56, so an
// unstretched badge is a regular octagon.
constexpr Shape Badge(std::string_view name, std::string_view face) { // a medal that widens with its number
    return {.name = name, .cut = 56 * eighth, .face = face, .rim = {4, "night"}, .lift = 0.28f};
}
// The line has no inset and so touches the rim as a coloured frame, which the highlight then
// brightens. The glow uses the same colour.
constexpr Shape Cell(std::string_view name, std::string_view color) {
    return {.name = name,
            .cut = 20,
            .face = "iron",
            .rim = {5, "night"},
            .line = {8, color},
            .lift = 0.28f,
            .size = 160,
            .glow = color};
}
constexpr Shape Window(std::string_view name, std::string_view color) {
    return {.name = name, .cut = 20, .face = "night-light", .line = {8, color}, .size = 240, .glow = color};
}
// A single flat colour without rim, line or highlight, so its border is just the cut plus one
// pixel.
constexpr Shape Plain(std::string_view name, float cut, std::string_view face, float opacity = 1) {
    return {.name = name, .cut = cut, .face = face, .opacity = opacity};
}

// Find goes by name alone, so each entry needs a name of its own. Designated initializers must
// follow the order of the members in Shape. A foot of 0 leaves the lower corners square, as on the
// tabs, while a cut of 0 with a foot of 16 cuts only the lower ones.
constexpr Shape shapes[] = {
    // backgrounds
    {.name = "sheet", .cut = 30, .face = "paper", .rim = {8, "iron"}, .line = {4, "fold", 16}},
    {.name = "page", .cut = 30, .face = "paper", .rim = {8, "iron"}},
    {.name = "page-dark", .cut = 30, .face = "night-light", .rim = {8, "iron"}},
    {.name = "nameplate", .cut = 20, .face = "iron", .rim = {6, "night"}, .line = {4, "candle"}},
    {.name = "popup", .cut = 24, .face = "iron", .rim = {8, "night"}, .line = {4, "candle"}},
    {.name = "bubble", .cut = 18, .face = "chalk", .rim = {6, "iron"}},
    {.name = "frame", .cut = 30, .face = "slate-deep", .line = {5, "candle", 8}},
    {.name = "frame-free", .cut = 30, .face = "moss-deep", .line = {5, "moss-light", 8}},
    {.name = "frame-champion", .cut = 30, .face = "#4A1A1D", .line = {5, "blood-light", 8}},
    {.name = "frame-night", .cut = 30, .face = "night-light", .line = {5, "candle", 8}},
    Plain("row", 18, "fold"),
    Plain("row-owned", 18, "#BDC69A"),
    {.name = "row-chosen", .cut = 18, .face = "fold", .rim = {6, "candle"}},
    Plain("socket", 16, "iron"),
    Plain("socket-locked", 16, "stone"),
    {.name = "socket-empty", .cut = 16, .face = "#22252C", .rim = {4, "stone"}},
    Plain("plate", 16, "iron", 0.92f),
    Plain("card", 18, "fold"),
    Plain("card-free", 18, "#A9C495"),
    Plain("card-gone", 18, "#BFB69E"),
    {.name = "card-chosen", .cut = 18, .face = "#F6EFDC", .rim = {6, "candle"}},
    {.name = "card-window", .cut = 14, .face = "iron", .size = 190, .glow = "flame"},
    Plain("foot", 0, "iron"),
    // buttons
    Button("main", "candle", "candle-deep"),
    Button("plain", "slate", "slate-deep"),
    Button("danger", "blood", "blood-deep"),
    Button("gold", "iron", "night", 0.16f),
    Button("free", "moss", "moss-deep"),
    {.name = "big-gold",
     .cut = 20,
     .face = "iron",
     .rim = {4, "night"},
     .line = {4, "candle", 6},
     .lip = {12, "night"},
     .lift = 0.16f},
    Plain("off", 20, "stone"),
    Plain("icon-plate", 22, "iron", 0.92f),
    {.name = "close", .cut = 28, .face = "iron", .rim = {6, "night"}, .line = {4, "silver"}, .size = 120},
    // numbers
    Medal("medal", 88, "iron", "candle"),
    Medal("medal-stone", 88, "iron", "stone"),
    Medal("medal-112", 112, "iron", "candle"),
    Medal("medal-236", 236, "iron", "candle"),
    Medal("medal-420", 420, "iron", "candle"),
    Medal("medal-boss", 104, "iron", "blood-light"),
    Badge("badge", "blood"),
    Badge("badge-moss", "moss"),
    Medal("info", 54, "slate", "", 0.28f),
    Medal("plus", 48, "moss", "", 0.28f),
    Medal("tick", 68, "moss", "", 0.28f),
    Medal("prize", 120, "iron", ""),
    Plain("gain", 10, "moss"),
    Plain("bar", 6, "night"),
    Plain("bar-fill", 4, "white"),
    Plain("chance-common", 4, "common"),
    Plain("chance-uncommon", 4, "uncommon"),
    Plain("chance-rare", 4, "rare"),
    Plain("chance-epic", 4, "epic"),
    Plain("chance-legendary", 4, "legendary"),
    Plain("chance-mythic", 4, "mythic"),
    Plain("chance-transcendent", 4, "transcendent"),
    {.name = "dot", .cut = 20 * eighth, .face = "white", .size = 20},
    // items
    Cell("cell", "steel"),
    Cell("cell-common", "common"),
    Cell("cell-uncommon", "uncommon"),
    Cell("cell-rare", "rare"),
    Cell("cell-epic", "epic"),
    Cell("cell-legendary", "legendary"),
    Cell("cell-mythic", "mythic"),
    Cell("cell-transcendent", "transcendent"),
    {.name = "chosen", .cut = 24, .face = "clear", .rim = {8, "candle"}},
    {.name = "reel-frame", .cut = 24, .face = "clear", .rim = {8, "candle"}},
    Plain("veil", 14, "night", 0.62f),
    Window("window", "steel"),
    Window("window-common", "common"),
    Window("window-uncommon", "uncommon"),
    Window("window-rare", "rare"),
    Window("window-epic", "epic"),
    Window("window-legendary", "legendary"),
    Window("window-mythic", "mythic"),
    Window("window-transcendent", "transcendent"),
    // selection
    {.name = "tab-open", .cut = 20, .face = "paper", .rim = {4, "night"}, .foot = 0},
    {.name = "tab-open-dark", .cut = 20, .face = "night-light", .rim = {4, "night"}, .foot = 0},
    {.name = "tab", .cut = 20, .face = "iron", .rim = {4, "night"}, .foot = 0},
    {.name = "task-open", .cut = 20, .face = "#3A4C59", .line = {4, "candle"}, .foot = 0},
    {.name = "plate-hot", .cut = 16, .face = "iron", .line = {4, "candle"}},
    {.name = "plate-full", .cut = 16, .face = "#35503F", .line = {4, "moss-light"}},
    Plain("trough", 20, "night"),
    {.name = "knob-on", .cut = 80 * eighth, .face = "candle", .lift = 0.28f, .size = 80},
    {.name = "knob-off", .cut = 80 * eighth, .face = "stone", .lift = 0.28f, .size = 80},
    Plain("checkbox", 12, "night"),
    // joystick
    {.name = "stick", .cut = 260 * eighth, .face = "#2B2F3833", .line = {5, "#CBD3DB99"}, .size = 260},
    {.name = "stick-pin", .cut = 104 * eighth, .face = "#CBD3DBD9", .size = 104},
    // in battle
    {.name = "bar-framed", .cut = 8, .face = "night", .rim = {4, "iron"}},
    {.name = "tongue", .cut = 0, .face = "iron", .opacity = 0.92f, .foot = 16},
    {.name = "tongue-hero", .cut = 0, .face = "blood-deep", .opacity = 0.92f, .foot = 16},
    {.name = "super", .cut = 176 * eighth, .face = "iron", .rim = {6, "night"}, .line = {6, "candle"}, .size = 176},
    {.name = "super-veil", .cut = 152 * eighth, .face = "night", .opacity = 0.74f, .size = 152},
    {.name = "lead-dot", .cut = 26 * eighth, .face = "candle", .rim = {4, "night"}, .size = 26},
    {.name = "rail-end", .cut = 4, .face = "silver", .rim = {4, "night"}},
    {.name = "rail-pin", .cut = 8, .face = "candle", .rim = {4, "night"}},
    {.name = "gate-rail", .cut = 0, .face = "iron", .rim = {5, "night"}, .line = {3, "stone"}},
    // white, for tinting
    Plain("white", 0, "white"),
    Plain("white-4", 4, "white"),
    Plain("white-8", 8, "white"),
    Plain("white-18", 18, "white"),
    {.name = "frame-white", .cut = 20, .face = "clear", .rim = {8, "white"}},
};

// Coverage of a pixel at this distance from the edge.
float Cover(float distance) { return Clamp01(0.5f - distance); }

// Draws one shape, pixel by pixel, from its rim inwards.
class ShapeRasterizer {
public:
    // Everything that is the same for all pixels is computed here once. The shape is kept by
    // reference and must outlive the rasterizer.
    explicit ShapeRasterizer(const Shape& shape) : shape(shape) {
        // The nine-slice border contains the whole corner, so that only straight parts stretch.
        float depth = std::max(shape.rim.width + shape.line.inset + shape.line.width, shape.lift > 0 ? 8.0f : 0.0f);
        // The larger of the two cuts counts, since the upper and lower corners may differ. For
        // "main" the depth is 8, a rim of 4 and a highlight of 4, so the corner is 8 + 20 + 1 = 29
        // and the lower border 29 + 12 = 41.
        float corner = std::ceil(depth + std::max(shape.cut, shape.foot)) + 1, low = corner + shape.lip.width;
        bool isFixed = shape.size > 0;
        // The 4 extra pixels are the middle that stretches. "main" becomes 29 * 2 + 4 = 62 wide
        // and 29 + 41 + 4 = 74 high.
        bitmap = Bitmap(static_cast<int>(isFixed ? shape.size : corner * 2 + 4),
                        static_cast<int>(isFixed ? shape.size : corner + low + 4));
        // A glowing shape has a fixed bitmap size, which gives its gradient room, yet it still
        // gets a border. Other fixed shapes get none.
        if (!isFixed || !shape.glow.empty())
            bitmap.border = {corner, low, corner, corner};

        // The lower cut comes first and falls back to the upper one when foot is negative.
        outside = {{0, 0, static_cast<float>(bitmap.width), static_cast<float>(bitmap.height)},
                   shape.foot >= 0 ? shape.foot : shape.cut,
                   shape.cut};
        body = outside.Inside(shape.rim.width);
        // The face is the body without the strip at its lower edge that belongs to the lip.
        // Without a lip the two are equal.
        face = body;
        face.area.y += shape.lip.width;
        face.area.height -= shape.lip.width;
        faceColor = NamedColor(shape.face);
        bool isFramed = shape.line.width > 0 && shape.line.inset == 0; // then the highlight is on the frame
        lineColor = NamedColor(shape.line.color);
        // Mixed before the opacity is applied below, so a translucent face doesn't make its
        // highlight translucent. A lift of 0.28 moves the colour 28% of the way to chalk.
        liftColor = Lerp(isFramed ? lineColor : faceColor, NamedColor("chalk"), shape.lift);
        faceColor.a *= shape.opacity;
        rimColor = NamedColor(shape.rim.color);
        lipColor = NamedColor(shape.lip.color);
        glowColor = NamedColor(shape.glow);
    }

    Bitmap Draw() {
        for (int y = 0; y < bitmap.height; y++)
            for (int x = 0; x < bitmap.width; x++) {
                // Distances are measured from the centre of the pixel. A centre half a pixel
                // inside an edge gives full coverage, one on the edge 0.5, and one half a pixel
                // outside 0, which smooths the edges.
                Vec2 point{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
                DrawRim(x, y, point);
                // A clear shape consists of its rim only: lip, glow, line and highlight are
                // skipped along with the face.
                if (shape.face != "clear")
                    DrawFace(x, y, point);
            }
        // Moves the bitmap out, so a rasterizer can draw only once.
        return std::move(bitmap);
    }

private:
    void DrawRim(int x, int y, Vec2 point) {
        if (shape.rim.width <= 0)
            return;
        // Under an opaque face the rim colour fills the whole outer box, so that no gap shows
        // where they meet. A clear face has nothing to cover it, so the body is subtracted: with a
        // rim of 8, a pixel 4 deep gets 1 - 0 = 1 and one 12 deep gets 1 - 1 = 0.
        float hole = shape.face == "clear" ? Cover(body.Distance(point)) : 0;
        bitmap.BlendPixel(x, y, rimColor, Cover(outside.Distance(point)) - hole);
    }

    void DrawFace(int x, int y, Vec2 point) {
        // Fills the whole body; the face painted next leaves only the lower strip visible.
        if (shape.lip.width > 0)
            bitmap.BlendPixel(x, y, lipColor, Cover(body.Distance(point)));
        float inside = face.Distance(point);
        bitmap.BlendPixel(x, y, faceColor, Cover(inside));
        if (!shape.glow.empty()) {
            // Measured from the middle of the lower edge in fractions of the image, so the light
            // fits any size. Its alpha is about 0.55 there, 0.12 at the centre of the image and 0
            // at the middle of the upper edge, where 1 - sqrt(1.1) is clamped.
            Vec2 from{point.x / outside.area.width - 0.5f, point.y / outside.area.height};
            float light = Clamp01(1 - std::sqrt(from.x * from.x * 2 + from.y * from.y * 1.1f));
            glowColor.a = 0.55f * light * light;
            bitmap.BlendPixel(x, y, glowColor, Cover(inside));
        }
        if (shape.line.width > 0) {
            // The difference of two coverages leaves a band from inset to inset + width inside the
            // face. For "sheet", inset 16 and width 4, a pixel 18 deep gets 1 - 0 = 1, one 10 deep
            // 0 - 0 and one 22 deep 1 - 1.
            float outer = inside + shape.line.inset;
            bitmap.BlendPixel(x, y, lineColor, Cover(outer) - Cover(outer + shape.line.width));
        }
        // Lights the 4 pixels below the upper edge: 2 deep gives 1 - Cover(2) = 1, 6 deep gives 1
        // - Cover(-2) = 0. The minimum keeps the highlight within the face.
        if (shape.lift > 0)
            bitmap.BlendPixel(x, y, liftColor, std::min(Cover(inside), 1 - Cover(face.DistanceFromAbove(point) + 4)));
    }

    const Shape& shape;
    Bitmap bitmap;
    CutBox outside, body, face;
    Color rimColor, lipColor, faceColor, liftColor, lineColor, glowColor;
};
} // namespace

// The table is static, so this span and the pointers from Find stay valid for the whole run.
std::span<const Shape> Shapes::All() { return shapes; }

const Shape* Shapes::Find(std::string_view name) { return FindIn(shapes, name, &Shape::name); }

Bitmap Shapes::Draw(const Shape& shape) { return ShapeRasterizer(shape).Draw(); }
