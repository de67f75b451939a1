#pragma once
#include "ai/states/CEnemyStateBlindMove.h"
#include "engine/scene/RangedInt.h"

// Jumps in a zigzag. Each run of the state is one jump.
class CEnemyStatePatrolInJumps final : public CEnemyStateBlindMove {
    DESCRIBED(CEnemyStatePatrolInJumps)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnActionStart(CAgentAction& action) override;

protected:
    void GoNextPos() override;
    Vec3 GetMovePos() override;

private:
    void Regenerate(); // chooses a new direction

    // authored
    float jumpLength = 4;
    float jumpAngle = 40;
    float delay = 0.2f;
    RangedInt targetJumpsCount; // before the direction changes

    int jumpMovesCountDone = 0, desiredJumpMovesCount = 0;
    Vec3 currentMoveDir;
    bool initialHoNextPosSkipped = false, moveStarted = false;
};
