#include "platform/ui/TexturePreload.h"
#include "platform/render/Render.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Find.h"
#include "platform/ui/Image.h"

Routine TexturePreload::UploadAll() {
    if (!Render::HasWindow())
        co_return;
    std::vector<Ref<Texture>> textures;
    for (const SceneObject* object : Find::Everything()) {
        const auto* image = object->Get<Image>();
        Texture* texture = image && image->GetSprite() ? image->GetSprite()->GetTexture() : nullptr;
        if (texture && std::ranges::find(textures, texture) == textures.end())
            textures.emplace_back(texture);
    }
    for (const Ref<Texture>& texture : textures) {
        if (texture)
            texture->Handle();
        co_await NextFrame();
    }
}
