/*
 * Gives homing rockets their sight and steering. InitWithDir records the start that IsInView
 * measures against, and TurnTo bends the direction in which the base class then moves them.
 */
#include "agents/projectiles/CProjectileAutoRocketAutonomeBase.h"
#include "agents/CAgent.h"
#include "battle/CObjectLayer.h"

DESCRIBE(CProjectileAutoRocketAutonomeBase, CProjectileKinetic)
END

constexpr Vec3 breast{0, 1, 0};

void CProjectileAutoRocketAutonomeBase::InitWithDir(const SShot& shot) {
    startDir = shot.dir;
    startPos = shot.startPosition;
    CProjectileKinetic::InitWithDir(shot);
}

void CProjectileAutoRocketAutonomeBase::OnRicoched(CAgent& next) {
    CProjectileKinetic::OnRicoched(next);
    TryExplode();
}

bool CProjectileAutoRocketAutonomeBase::IsInView(CAgent& agent) const {
    // The enemy must lie ahead of both the start and the rocket itself.
    if (HasHit(&agent) || Dot(agent.Position() - startPos, startDir) < 0 ||
        Dot(agent.Position() - CurrentPosition(), Direction()) < 0)
        return false;
    LayerMask walls =
        LayerMask::Of(CObjectLayer::StaticGeometry()) | LayerMask::Of(CObjectLayer::StaticGeometryPierceable());
    return !Physics::IsBlocked(CurrentPosition(), agent.Position() + breast, walls);
}

void CProjectileAutoRocketAutonomeBase::TurnTo(const CAgent& agent, float step) {
    // The step limits the change of the vector, not an angle, so the direction can be shorter than
    // 1 during a turn.
    SetDirection(MoveTowards(Direction(), Normalized(agent.Position() + breast - CurrentPosition()), step));
}
