/*
 * Declares the state of a boss that shoots in two ways or charges. One pair of start and update
 * methods serves each attack, currentAttack ties the two together, and the three action handles
 * hold whatever is running for it.
 */
#pragma once
#include "agents/actions/CAgentActionChargeAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Three rockets at the hero, a barrage in all directions while it spins, or a charge through the room.
class CEnemyStateBossRocketerAttack final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossRocketerAttack)

public:
    INNER_ENUM(ERocketerAttackId, int32_t, None = 0, Normal = 1, Circle = 2, Charge = 3)

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    // Each attack finishes by going to Idle, so no other state has to be announced.
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    // Points 0 and 1 are the pipes of the burst, and point 2 is the origin of the barrage.
    size_t ShootPoints() const override { return 3; }

private:
    void DoNormalAttack();
    void DoCircleAttack();
    void DoChargeAttack();
    void UpdateNormalAttack();
    void UpdateCircleAttack();
    void UpdateChargeAttack();
    void FireBurst();
    void FireBarrage();
    void StartCharge();
    bool HasChargeEnded() const;

    // authored: seconds, and units per second
    float classisAttackDuration = 0, classisAttackFireTime = 0;
    float circleAttackDuration = 0, circleAttackFireTime = 0;
    // Divides the length of the path to get the duration of the charge.
    float chargeSpeed = 0;

    CRunningAction<CAgentActionRootMotionAttackAi> attack{*this};
    CRunningAction<CAgentActionLookAtAi> lookAtAction{*this};
    CRunningAction<CAgentActionChargeAi> chargeAction{*this};
    ERocketerAttackId currentAttack = ERocketerAttackId::None;
    // Shared by burst and barrage, so that each fires once per visit; the charge does not use it.
    bool attacked = false;
};
