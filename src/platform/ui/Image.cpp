/*
 * Turns a sprite into quads for its rectangle. Setters mark the geometry dirty, and Build later
 * chooses between nine pieces for a bordered sprite and a single quad that can be cropped or
 * fitted. Without a textured sprite, the quad is drawn in the plain colour. Changing the sprite
 * also informs the layout, because layouts measure an image by its natural size.
 */
#include "platform/ui/Image.h"
#include "platform/core/Change.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Layout.h"
#include "platform/ui/RectTransform.h"
#include <algorithm>

DESCRIBE(Image, Graphic)
    FIELDS(sprite, fill, keepsShape)
END

Sprite* Image::GetSprite() const { return sprite.Get(); }
void Image::SetSprite(Sprite* newSprite) {
    if (!Change(sprite, newSprite))
        return;
    MarkDirty();
    Layout::ContentChanged(*this);
}
void Image::SetFill(float newFill) {
    newFill = Clamp01(newFill);
    if (Change(fill, newFill))
        MarkDirty();
}

// A fill below 1 turns slicing off, so Build then crops the whole sprite as one quad.
bool Image::IsSliced() const {
    const Sprite* own = sprite.Get();
    return own && own->GetTexture() && own->Border() != Vec4{} && fill >= 1;
}

Vec2 Image::NaturalSize() const {
    Sprite* own = sprite.Get();
    return own ? Vec2{own->GetRect().width, own->GetRect().height} : Vec2{};
}
void Image::SetNaturalSize() {
    if (!sprite)
        return;
    GetRectTransform().SetLength(Axis::X, NaturalSize().x);
    GetRectTransform().SetLength(Axis::Y, NaturalSize().y);
}

// The largest rectangle of these proportions, centred in the area.
static Rect Fitted(const Rect& area, Vec2 proportions) {
    if (proportions.x <= 0 || proportions.y <= 0)
        return area;
    // The smaller of the two scales makes both sides fit: proportions of 200 x 100 in an area of
    // 100 x 100 give min(0.5, 1), so 100 x 50 with 25 free above and below.
    const Vec2 size = proportions * std::min(area.width / proportions.x, area.height / proportions.y);
    return {area.x + (area.width - size.x) / 2, area.y + (area.height - size.y) / 2, size.x, size.y};
}

void Image::Build(UiMesh& mesh) {
    Rect area = GetRectTransform().GetRect(), coordinates{0, 0, 1, 1};
    if (const Sprite* own = sprite.Get(); own && own->GetTexture()) {
        mesh.texture = own->GetTexture();
        coordinates = own->Coordinates();
        // Returns before the shape is fitted, so keepsShape has no effect on a sliced sprite.
        if (IsSliced())
            return BuildSliced(mesh, area, coordinates, *own);
        if (keepsShape)
            area = Fitted(area, NaturalSize());
    }
    if (fill <= 0)
        return;
    // Rectangle and texture coordinates shrink by the same share, which crops the sprite instead
    // of squeezing it: 0.25 shows its left quarter at an unchanged scale.
    area.width *= fill;
    coordinates.width *= fill;
    mesh.AddQuad(area, coordinates, GetColor());
}

// Materials rely on this order: the lower left piece comes first and the upper right one second, so vertices 0 and 6
// are opposite corners of the whole.
void Image::BuildSliced(UiMesh& mesh, const Rect& area, const Rect& coordinates, const Sprite& own) {
    Vec4 border = own.Border();
    Rect rect = own.GetRect();
    // If the rectangle is too small for both borders, they shrink equally.
    float across = std::min(1.0f, area.width / std::max(border.x + border.z, 0.001f));
    float up = std::min(1.0f, area.height / std::max(border.y + border.w, 0.001f));
    // One factor for both directions keeps the proportions of the corners. Borders of 20 + 20 in a
    // width of 30 give 0.75, so each becomes 15 wide, and the upper and lower borders shrink by
    // 0.75 as well.
    float shrink = std::min(across, up);
    float xs[4] = {area.x, area.x + border.x * shrink, area.Right() - border.z * shrink, area.Right()};
    float ys[4] = {area.y, area.y + border.y * shrink, area.Top() - border.w * shrink, area.Top()};
    // Converts border lengths from the sprite's rectangle to texture coordinates. The shrink
    // factor is left out here, so a shrunken border still shows its whole part of the texture.
    float perX = coordinates.width / rect.width, perY = coordinates.height / rect.height;
    float us[4] = {coordinates.x, coordinates.x + border.x * perX, coordinates.Right() - border.z * perX,
                   coordinates.Right()};
    float vs[4] = {coordinates.y, coordinates.y + border.y * perY, coordinates.Top() - border.w * perY,
                   coordinates.Top()};
    // Column and row of each piece, counted from the lower left.
    static constexpr int pieces[9][2] = {{0, 0}, {2, 2}, {1, 0}, {2, 0}, {0, 1}, {1, 1}, {2, 1}, {0, 2}, {1, 2}};
    mesh.Reserve(std::size(pieces));
    for (const auto& [x, y] : pieces) {
        // True only for the first two pieces. They are added even when empty, because skipping one
        // would move vertices 0 and 6 away from the opposite corners.
        bool isCorner = x == y && x != 1;
        if (!isCorner && (xs[x + 1] - xs[x] <= 0 || ys[y + 1] - ys[y] <= 0))
            continue;
        mesh.AddQuad({xs[x], ys[y], xs[x + 1] - xs[x], ys[y + 1] - ys[y]},
                     {us[x], vs[y], us[x + 1] - us[x], vs[y + 1] - vs[y]}, GetColor());
    }
}
