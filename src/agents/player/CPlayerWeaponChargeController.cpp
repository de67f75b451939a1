/*
 * Keeps a charge between 0 and 1 that grows between attacks and tells listeners about each change
 * through an event. CPlayerWeaponController drives it by calling CustomUpdate, while action
 * reports stop and reset it.
 */
#include "agents/player/CPlayerWeaponChargeController.h"
#include "agents/actions/CAgentActionAttack.h"
#include "agents/actions/CAgentActionFire.h"
#include "agents/player/CPlayer.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "data/CResources.h"
#include "data/records/CConfigItemWeapon.h"
#include "platform/scene/Time.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CPlayerWeaponChargeController, CExtendedBehaviour)
END

void CPlayerWeaponChargeController::Init(CPlayer& newPlayer) {
    player = &newPlayer;
    weaponCfg = CResources::GetWeaponConfig(Run().CurrentWeapon());
    // A disabled controller doesn't listen to actions, but CustomUpdate still works when it is
    // called directly.
    SetEnabled(IsWeaponChargeable());
    if (IsEnabled())
        newPlayer.AgentActionHandler.OnAgentAction.Add(Bind<&CPlayerWeaponChargeController::OnAgentAction>(this));
}

bool CPlayerWeaponChargeController::IsWeaponChargeable() const {
    return weaponCfg && weaponCfg->weaponType == EPlayerWeaponType::Chargeable;
}

void CPlayerWeaponChargeController::SetChargeValue(float value) {
    currentCharge = value;
    OnChargeValueChanged.Invoke(value);
}

void CPlayerWeaponChargeController::CustomUpdate() {
    float charged = 0;
    // During an attack and in the frame in which it ended, the charge is set to 0; growth begins
    // in the next frame.
    if (!attack && attackActionEndFrame < Time::Frame()) {
        float duration = weaponCfg ? weaponCfg->reloadDuration : 0;
        // With a duration of 2 and a modificator of 0.8, a delta of 0.02 adds 0.02 * 1.2 / 2 =
        // 0.012. Without a duration the charge is full at once.
        charged = duration > 0 ? currentCharge + Time::Delta() * (2 - Run().ReloadSpeedModificator) / duration : 1;
    }
    SetChargeValue(Clamp01(charged));
}

void CPlayerWeaponChargeController::OnAgentAction(CAgentAction& action) {
    if (auto* running = action.As<CAgentActionAttack>()) {
        attack = action.IsActive() ? running : nullptr;
        if (!attack)
            attackActionEndFrame = Time::Frame();
    } else if (action.As<CAgentActionFire>() && action.IsActive())
        SetChargeValue(0);
}

void CPlayerWeaponChargeController::OnDestroy() { OnChargeValueChanged.RemoveAllListeners(); }
