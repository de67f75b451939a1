#pragma once
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"

// A boss with a third attack. `attack3Chance` is the upper limit of the second attack's random range; above it, the
// third one is chosen.
class CEnemyStateBossWithThreeAttacks : public CEnemyStateBossWithTwoAttacks {
    DESCRIBED(CEnemyStateBossWithThreeAttacks)

public:
    void OnStateStart() override;

protected:
    virtual void DoAttack3() { BeginAttack("Fire3", attack3Duration, attack3Time, attack3AnimSpeedMod); }
    virtual void DoFire3() = 0;
    void DoFire() override;

    // authored
    float attack3Duration = 2, attack3Time = 0.8f, attack3AnimSpeedMod = 1;
    float attack3Chance = 0.33f;

    int attackId = 0; // 0 to 2
};
