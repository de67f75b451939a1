/*
 * Divides the sprite's pixel rectangle by the texture's size: x 64 in a texture 256 wide becomes
 * 0.25.
 */
#include "platform/render/Sprite.h"

DESCRIBE(Sprite, Record)
    FIELDS(texture, rect, border)
END

Rect Sprite::Coordinates() const {
    if (!texture)
        return {0, 0, 1, 1};
    const auto width = static_cast<float>(texture->GetSize().width),
               height = static_cast<float>(texture->GetSize().height);
    return {rect.x / width, rect.y / height, rect.width / width, rect.height / height};
}
