/*
 * Gathers the distinct textures of all images' sprites, then calls Handle on one per frame, which
 * spreads the work.
 */
#include "platform/interface/Sheets.h"
#include "platform/interface/Image.h"
#include "platform/render/Render.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Find.h"

Routine Sheets::SendAll() {
    if (!Render::HasPicture())
        co_return;
    std::vector<Ref<Texture>> sheets;
    for (const SceneObject* object : Find::Everything()) {
        const auto* image = object->Get<Image>();
        Texture* sheet = image && image->GetSprite() ? image->GetSprite()->GetTexture() : nullptr;
        if (sheet && std::ranges::find(sheets, sheet) == sheets.end())
            sheets.emplace_back(sheet);
    }
    // The coroutine waits between sheets, so a reference is tested again at its turn before it is
    // used.
    for (const Ref<Texture>& sheet : sheets) {
        if (sheet)
            sheet->Handle();
        co_await NextFrame();
    }
}
