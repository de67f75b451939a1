/*
 * Picks a sideways target for each movement, based on the axis nearest to the current velocity,
 * and checks after each base update whether the hero is in the way. Rays against static geometry
 * steer the choice away from walls. Water counts as an obstacle only for the attack.
 */
#include "ai/states/CEnemyStatePatrolInStraighLines.h"
#include "ai/CAgentAi.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/CObjectLayer.h"
#include "engine/CUtils.h"
#include "platform/maths/Random.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStatePatrolInStraighLines, CEnemyStateBlindMove)
END

void CEnemyStatePatrolInStraighLines::OnStateUpdate(int frame) {
    CEnemyStateBlindMove::OnStateUpdate(frame);
    TryCharge();
}

void CEnemyStatePatrolInStraighLines::TryCharge() {
    Vec3 hero = Player().Position(), direction = Normalized(owner->Motor->Velocity());
    float ahead = Dot(CUtils::HorizontalVec3(hero - owner->Position()), direction);
    LayerMask walls = CObjectLayerMask::StaticGeometry() | LayerMask::Of(CObjectLayer::Water());
    if (ahead > 0 && Distance(owner->Position() + direction * ahead, hero) < 2 &&
        !Physics::IsBlocked(owner->CenterPoint(), Player().CenterPoint(), walls))
        GoToState(EEnemyStateId::RootMotionAttack);
}

Vec3 CEnemyStatePatrolInStraighLines::GetGuarantedStraightDir(Vec3 input) {
    // The limit exceeds 45 degrees, so neighbouring axes overlap and the order decides: 47 degrees
    // from +z towards +x still gives +z.
    for (Vec3 axis : {Vec3{0, 0, 1}, Vec3{-1, 0, 0}, Vec3{1, 0, 0}})
        if (Angle(axis, input) < 50)
            return axis;
    return {0, 0, -1};
}

// To the left or right, away from a wall nearby.
Vec3 CEnemyStatePatrolInStraighLines::GetRandDir(Vec3 currentDir) const {
    Vec3 side = RotateY(GetGuarantedStraightDir(Normalized(CUtils::HorizontalVec3(currentDir))), 90);
    auto avoidWall = [&] {
        if (Physics::Ray(owner->CenterPoint(), side, 3, CObjectLayerMask::StaticGeometry()))
            side = -side;
    };
    if (Random::Value() <= 0.5f) {
        side = -side;
        avoidWall();
    }
    // If just one side has a wall within 3, the clear side results, whatever the roll. With walls
    // on both sides, the result can face one, so GetMovePos probes again.
    avoidWall();
    return side;
}

Vec3 CEnemyStatePatrolInStraighLines::GetMovePos() {
    Vec3 velocity = owner->Motor->Velocity(), from = owner->CenterPoint();
    lastMoveDir = GetRandDir(velocity);
    float length = moveDistance.Value();
    auto isWalled = [&](Vec3 direction) {
        auto wall = Physics::Ray(from, direction, 2, CObjectLayerMask::StaticGeometry());
        if (wall)
            lastPathSearchHitNormal = wall->normal;
        return wall.has_value();
    };
    Vec3 direction = lastMoveDir;
    // The opposite side is probed only if the first is blocked. If both are, a fixed side is
    // taken, so there is still a target.
    if (isWalled(direction))
        direction = isWalled(-lastMoveDir) ? RotateY(GetGuarantedStraightDir(velocity), 90) : -lastMoveDir;
    return from + direction * length;
}

void CEnemyStatePatrolInStraighLines::AddNextStates(std::vector<EEnemyStateId>& next) const {
    CEnemyStateBlindMove::AddNextStates(next);
    next.push_back(EEnemyStateId::RootMotionAttack);
}
