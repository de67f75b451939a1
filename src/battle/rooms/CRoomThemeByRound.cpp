/*
 * Carries the theme of the current round over to a new room and the border around it. A room
 * change leads through the choice of the theme to the floor, meshes, doors and lights, and, if the
 * theme differs from the one shown, to the camera and the particles. A look has to name both a
 * chapter and a room recipe, which the content build checks.
 */
#include "battle/rooms/CRoomThemeByRound.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/view/CCameraController.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/BuildContext.h"
#include "platform/render/Figure.h"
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

// --- Which theme --------------------------------------------------------------------------------------------------

int CRoomThemeByRound::ThemeInEvent(int round, int count, const CConfigStaticChapterBase::CGameModeData& event) {
    constexpr int fewestRounds = 3; // of a theme
    count = std::clamp(event.roomsCount / fewestRounds, 1, count);
    // The bosses must be in ascending order, as each one before the round overwrites first. A boss
    // in the round itself still belongs to the stretch and becomes last.
    int first = 1, last = event.roomsCount; // of the rounds up to the next boss
    for (int boss : event.bossRooms)
        if (boss < round)
            first = boss + 1;
        else
            last = std::min(last, boss);
    // With 12 rooms, 2 themes and bosses in rounds 3 and 12, rounds 1 to 3 have before 0 and here
    // 3 * 2 / 12 = 0, so they keep theme 0. Rounds 4 to 12 have here 2: round 8 gives 4 * 2 / 9 =
    // 0 and round 9 gives 5 * 2 / 9 = 1.
    const int before = (first - 1) * count / event.roomsCount, here = last * count / event.roomsCount - before;
    return std::min(before + (round - first) * here / (last - first + 1), count - 1);
}

const CRoomThemeByRound::STheme* CRoomThemeByRound::ThemeOf(int round) const {
    if (themes.empty())
        return nullptr;
    // The level controller is present here: the only caller runs from an event that OnCreate takes
    // from it.
    const auto& level = *Get<CLevelController>();
    if (level.ArenaEvent() != EArenaEvent::Standard)
        return &themes[static_cast<size_t>(ThemeInEvent(round, static_cast<int>(themes.size()), level.GameMode()))];
    auto next = std::ranges::upper_bound(themes, round, {}, &STheme::round);
    return next == themes.begin() ? nullptr : &*std::prev(next);
}

// --- Showing it ---------------------------------------------------------------------------------------------------

void CRoomThemeByRound::OnCreate() {
    if (auto* level = Get<CLevelController>())
        level->OnRoomChanged.AddListener(Bind<&CRoomThemeByRound::OnRoomChanged>(this));
}

void CRoomThemeByRound::OnRoomChanged(CRoomControllerBase* room) {
    // STheme::round starts at 1, hence the + 1.
    const STheme* theme = ThemeOf(Get<CLevelController>()->CurrentRound() + 1);
    if (!theme)
        return;
    if (auto* ground = room->InChildren<Scenery>(true))
        ground->SetRoom(theme->look);
    // Done at every room change, even if the theme stays, because the room itself may not have the
    // look yet.
    SetLook(room->GetObject(), theme->look);
    SetLook(*border, theme->look);
    for (Figure* door : border->AllInChildren<Figure>())
        door->SetChapter(theme->look);
    const STheme* before = std::exchange(shown, theme);
    if (before == theme)
        return;
    if (before && !CGameController::IsNull() && Game().CameraController)
        Game().CameraController->ShowRoom();
    // The theme's air is the authored example, while the member air is the effect that takes over
    // its look.
    if (const Particles* example = theme->air ? theme->air->Get<Particles>() : nullptr; air && example)
        air->LookLike(*example);
}

// Only what is visible: the other parts of the border follow when a room needs them.
void CRoomThemeByRound::SetLook(SceneObject& part, const std::string& look) {
    for (CMeshBaker* baker : part.AllInChildren<CMeshBaker>())
        baker->SetLook(look);
    const RecipeBook& book = Recipes::Book();
    const ChapterRecipe* chapter = book.chapters.Find(look);
    // A name without a chapter recipe has already reached the mesh bakers, but leaves the lights
    // as they are.
    if (!chapter)
        return;
    // Lights have the name of their colour.
    for (Light* light : part.AllInChildren<Light>()) {
        std::string_view name = light->GetObject().Name();
        if (name != "lamp" && !chapter->colors.Has(name))
            continue;
        Color color = RecipeColor(book, name == "lamp" ? chapter->lamp : name, look);
        light->SetColor({color.r, color.g, color.b, 1});
    }
}

// --- Content build ------------------------------------------------------------------------------------------------

void CRoomThemeByRound::OnBuild(BuildContext& context) {
    const RecipeBook& book = Recipes::Book();
    for (const STheme& theme : themes)
        if (!book.chapters.Has(theme.look) || !book.rooms.Has(theme.look))
            context.Error("the look '" + theme.look + "' has no colours or no floor", this);
    // The binary search in ThemeOf would pick wrong themes from an unsorted list.
    if (!std::ranges::is_sorted(themes, {}, &STheme::round))
        context.Error("the themes aren't sorted by round", this);
}
