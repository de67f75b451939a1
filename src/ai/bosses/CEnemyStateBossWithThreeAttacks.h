#pragma once
#include "ai/bosses/CEnemyStateBossWithTwoAttacks.h"

// One attack more. `attack3Chance` is where the draws of the first two end: what lies above is the third one's.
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

    int attackId = 0; // from 0
};
