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

static bool IsStraightPath(Vec3 from, Vec3 to) {
    static std::vector<Vec3> corners;
    return Navigation::FindPath(from, to, Navigation::All, corners) && corners.size() <= 2;
}

// Targets a position behind the hero, so that the fighter doesn't stop in front of him. If the path there isn't
// straight, it targets the hero himself: around an obstacle, the position behind him can change sides with each step,
// and the fighter would run up and down.
void CEnemyStateChasePlayer::Chase() {
    constexpr float within = 10;
    float now = Time::SinceLevelLoad();
    if (now < repathTime)
        return;
    repathTime = now + 0.5f;
    const Vec3 from = owner->GetTransform().Position(), point = GetSteeringPoint();
    auto ground = Navigation::Nearest(point + Normalized(point - from), within);
    if (ground && !IsStraightPath(from, *ground))
        ground = Navigation::Nearest(point, within);
    if (ground)
        StartAction(CAgentActionChaseAi::Get(owner.Get(), *ground, animSpeedMod));
}
