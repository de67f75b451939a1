/*
 * Declares the base for attacks built on one timed animation; derived states replace or extend the
 * hit through DoFire and keep the timing.
 */
#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Turns to the hero, winds up, and makes one melee attack.
class CEnemyStateRootMotionAttack : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateRootMotionAttack)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(weapon); }
    void OnBuild(const CAgentAi& body, const CConfigAi& config, BuildContext& context) const override;

protected:
    // Called at most once in a run of the state, after attacked has been set.
    virtual void DoFire();

    // authored
    float animDuration = 0.5f;
    // Seconds from the start of the state to the hit, and also the time given to the turn. Must be
    // less than animDuration.
    float attackTime = 0.3f;
    float animSpeedMod = 1;
    float attackOverlapSphereRadius = 2.5f;
    EEnemyWeapon weapon = {};

private:
    CRunningAction<CAgentActionRootMotionAttackAi> attack{*this};
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    // Cleared by OnStateStart, so that the state can attack again in its next run.
    bool attacked = false;
};
