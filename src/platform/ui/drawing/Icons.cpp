/*
 * Turns named icons from a JSON set into white bitmaps. Paths collects the SVG markup for a name,
 * recursively for pairs, and Draw renders it and reduces it to coverage. An unknown part yields
 * empty markup, which passes up through the pairs, so Draw returns nothing.
 */
#include "platform/ui/drawing/Icons.h"
#include "platform/render/Svg.h"
#include "platform/text/Format.h"

bool Icons::Read(std::string_view json) {
    // Drops what a failed parse may have left, so that lookups find no icons.
    if (!ParseJson(json, set, nullptr, false))
        set = {};
    return set.Find("icons") != nullptr;
}

std::vector<std::string_view> Icons::Names() const {
    std::vector<std::string_view> names;
    if (const JsonNode* icons = set.Find("icons"))
        for (const JsonMember& icon : icons->Members())
            names.push_back(icon.name);
    return names;
}

std::string Icons::Paths(std::string_view name, std::string_view color) const {
    if (const size_t plus = name.find('+'); plus != std::string_view::npos) {
        // Splits at the first plus: in a+b+c, the pair b+c becomes the sign in front of a.
        const std::string behind = Paths(name.substr(0, plus), color);
        const std::string_view front = name.substr(plus + 1);
        const std::string sign = Paths(front, color);
        if (behind.empty() || sign.empty())
            return "";
        constexpr std::string_view black = "#000000"; // The sign has a black edge, which becomes a gap.
        // In the 512 square, the back icon shrinks to about 369 at the upper right and the sign to
        // about 312 at the lower left. The sign is drawn twice: in black with a stroke, of which
        // about 17 units stick out, then in its colour on top.
        return Format("<g transform='translate(144 0) scale(0.72)'>{0}</g><g transform='translate(0 200) scale(0.61)'>"
                      "<g stroke='{1}' stroke-width='56'>{2}</g>{3}</g>",
                      behind, black, Paths(front, black), sign);
    }
    const JsonNode* icons = set.Find("icons");
    const JsonNode* icon = icons ? icons->Find(name) : nullptr;
    const JsonNode* body = icon ? icon->Find("body") : nullptr;
    std::string paths = body ? body->Text() : "";
    constexpr std::string_view marker = "currentColor";
    for (size_t at = paths.find(marker); at != std::string::npos; at = paths.find(marker, at))
        paths.replace(at, marker.size(), color);
    return paths;
}

std::optional<Bitmap> Icons::Draw(std::string_view name, int size) const {
    const std::string shape = Paths(name, "#ffffff");
    if (shape.empty() || size <= 0)
        return {};
    std::string svg =
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 512 512">)" + shape + "</svg>";
    // Drawn at double size and averaged, so that thin lines keep their weight.
    std::vector<uint8_t> large = DrawSvg(svg, size * 2, size * 2);
    if (large.empty())
        return {};
    Bitmap bitmap(size, size);
    for (int y = 0; y < size; y++)
        for (int x = 0; x < size; x++) {
            int cover = 0;
            for (int i = 0; i < 4; i++) {
                // Visits a block of 2 x 2 pixels in the double-size image: for x = 3 and y = 1,
                // columns 6 and 7 of rows 2 and 3.
                const uint8_t* pixel = &large[static_cast<size_t>((y * 2 + i / 2) * size * 2 + x * 2 + i % 2) * 4];
                cover += pixel[0] * pixel[3]; // black covers nothing
            }
            // Four opaque white pixels add up to 4 * 255 * 255, which is full cover; two of them
            // give 0.5.
            bitmap.BlendPixel(x, y, Color::white, static_cast<float>(cover) / (4 * 255 * 255));
        }
    return bitmap;
}
