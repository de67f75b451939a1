/*
 * Keeps the ammo display below the hero and switches it between shells and reload bar. Init
 * subscribes to the hero's actions at his first spawn; a Fire action refreshes the shells, and a
 * reload action swaps the two displays. OnLateUpdate moves and fades the whole group and, while
 * `reload` is set, passes its times to the bar.
 */
#include "hud/CUiWeapons.h"
#include "agents/actions/CAgentActionReload.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "data/ids/EAbilityId.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/CUiWeaponsFillBar.h"
#include "hud/CUiWeaponsReload.h"
#include "hud/CUiWeaponsShells.h"
#include "hud/ClampToScreen.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasGroup.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiWeapons, CExtendedBehaviour)
    FIELDS(shells, fillBar, reloadGraphics)
    ATTRIBUTES(NEEDED(shells, fillBar, reloadGraphics))
END

constexpr Vec3 belowTheHero{0, 0, -2.5f};

void CUiWeapons::Init() {
    Game().PlayerReference().AddOnPlayerInitialSpawn([this](CPlayer& player) { Listen(player); });
    // InitShells leaves the shells hidden and RefreshAmmo shows them, so this order matters.
    InitShells();
    fillBar->Init();
    RefreshAmmo();
    reloadGraphics->SetActive(false);
}

void CUiWeapons::Listen(CPlayer& player) {
    player.AgentActionHandler.OnAgentAction.Add(Bind<&CUiWeapons::OnAgentAction>(this));
    Run().OnNewAbility.Add(Bind<&CUiWeapons::OnNewAbility>(this));
}

void CUiWeapons::InitShells() { shells->Init(Run().GetMaxAmmo(Run().CurrentWeapon())); }
void CUiWeapons::RefreshAmmo() {
    if (!reload) // the reload bar takes this position
        shells->Refresh(Run());
}

void CUiWeapons::OnAgentAction(CAgentAction& action) {
    if (action.ActionType() == EAgentActionType::Fire)
        RefreshAmmo();
    else if (auto* reloading = action.As<CAgentActionReload>())
        OnReload(*reloading);
}

void CUiWeapons::OnReload(CAgentActionReload& action) {
    // The pointer is borrowed from the action and is cleared when the action is no longer active.
    // Set it before RefreshAmmo, which does nothing while it is set.
    reload = action.IsActive() ? &action : nullptr;
    if (reload)
        shells->SetActive(false);
    else
        RefreshAmmo();
    reloadGraphics->SetActive(reload);
}

void CUiWeapons::OnNewAbility(EAbilityId ability) {
    if (ability != EAbilityId::AmmoPlusOne)
        return;
    // A larger magazine needs another shell and a new layout. During a reload the shells stay
    // hidden afterwards, because RefreshAmmo returns early.
    InitShells();
    RefreshAmmo();
}

void CUiWeapons::OnLateUpdate() {
    CPlayer* player = Game().PlayerReference().Player.Get();
    if (!player)
        return;
    // The offset is added in the world, before the projection to the screen.
    Vec3 screenPosition = CurrentBattle::OnScreen(player->GetTransform().Position() + belowTheHero);
    GetTransform().SetPosition({ClampToScreen(*this, screenPosition.x, 232), screenPosition.y, 0});
    constexpr float fadesPerSecond = 4;
    // A full fade takes a quarter of a second: a frame of 0.05 s changes the alpha by 0.2. The
    // group follows a dead hero too, while it fades out.
    const float change = (player->IsDead() ? -fadesPerSecond : fadesPerSecond) * Time::Delta();
    if (CanvasGroup* group = CachedCanvasGroup())
        group->SetAlpha(Clamp01(group->Alpha() + change));
    if (reload)
        reloadGraphics->SetProgress(reload->FinishTime, reload->StartTime);
}
