#include "agents/player/CPlayerWeaponController.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerWeaponChargeController.h"

DESCRIBE(CPlayerWeaponController, CExtendedBehaviour)
END

void CPlayerWeaponController::Init(CPlayer& newPlayer) {
    player = &newPlayer;
    charge = Get<CPlayerWeaponChargeController>();
}
void CPlayerWeaponController::DoReload() {}
bool CPlayerWeaponController::CanFire(EItemId) const { return false; }
bool CPlayerWeaponController::WantReload(EItemId) const { return false; }
float CPlayerWeaponController::GetFireRate() const { return MIN_FIRE_RATE; }
float CPlayerWeaponController::GetDamageMod() const { return 1; }
EProjectileId CPlayerWeaponController::GetOverrideProjectile(EItemId) const { return EProjectileId::None; }
EMuzzleType CPlayerWeaponController::GetMuzzle(EItemId) const { return EMuzzleType::Standard; }
bool CPlayerWeaponController::IsInView(Vec3) { return false; }
void CPlayerWeaponController::OnUpdate() {}
void CPlayerWeaponController::OnPhysicsStep() {}
