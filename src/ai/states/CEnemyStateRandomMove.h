#pragma once
#include "agents/actions/CAgentActionMoveAi.h"
#include "ai/CAiStateBase.h"
#include "ai/CRunningAction.h"
#include "engine/scene/RangedFloat.h"

// Moves through the middle of the room until it has covered enough distance.
class CEnemyStateRandomMove : public CAiStateBase {
    DESCRIBED(CEnemyStateRandomMove)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

protected:
    virtual Vec3 GetRandomPintInRoom();
    Vec3 RandomPointNearby() const; // fallback with an error line, if the room doesn't define its middle

    // authored
    RangedFloat moveRadius{2, 5};
    float animSpeedMod = 1;
    float moveSpeed = 10;
    EEnemyStateId nextState = EEnemyStateId::Idle;
    float chanceToRepatState = 0.5f;

    CRunningAction<CAgentActionMoveAi> move{*this};
    float traveledDistance = 0, desiredDistance = 0;

private:
    void DoRandomMove();

    Vec3 prevPos;
};
