#include "platform/ui/drawing/Icons.h"
#include "platform/render/Svg.h"
#include "platform/storage/JsonNode.h"

struct Icons::Set {
    JsonNode root;
    const JsonNode* icons = nullptr;
};

Icons::Icons() : set(std::make_unique<Set>()) {}
Icons::~Icons() = default;

bool Icons::Read(std::string_view json) {
    set->icons = ParseJson(json, set->root, nullptr, false) ? set->root.Find("icons") : nullptr;
    return set->icons != nullptr;
}

std::vector<std::string_view> Icons::Names() const {
    std::vector<std::string_view> names;
    if (set->icons)
        for (const JsonMember& icon : set->icons->Members())
            names.push_back(icon.name);
    return names;
}

std::optional<Bitmap> Icons::Draw(std::string_view name, int size) const {
    const JsonNode* icon = set->icons ? set->icons->Find(name) : nullptr;
    const JsonNode* body = icon ? icon->Find("body") : nullptr;
    if (!body || size <= 0)
        return {};
    std::string shape = body->Text();
    constexpr std::string_view marker = "currentColor";
    for (size_t at = shape.find(marker); at != std::string::npos; at = shape.find(marker, at))
        shape.replace(at, marker.size(), "#ffffff");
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
            for (int i = 0; i < 4; i++)
                cover += large[static_cast<size_t>((y * 2 + i / 2) * size * 2 + x * 2 + i % 2) * 4 + 3];
            bitmap.BlendPixel(x, y, Color::white, static_cast<float>(cover) / (4 * 255));
        }
    return bitmap;
}
