/*
 * Waits for the wind-up, then lets the base class make one jump to the point from GetMovePos. The
 * direction and the jump count outlive a run, which is what joins single jumps into a zigzag. A
 * collision or a completed series chooses a new direction.
 */
#include "ai/states/CEnemyStatePatrolInJumps.h"
#include "agents/actions/CAgentActionSetAnimBoolValue.h"
#include "ai/CAgentAi.h"
#include "platform/animation/Hash.h"
#include "platform/maths/Random.h"
#include "platform/scene/Transform.h"
#include <utility>

DESCRIBE(CEnemyStatePatrolInJumps, CEnemyStateBlindMove)
    FIELDS(jumpLength, jumpAngle, delay, targetJumpsCount)
END

void CEnemyStatePatrolInJumps::Init(CAgentAi* newOwner) {
    CEnemyStateBlindMove::Init(newOwner);
    Regenerate();
}

void CEnemyStatePatrolInJumps::Regenerate() {
    jumpMovesCountDone = 0;
    desiredJumpMovesCount = targetJumpsCount.Value();
    CBlackBoard& board = owner->BlackBoard;
    // Reading the flag also clears it, so one collision turns the series only once. The wall's
    // normal leads away from the wall, give or take jumpAngle.
    currentMoveDir = std::exchange(board.manualMoveFailedByCollision, false)
                         ? RotateY(board.lastStaticCollisionHitNormal, Random::Range(-jumpAngle, jumpAngle))
                         : RotateY({0, 0, 1}, Random::Range(0.0f, 360.0f));
}

void CEnemyStatePatrolInJumps::OnStateStart() {
    // Must precede the base start, which already calls GoNextPos.
    initialHoNextPosSkipped = moveStarted = false;
    TriggerAction(CAgentActionSetAnimBoolValue::Get(owner.Get(), Hash("IsMoving"), true));
    CEnemyStateBlindMove::OnStateStart();
}

// Skips the call of OnStateStart: the wind-up comes first.
void CEnemyStatePatrolInJumps::GoNextPos() {
    if (std::exchange(initialHoNextPosSkipped, true))
        CEnemyStateBlindMove::GoNextPos();
}

void CEnemyStatePatrolInJumps::OnStateUpdate(int frame) {
    if (moveStarted)
        return CEnemyStateBlindMove::OnStateUpdate(frame);
    if (stateTime >= delay) {
        moveStarted = true;
        GoNextPos();
    }
    // The base update doesn't run during the wind-up, so the time for the delay is advanced here.
    UpdateTime(frame);
}

// The count of actions decides to which side the next jump goes. SetAnimBoolValue isn't counted: each jump starts with
// one, so all would go to the same side.
void CEnemyStatePatrolInJumps::OnActionStart(CAgentAction& action) {
    CEnemyStateBlindMove::OnActionStart(action);
    bool counts = !action.As<CAgentActionSetAnimBoolValue>();
    // With a desired count of 2, the first two counted actions raise the count to 2 and the third
    // regenerates, which resets it to 0.
    if (owner->BlackBoard.manualMoveFailedByCollision || (counts && jumpMovesCountDone++ >= desiredJumpMovesCount))
        Regenerate();
}

Vec3 CEnemyStatePatrolInJumps::GetMovePos() {
    bool isRight = jumpMovesCountDone % 2 != 0;
    // With length 4 and angle 40, a jump gains about 3.1 along currentMoveDir and 2.6 to the side.
    return owner->Position() + RotateY(currentMoveDir, isRight ? jumpAngle : -jumpAngle) * jumpLength;
}
