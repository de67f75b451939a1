/*
 * Checks in each frame whether the walker is within reach and reacts by kind. A post that aims
 * redraws its line every frame, while the others wait for a timer and then strike with a camera
 * shake or four random numbers. All effects go through the global game controller, which has to
 * exist by then.
 */
#include "tests/content/steering/CSteeringPost.h"
#include "battle/CGameController.h"
#include "battle/view/CCameraController.h"
#include "battle/view/CFloatingTextController.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "ui/widgets/CCameraShakerBase.h"

DESCRIBE(CSteeringPost, Component)
    FIELDS(kind, walker, walls)
END

constexpr float reach = 5, interval = 0.7f;

void CSteeringPost::OnUpdate() {
    Vec3 guest = walker->Position();
    bool isNear = Distance(guest, Position()) < reach;
    if (kind == ESteeringPost::Aims)
        return Aim(guest, isNear);
    // After a strike at 10 seconds the next one can come at 10.7, and only if the walker is still
    // near.
    if (!isNear || Time::SinceLevelLoad() < nextStrike)
        return;
    nextStrike = Time::SinceLevelLoad() + interval;
    Strike(guest);
}

void CSteeringPost::Strike(Vec3 guest) {
    CGameController& battle = *CGameController::Instance();
    if (kind == ESteeringPost::Shakes)
        battle.CameraController->Shaker()->Shake(0.3f, 6, 1);
    else
        for (int i = 0; i < 4; i++)
            battle.FloatingText()->AddText(static_cast<EFloatingTextPart>(Random::Range(1, 8)), Random::Range(12, 400),
                                           guest + Vec3{Random::Range(-1.0f, 1.0f), 2, 0});
}

void CSteeringPost::Aim(Vec3 guest, bool isNear) {
    CLaserTrajectoryController& lines = *CGameController::Instance()->LasersTrajectoryController();
    // Removes the line of the last frame even when the walker is out of reach, so it vanishes once
    // he leaves.
    lines.ClearRay(line);
    Vec3 from = Position() + Vec3{0, 1.2f, 0};
    Vec3 way = guest - Position();
    // Without the height difference the line runs level, 1.2 above the post.
    if (isNear)
        line = lines.DrawRay(from, Normalized(Vec3{way.x, 0, way.z}), 2, walls, ELaserLineType::Normal);
}
