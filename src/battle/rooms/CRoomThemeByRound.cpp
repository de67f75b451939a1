#include "battle/rooms/CRoomThemeByRound.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/core/Change.h"
#include "platform/render/Light.h"
#include "platform/render/Particles.h"
#include "platform/render/Scenery.h"
#include "platform/render/figures/RecipeColors.h"
#include "platform/render/figures/Recipes.h"

DESCRIBE(CRoomThemeByRound::STheme)
    FIELDS(round, look, air)
END

DESCRIBE(CRoomThemeByRound, CExtendedBehaviour)
    FIELDS(themes, border, air)
    ATTRIBUTES(NEEDED(border))
END

void CRoomThemeByRound::OnCreate() {
    if (auto* level = Get<CLevelController>())
        level->OnRoomChanged.AddListener(Bind<&CRoomThemeByRound::OnRoomChanged>(this));
}

void CRoomThemeByRound::OnRoomChanged(CRoomControllerBase* room) {
    const int round = Get<CLevelController>()->CurrentRound() + 1;
    const STheme* present = nullptr;
    for (const STheme& theme : themes)
        if (theme.round <= round)
            present = &theme;
    if (!present)
        return;
    if (auto* ground = room->InChildren<Scenery>(true))
        ground->SetRoom(present->look);
    Dress(room->GetObject(), present->look);
    Dress(*border, present->look);
    const Particles* example = present->air ? present->air->Get<Particles>() : nullptr;
    if (air && example && Change(shownAir, present->air))
        air->LookLike(*example);
}

// Only what is visible: the other parts of the border follow when a room needs them.
void CRoomThemeByRound::Dress(SceneObject& part, const std::string& look) {
    for (CMeshBaker* baker : part.AllInChildren<CMeshBaker>())
        baker->SetLook(look);
    const RecipeBook& book = Recipes::Book();
    const ChapterRecipe* chapter = book.chapters.Find(look);
    if (!chapter)
        return;
    for (Light* light : part.AllInChildren<Light>()) {
        std::string_view name = light->GetObject().Name();
        if (name != "lamp" && !chapter->colors.Has(name))
            continue;
        Color color = RecipeColor(book, name == "lamp" ? chapter->lamp : name, look);
        light->SetColor({color.r, color.g, color.b, 1});
    }
}
