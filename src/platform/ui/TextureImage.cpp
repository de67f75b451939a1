/*
 * Draws a texture stretched over the element's rectangle, as one quad or, with a fade-out, as two
 * that meet at a shared edge. Setting another texture marks the element dirty.
 */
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
        return; // without a camera image it stays invisible
    mesh.texture = texture.Get();
    const Rect rect = GetRectTransform().GetRect();
    const Color color = GetColor(), none = {color.r, color.g, color.b, 0};
    // A height of 200 and a fadesBelow of 50 give 0.25: the upper quad is 150 high and shows the
    // texture from 0.25 to 1, the strip below it shows the rest.
    const float fadePart = rect.height > 0 ? Clamp01(fadesBelow / rect.height) : 0;
    const float right = rect.x + rect.width, edge = rect.y + fadePart * rect.height;
    mesh.AddQuad({rect.x, edge, rect.width, (1 - fadePart) * rect.height}, {0, fadePart, 1, 1 - fadePart}, color);
    if (fadePart > 0)
        mesh.AddQuad({{{rect.x, rect.y, 0}, {0, 0}, none, {}},
                      {{rect.x, edge, 0}, {0, fadePart}, color, {}},
                      {{right, edge, 0}, {1, fadePart}, color, {}},
                      {{right, rect.y, 0}, {1, 0}, none, {}}});
}
