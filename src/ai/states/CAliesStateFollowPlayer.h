/*
 * Declares the state in which a companion walks to a point near the hero before it attacks again.
 * The authored fields set how near the point counts as reached, how far from the hero it lies and
 * the animation speed of the walk.
 */
#pragma once
#include "agents/actions/CAgentActionMoveAi.h"
#include "ai/CRunningAction.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include "engine/scene/RangedFloat.h"

// Moves a companion to a position near the hero.
class CAliesStateFollowPlayer final : public CEnemyStateWithTimer {
    DESCRIBED(CAliesStateFollowPlayer)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

private:
    bool HasArrived() const;
    bool SeesAnEnemy() const;
    void GoNextState();
    std::optional<Vec3> GetPointAround(Vec3 point) const; // random

    // authored
    float stoppingDistance = 1;
    float animSpeedMod = 1;
    RangedFloat radiusAroundPlayer;

    CRunningAction<CAgentActionMoveAi> move{*this};
    // Square of stoppingDistance, set in Init.
    float stoppingDistanceSqrt = 1;
};
