#include "platform/ui/TexturePreload.h"
#include "platform/render/Render.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Find.h"
#include "platform/ui/Image.h"

Routine TexturePreload::UploadAll() {
    if (!Render::HasPicture())
        co_return;
    std::vector<Ref<Texture>> sheets;
    for (const SceneObject* object : Find::Everything()) {
        const auto* image = object->Get<Image>();
        Texture* sheet = image && image->GetSprite() ? image->GetSprite()->GetTexture() : nullptr;
        if (sheet && std::ranges::find(sheets, sheet) == sheets.end())
            sheets.emplace_back(sheet);
    }
    for (const Ref<Texture>& sheet : sheets) {
        if (sheet)
            sheet->Handle();
        co_await NextFrame();
    }
}
