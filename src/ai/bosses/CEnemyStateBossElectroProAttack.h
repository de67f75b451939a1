#pragma once
#include "ai/bosses/CEnemyStateBossElectroAttack.h"

enum class EEnemyWeapon : int32_t;

// Its lasers open and close in pairs like scissors, and each ring comes with eight projectiles.
class CEnemyStateBossElectroProAttack final : public CEnemyStateBossElectroAttack {
    DESCRIBED(CEnemyStateBossElectroProAttack)

public:
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    Routine UpdateLaserRotation(float duration) override;
    void OnCircleEjected() override;

private:
    Curve laserLocalRotationCurve; // authored: degrees over the attack's time from 0 to 1
};
