/*
 * Checks at the start and on each update whether the hero can be attacked, and otherwise renews
 * the path at intervals. Subclasses can replace the attack condition and the point to run to
 * without touching the path search.
 */
#pragma once
#include "agents/actions/CAgentActionChaseAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

// Follows the hero until he is near and visible.
class CEnemyStateChasePlayer : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateChasePlayer)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(nextState); }

protected:
    virtual bool CanAttackPlayer();
    virtual Vec3 GetSteeringPoint();

    // authored
    float stoppingDistance = 1;
    float moveSpeed = 10;
    float animSpeedMod = 1;
    bool checkVisibility = true;
    EEnemyStateId nextState = EEnemyStateId::RootMotionAttack;

private:
    void Chase();

    CRunningAction<CAgentActionChaseAi> chase{*this};
    // Computed in Init, so an override of Init must call this class's version.
    float stoppingDistanceSqrt = 1;
    float repathTime = 0; // level time
};
