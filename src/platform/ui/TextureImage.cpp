#include "platform/ui/TextureImage.h"
#include "platform/core/Change.h"
#include "platform/render/Texture.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(TextureImage, Graphic)
    FIELDS(texture, fadesBelow)
END

Texture* TextureImage::GetTexture() const { return texture.Get(); }
void TextureImage::SetTexture(Texture* newTexture) {
    if (Change(texture, newTexture))
        MarkDirty();
}

void TextureImage::Build(UiMesh& mesh) {
    if (!texture)
        return; // a view that rests is no white board
    mesh.texture = texture.Get();
    const Rect place = GetRectTransform().GetRect();
    const Color color = GetColor(), none = {color.r, color.g, color.b, 0};
    const float soft = place.height > 0 ? Clamp01(fadesBelow / place.height) : 0;
    const float right = place.x + place.width, edge = place.y + soft * place.height;
    mesh.AddQuad({place.x, edge, place.width, (1 - soft) * place.height}, {0, soft, 1, 1 - soft}, color);
    if (soft > 0)
        mesh.AddQuad({{{place.x, place.y, 0}, {0, 0}, none, {}},
                      {{place.x, edge, 0}, {0, soft}, color, {}},
                      {{right, edge, 0}, {1, soft}, color, {}},
                      {{right, place.y, 0}, {1, 0}, none, {}}});
}
