#include "agents/player/CPlayerWeaponChargeController.h"
#include "agents/player/CPlayer.h"

DESCRIBE(CPlayerWeaponChargeController, CExtendedBehaviour)
END

void CPlayerWeaponChargeController::Init(CPlayer& newPlayer) { player = &newPlayer; }
void CPlayerWeaponChargeController::CustomUpdate() {}
bool CPlayerWeaponChargeController::IsWeaponChargeable() const { return false; }
void CPlayerWeaponChargeController::SetChargeValue(float value) {
    currentCharge = value;
    OnChargeValueChanged.Invoke(value);
}
void CPlayerWeaponChargeController::OnDestroy() { OnChargeValueChanged.RemoveAllListeners(); }
