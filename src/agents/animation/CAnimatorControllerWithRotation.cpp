/*
 * Feeds the animator a signed turning angle and a moving flag each frame, after the enemy
 * controller's own update.
 */
#include "agents/animation/CAnimatorControllerWithRotation.h"
#include "engine/CUtils.h"
#include "platform/animation/Animator.h"
#include "platform/scene/Time.h"

DESCRIBE(CAnimatorControllerWithRotation, CAnimatorControllerEnemy)
END

void CAnimatorControllerWithRotation::OnUpdate() {
    CAnimatorControllerEnemy::OnUpdate();
    if (!anim)
        return;
    Vec3 target = Normalized(CUtils::HorizontalVec3(GetTargetDir()));
    Vec3 forward = Normalized(CUtils::HorizontalVec3(ForwardDir()));
    // The sign of the cross product tells the side: target (1,0,0) with forward (0,0,1) gives 1,
    // swapped they give -1. Straight ahead counts as positive.
    float side = target.x * forward.z - target.z * forward.x >= 0 ? 1.0f : -1.0f;
    anim->SetFloat(RotationeValueHash, side * Angle(target, forward) / 90, 4 * Time::Delta(), Time::Delta());
    anim->SetFloat(MoveValueHash, IsMoving() ? 1.0f : 0.0f, Time::Delta(), Time::Delta());
}
