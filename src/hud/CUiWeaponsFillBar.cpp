/*
 * Shows the charge of a chargeable weapon and hides itself for other weapons. At the hero's first
 * spawn, Init binds SetFill to his charge controller, so changes of the charge drive the bar and
 * no update per frame is needed.
 */
#include "hud/CUiWeaponsFillBar.h"
#include "agents/player/CPlayerReference.h"
#include "agents/player/CPlayerWeaponChargeController.h"
#include "agents/player/CPlayerWeaponController.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "data/CResources.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Image.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CUiWeaponsFillBar, CExtendedBehaviour)
    FIELDS(fill, full)
    ATTRIBUTES(NEEDED(fill, full))
END

void CUiWeaponsFillBar::Init() {
    auto* weapon = CResources::GetItemConfig<CConfigItemWeapon>(Run().CurrentWeapon());
    // A weapon without a config hides the bar too.
    GetObject().SetActive(weapon && weapon->weaponType == EPlayerWeaponType::Chargeable);
    Game().PlayerReference().AddOnPlayerInitialSpawn([this](CPlayer& player) {
        auto* weapons = player.WeaponController();
        // Either controller may be null; then nothing is bound.
        if (auto* charge = weapons ? weapons->WeaponChargeController() : nullptr)
            charge->OnChargeValueChanged += Bind<&CUiWeaponsFillBar::SetFill>(this);
    });
}

void CUiWeaponsFillBar::SetFill(float value) {
    fill->SetFill(value);
    full->SetActive(value >= 1);
}
