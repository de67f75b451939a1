#pragma once
#include "ai/bosses/CEnemyStateBossElectroAttack.h"

enum class EEnemyWeapon : int32_t;

// His beams swing in pairs like scissors, and each ring brings eight orbs along.
class CEnemyStateBossElectroProAttack final : public CEnemyStateBossElectroAttack {
    DESCRIBED(CEnemyStateBossElectroProAttack)

public:
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    Routine UpdateLaserRotation(float duration) override;
    void OnCircleEjected() override;

private:
    Curve laserLocalRotationCurve; // authored: degrees over the attack, from 0 to 1
};
