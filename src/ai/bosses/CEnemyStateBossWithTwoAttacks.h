#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

// Base of most bosses: one of two animations at random, an attack at a fixed time, then a rest. Each boss defines its
// attacks.
class CEnemyStateBossWithTwoAttacks : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossWithTwoAttacks)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }

protected:
    void DoAttack1() { BeginAttack("Fire1", attack1Duration, attack1Time, attack1AnimSpeedMod); }
    virtual void DoAttack2() { BeginAttack("Fire2", attack2Duration, attack2Time, attack2AnimSpeedMod); }
    virtual void DoFire1() = 0;
    virtual void DoFire2() = 0;
    virtual void DoFire() { doAttack1 ? DoFire1() : DoFire2(); }
    void BeginAttack(const char* anim, float duration, float time, float animSpeedMod);

    // authored; seconds since the start of the attack
    float attack1Chance = 0.5f;
    float attack1Duration = 2, attack1Time = 0.8f, attack1AnimSpeedMod = 1;
    float attack2Duration = 2, attack2Time = 0.8f, attack2AnimSpeedMod = 1;
    bool useLookAt = true;

    CRunningAction<CAgentActionRootMotionAttackAi> attack{*this};
    CRunningAction<CAgentActionLookAtAi> lookAtAction{*this};
    bool attacked = false;
    bool doAttack1 = false;
};
