#pragma once
#include "agents/actions/CAgentActionMoveAi.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include "engine/scene/RangedFloat.h"
#include <optional>

// Moves straight in random directions, and away from a wall that stopped it. Moves towards a visible hero who is near.
class CEnemyStateBlindMove : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBlindMove)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(nextState); }

protected:
    virtual void GoNextPos();
    virtual Vec3 GetMovePos(); // chooses a new direction at each call
    bool IsAtTarget() const;

    // authored
    RangedFloat moveDistance{3, 5}; // distance of one movement
    float playerDetectRadius = -1;  // negative: never notices the hero
    float moveSpeed = 10;
    float animSpeedMod = 1;
    EEnemyStateId nextState = EEnemyStateId::Idle;

    CRunningAction<CAgentActionMoveAi> move{*this};
    float playerDetectRadiusSqrt = 1;
    Vec3 lastMoveDir;
    std::optional<Vec3> lastPathSearchHitNormal; // normal of the wall at which the last movement ended

private:
    bool NoticesPlayer() const;
    bool HasRunIntoPlayer() const;

    bool isChasingPlayer = false;
};
