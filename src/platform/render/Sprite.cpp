#include "platform/render/Sprite.h"

DESCRIBE(Sprite, Record)
    FIELDS(texture, rect, border)
END

Sprite* Sprite::Of(Texture* texture) {
    auto* sprite = new Sprite;
    sprite->texture = texture;
    if (texture)
        sprite->rect = {0, 0, static_cast<float>(texture->GetSize().width),
                        static_cast<float>(texture->GetSize().height)};
    return sprite;
}
