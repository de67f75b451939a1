/*
 * Gives a new room the look that belongs to its round. OnCreate subscribes to the level's room
 * changes; a change picks an entry of the sorted list and passes its look to the room, the border,
 * the doors and the lights. The entry last shown is remembered, so that the camera and the air
 * react only when the look changes.
 */
#include "battle/rooms/CRoomLookByRound.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CMeshBaker.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/view/CCameraController.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/BuildContext.h"
#include "platform/content/ContentReader.h"
#include "platform/render/Figure.h"
#include "platform/render/Light.h"
#include "platform/render/Particles.h"
#include "platform/render/Scenery.h"
#include "platform/render/figures/RecipeColors.h"
#include "platform/render/figures/Recipes.h"

DESCRIBE(CRoomLookByRound::SLook)
    FIELDS(round, look, air)
END

DESCRIBE(CRoomLookByRound, CExtendedBehaviour)
    FIELDS(looks, border, air)
    ATTRIBUTES(NEEDED(border))
END

// --- Which look ---------------------------------------------------------------------------------------------------

int CRoomLookByRound::LookInEvent(int round, int count, const CConfigStaticChapterBase::CGameModeData& event) {
    constexpr int fewestRounds = 3; // of a look
    // Fewer looks are used if each would get under three rounds: 10 rooms and 5 looks give 3. The
    // caller must pass a count of at least 1, as the clamp needs a valid upper limit.
    count = std::clamp(event.roomsCount / fewestRounds, 1, count);
    int first = 1, last = event.roomsCount; // of the rounds up to the next boss
    for (int boss : event.bossRooms)
        if (boss < round)
            first = boss + 1;
        else
            last = std::min(last, boss);
    // With 10 rooms, 3 looks and bosses in rounds 5 and 10, round 9 has first 6 and last 10:
    // before is 5 * 3 / 10 = 1 and here is 3 - 1 = 2. The result is 1 + 3 * 2 / 5 = 2, the last
    // look.
    const int before = (first - 1) * count / event.roomsCount, here = last * count / event.roomsCount - before;
    return std::min(before + (round - first) * here / (last - first + 1), count - 1);
}

const CRoomLookByRound::SLook* CRoomLookByRound::LookOf(int round) const {
    if (looks.empty())
        return nullptr;
    const auto& level = *Get<CLevelController>();
    if (level.ArenaEvent() != EArenaEvent::Standard)
        return &looks[static_cast<size_t>(LookInEvent(round, static_cast<int>(looks.size()), level.GameMode()))];
    // Finds the first look that starts after this round, so the one before it applies: with starts
    // 1, 11 and 21, round 15 gives the second. Rounds before the first start have no look.
    auto next = std::ranges::upper_bound(looks, round, {}, &SLook::round);
    return next == looks.begin() ? nullptr : &*std::prev(next);
}

// --- Showing it ---------------------------------------------------------------------------------------------------

void CRoomLookByRound::OnCreate() {
    if (auto* level = Get<CLevelController>())
        level->OnRoomChanged += Bind<&CRoomLookByRound::OnRoomChanged>(this);
}

void CRoomLookByRound::OnRoomChanged(CRoomControllerBase* room) {
    const SLook* now = LookOf(Get<CLevelController>()->CurrentRound() + 1);
    if (!now)
        return;
    if (auto* ground = room->InChildren<Scenery>(true))
        ground->SetLook(now->look);
    SetLook(room->GetObject(), now->look);
    SetLook(*border, now->look);
    for (Figure* door : border->AllInChildren<Figure>())
        door->SetLook(now->look);
    // Entries are compared by address, so the elements of looks must stay in place while the game
    // runs.
    const SLook* before = std::exchange(shown, now);
    if (before == now)
        return;
    if (before && !CGameController::IsNull() && Game().CameraController)
        Game().CameraController->ShowRoom();
    if (const Particles* example = now->air ? now->air->Get<Particles>() : nullptr; air && example)
        air->LookLike(*example);
}

// Only what is visible: the other parts of the border follow when a room needs them.
void CRoomLookByRound::SetLook(SceneObject& part, const std::string& look) {
    for (CMeshBaker* baker : part.AllInChildren<CMeshBaker>())
        baker->SetLook(look);
    const RecipeBook& book = Recipes::Book();
    const LookRecipe* recipe = book.looks.Find(look);
    if (!recipe)
        return;
    // Lights have the name of their colour.
    for (Light* light : part.AllInChildren<Light>()) {
        // A light named lamp takes the colour that the look sets for lamps; other lights stay as
        // they are if the look lacks their name.
        std::string_view name = light->GetObject().Name();
        if (name != "lamp" && !recipe->colors.Has(name))
            continue;
        Color color = RecipeColor(book, name == "lamp" ? recipe->lamp : name, look);
        light->SetColor({color.r, color.g, color.b, 1});
    }
}

// --- Content build ------------------------------------------------------------------------------------------------

void CRoomLookByRound::OnBuild(BuildContext& context) {
    const RecipeBook& book = Recipes::Book();
    for (const SLook& one : looks)
        if (!book.looks.Has(one.look))
            context.Error("unknown look '" + one.look + "'" + GuessKey(one.look, book.looks), this);
    // LookOf uses a binary search and needs this order. Equal rounds pass, and the later entry
    // wins.
    if (!std::ranges::is_sorted(looks, {}, &SLook::round))
        context.Error("the looks aren't sorted by round", this);
}
