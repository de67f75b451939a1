#pragma once
#include "agents/actions/CAgentActionMoveAi.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include "engine/scene/RangedFloat.h"
#include <optional>

// Walks straight on in any direction, and leaves a wall that stopped him. Whoever comes near and is seen is walked at.
class CEnemyStateBlindMove : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBlindMove)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(nextState); }

protected:
    virtual void GoNextPos();
    virtual Vec3 GetMovePos();
    bool IsAtTarget() const;

    // authored
    RangedFloat moveDistance{3, 5}; // of one leg
    float playerDetectRadius = -1;  // below 0: he notices nobody
    float moveSpeed = 10;
    float animSpeedMod = 1;
    EEnemyStateId nextState = EEnemyStateId::Idle;

    CRunningAction<CAgentActionMoveAi> move{*this};
    float playerDetectRadiusSqrt = 1;
    Vec3 lastMoveDir;
    std::optional<Vec3> lastPathSearchHitNormal; // of the wall at which the last leg ended

private:
    bool NoticesPlayer() const;
    bool HasRunIntoPlayer() const;

    bool isChasingPlayer = false;
};
