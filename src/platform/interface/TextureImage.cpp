/*
 * Draws one texture across the component's rectangle in its colour. Setting a texture marks the
 * graphic dirty only if Change reports a difference.
 */
#include "platform/interface/TextureImage.h"
#include "platform/core/Change.h"
#include "platform/interface/RectTransform.h"
#include "platform/render/Texture.h"

DESCRIBE(TextureImage, Graphic)
    FIELDS(texture)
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
    // The coordinates 0..1 on both axes span the whole texture.
    mesh.AddQuad(GetRectTransform().GetRect(), {0, 0, 1, 1}, GetColor());
}
