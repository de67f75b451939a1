/*
 * Moves a fighter along one straight line and then goes to the authored next state. GoNextPos aims
 * at the hero if he is noticed, and otherwise asks GetMovePos for a random direction. Walls met by
 * one movement steer the next: their normals are kept on the blackboard or in
 * lastPathSearchHitNormal until GetMovePos uses them up.
 */
#include "ai/states/CEnemyStateBlindMove.h"
#include "ai/CAgentAi.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/IIHaveCollider.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Transform.h"
#include <utility>

DESCRIBE(CEnemyStateBlindMove, CEnemyStateWithTimer)
    FIELDS(moveDistance, playerDetectRadius, moveSpeed, animSpeedMod, nextState)
END

void CEnemyStateBlindMove::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    // Squared once here for the distance test in NoticesPlayer.
    playerDetectRadiusSqrt = playerDetectRadius * playerDetectRadius;
}

void CEnemyStateBlindMove::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    owner->Motor->SetMoveSpeed(moveSpeed);
    GoNextPos();
}

bool CEnemyStateBlindMove::IsAtTarget() const { return owner->Motor->IsInTargetDestination(); }

void CEnemyStateBlindMove::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (IsAtTarget() || HasRunIntoPlayer())
        GoToState(nextState);
}

// Needed because the colliders keep both from reaching each other's position.
bool CEnemyStateBlindMove::HasRunIntoPlayer() const {
    constexpr float armLength = 0.9f;
    const IIHaveSphereCollider *body = owner->CollisionOwner(), *hero = Player().CollisionOwner();
    return isChasingPlayer && body && hero &&
           CUtils::HorizontalDistance(owner->Position(), Player().Position()) <
               body->Radius() + hero->Radius() + armLength;
}

bool CEnemyStateBlindMove::NoticesPlayer() const {
    Vec3 offset = Player().Position() - owner->Position();
    // The sign has to be tested separately, because squaring loses it: a radius of -1 would
    // otherwise notice a hero within 1 unit.
    return playerDetectRadius > 0 && Dot(offset, offset) < playerDetectRadiusSqrt &&
           !Physics::IsBlocked(owner->CenterPoint(), Player().CenterPoint(), CObjectLayerMask::StaticGeometry());
}

void CEnemyStateBlindMove::GoNextPos() {
    // Kept for HasRunIntoPlayer, which must not end a random movement that merely passes the hero.
    // The target is his position at this moment and doesn't follow him.
    isChasingPlayer = NoticesPlayer();
    Vec3 target = isChasingPlayer ? Player().Position() : GetMovePos();
    StartAction(CAgentActionMoveAi::Get(owner.Get(), target, animSpeedMod));
}

Vec3 CEnemyStateBlindMove::GetMovePos() {
    CBlackBoard& board = owner->BlackBoard;
    // A collision during the last movement takes precedence over a wall found by the ray. The
    // exchange clears the flag, so one collision turns the fighter once. Up to 70 degrees to
    // either side of the normal always leads away from the wall, as 90 would run along it.
    if (std::exchange(board.manualMoveFailedByCollision, false))
        lastMoveDir = RotateY(board.lastStaticCollisionHitNormal, Random::Range(-70.0f, 70.0f));
    else if (lastPathSearchHitNormal)
        lastMoveDir = RotateY(*std::exchange(lastPathSearchHitNormal, std::nullopt), Random::Range(-70.0f, 70.0f));
    else
        lastMoveDir = RotateY({0, 0, 1}, Random::Range(0.0f, 360.0f));

    float length = moveDistance.Value();
    Vec3 from = owner->CenterPoint();
    // A movement that would hit a wall is cut short there, and the normal is stored so that the
    // next one leaves the wall.
    if (auto wall = Physics::Ray(from, lastMoveDir, length, CObjectLayerMask::StaticGeometry())) {
        lastPathSearchHitNormal = wall->normal;
        return wall->point;
    }
    return from + lastMoveDir * length;
}
