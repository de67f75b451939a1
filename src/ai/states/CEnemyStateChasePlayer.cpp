#include "ai/states/CEnemyStateChasePlayer.h"
#include "ai/CAgentAi.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/CObjectLayer.h"
#include "platform/navigation/Navigation.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateChasePlayer, CEnemyStateWithTimer)
    FIELDS(stoppingDistance, moveSpeed, animSpeedMod, checkVisibility, nextState)
END

void CEnemyStateChasePlayer::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    stoppingDistanceSqrt = stoppingDistance * stoppingDistance;
}

void CEnemyStateChasePlayer::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    repathTime = 0;
    owner->Motor->SetMoveSpeed(moveSpeed);
    if (CanAttackPlayer())
        GoToState(nextState);
    else
        Chase();
}

void CEnemyStateChasePlayer::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (CanAttackPlayer())
        GoToState(nextState);
    else
        Chase();
}

bool CEnemyStateChasePlayer::CanAttackPlayer() {
    Vec3 hero = Player().GetTransform().Position();
    Vec3 offset = hero - owner->Position();
    if (Dot(offset, offset) >= stoppingDistanceSqrt)
        return false;
    LayerMask walls = CObjectLayerMask::StaticGeometry() | LayerMask::Of(CObjectLayer::Water());
    return !checkVisibility || !Physics::IsBlocked(owner->CenterPoint(), hero + Vec3{0, 1, 0}, walls);
}

Vec3 CEnemyStateChasePlayer::GetSteeringPoint() { return Player().GetTransform().Position(); }

// Targets a position behind the hero, so that the fighter doesn't stop in front of him.
void CEnemyStateChasePlayer::Chase() {
    float now = Time::SinceLevelLoad();
    if (now < repathTime)
        return;
    repathTime = now + 0.5f;
    Vec3 point = GetSteeringPoint();
    if (auto ground = Navigation::Nearest(point + Normalized(point - owner->GetTransform().Position()), 10))
        StartAction(CAgentActionChaseAi::Get(owner.Get(), *ground, animSpeedMod));
}
