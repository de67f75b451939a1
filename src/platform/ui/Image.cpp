#include "platform/ui/Image.h"
#include "platform/core/Change.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Layout.h"
#include "platform/ui/RectTransform.h"
#include <algorithm>

DESCRIBE(Image, Graphic)
    FIELDS(sprite, kind, fill, keepsShape)
END

Sprite* Image::GetSprite() const { return sprite.Get(); }
void Image::SetSprite(Sprite* newSprite) {
    if (!Change(sprite, newSprite))
        return;
    MarkDirty();
    if (RectTransform* rect = RectTransform::Of(&GetTransform()))
        Layout::MarkDirty(*rect);
}
void Image::SetKind(ImageKind newKind) {
    if (Change(kind, newKind))
        MarkDirty();
}
void Image::SetFill(float newFill) {
    newFill = Clamp01(newFill);
    if (Change(fill, newFill))
        MarkDirty();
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

// As large as it fits, in the middle.
static Rect Fitted(const Rect& place, Vec2 natural) {
    if (natural.x <= 0 || natural.y <= 0)
        return place;
    const Vec2 size = natural * std::min(place.width / natural.x, place.height / natural.y);
    return {place.x + (place.width - size.x) / 2, place.y + (place.height - size.y) / 2, size.x, size.y};
}

void Image::Build(UiMesh& mesh) {
    Rect place = GetRectTransform().GetRect();
    Sprite* own = sprite.Get();
    Texture* texture = own ? own->GetTexture() : nullptr;
    Rect part{0, 0, 1, 1};
    if (texture) {
        mesh.texture = texture;
        Rect rect = own->GetRect();
        auto width = static_cast<float>(texture->GetSize().width),
             height = static_cast<float>(texture->GetSize().height);
        part = {rect.x / width, rect.y / height, rect.width / width, rect.height / height};
        if (kind == ImageKind::Sliced && own->Border() != Vec4{})
            return BuildSliced(mesh, place, part, *own);
        if (keepsShape)
            place = Fitted(place, NaturalSize());
    }
    if (kind == ImageKind::Filled) {
        if (fill <= 0)
            return;
        place.width *= fill;
        part.width *= fill;
    }
    mesh.AddQuad(place, part, GetColor());
}

// The lower left piece comes first and the upper right one second, so that corners 0 and 6 span the whole.
void Image::BuildSliced(UiMesh& mesh, const Rect& place, const Rect& part, const Sprite& own) {
    Vec4 border = own.Border();
    Rect rect = own.GetRect();
    // Where the rectangle is too small for both borders they shrink alike.
    float across = std::min(1.0f, place.width / std::max(border.x + border.z, 0.001f));
    float up = std::min(1.0f, place.height / std::max(border.y + border.w, 0.001f));
    float shrink = std::min(across, up);
    float xs[4] = {place.x, place.x + border.x * shrink, place.Right() - border.z * shrink, place.Right()};
    float ys[4] = {place.y, place.y + border.y * shrink, place.Top() - border.w * shrink, place.Top()};
    float perX = part.width / rect.width, perY = part.height / rect.height;
    float us[4] = {part.x, part.x + border.x * perX, part.Right() - border.z * perX, part.Right()};
    float vs[4] = {part.y, part.y + border.y * perY, part.Top() - border.w * perY, part.Top()};
    static constexpr int pieces[9][2] = {{0, 0}, {2, 2}, {1, 0}, {2, 0}, {0, 1}, {1, 1}, {2, 1}, {0, 2}, {1, 2}};
    mesh.Reserve(std::size(pieces));
    for (auto [x, y] : pieces) {
        bool isCorner = x == y && x != 1;
        if (!isCorner && (xs[x + 1] - xs[x] <= 0 || ys[y + 1] - ys[y] <= 0))
            continue;
        mesh.AddQuad({xs[x], ys[y], xs[x + 1] - xs[x], ys[y + 1] - ys[y]},
                     {us[x], vs[y], us[x + 1] - us[x], vs[y + 1] - vs[y]}, GetColor());
    }
}
