/*
 * Lets a pimple swell at a random speed until it passes the limit, then fires a fan of shots and
 * an explosion and hides it. The tongue calls UpdateRenderer, which does the growing;
 * OnPimpleAttack switches it on and off, and each switch on starts again from the smallest size.
 * Init must come first, because Fire uses the owner.
 */
#include "ai/bosses/CBossHatterPimple.h"
#include "ai/AiSounds.h"
#include "ai/CAgentEnemy.h"
#include "ai/Shots.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/maths/Random.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CBossHatterPimple, CExtendedBehaviour)
    FIELDS(attackAngle)
END

constexpr Vec2 BLEND_SPEED_RANGE{15, 20}, SEGMENT_ANGLE_RANGE{45, 160};
constexpr float ripe = 100;

void CBossHatterPimple::Init(CAgentEnemy& newOwner) {
    isActive = false;
    owner = &newOwner;
    meshRenderer = InChildren<Renderer>(true);
    if (meshRenderer)
        meshRenderer->SetEnabled(false);
}

void CBossHatterPimple::OnPimpleAttack(bool active) {
    isActive = active;
    if (meshRenderer)
        meshRenderer->SetEnabled(active);
    if (active)
        ResetIntro();
}

void CBossHatterPimple::ResetIntro() {
    blendWeight = 0;
    // At 15 to 20 per second it takes between 5 and about 6.7 seconds to reach 100.
    blendSpeed = Random::Range(BLEND_SPEED_RANGE.x, BLEND_SPEED_RANGE.y);
    segmentAngle = Random::Range(SEGMENT_ANGLE_RANGE.x, SEGMENT_ANGLE_RANGE.y);
    RefreshSize();
}

void CBossHatterPimple::RefreshSize() {
    constexpr float smallest = 0.25f;
    // A weight of 50 gives 0.25 + 0.75 * 0.5 = 0.625. The limit is needed because the last step
    // may go past 100.
    float size = smallest + (1 - smallest) * std::min(blendWeight / ripe, 1.0f);
    if (meshRenderer)
        meshRenderer->GetTransform().SetLocalScale({size, size, size});
}

void CBossHatterPimple::UpdateRenderer() {
    if (!isActive)
        return;
    // Checked before growing, so the full size is set for a frame before the burst.
    if (blendWeight > ripe) {
        Fire();
        return OnPimpleAttack(false);
    }
    blendWeight += blendSpeed * Time::Delta();
    RefreshSize();
}

void CBossHatterPimple::Fire() {
    Vec3 position = Position(), side = RotateY({0, 0, 1}, attackAngle);
    // Adding 1 - position.y puts the target at height 1 like the origin, so the fan is level
    // however high the pimple sits.
    Shots::Fan(*owner,
               {.weapon = EEnemyWeapon::BossHatterTongue,
                .origin = {position.x, 1, position.z},
                .target = position + side + Vec3{0, 1 - position.y, 0},
                .hiddenDistance = 2,
                .sound = AiSounds::spines},
               side, segmentAngle, ATTACK_COUNT);
    // Without this weapon the explosion still happens, with 0 damage.
    auto* slime = owner->GetWeapon<CConfigEnemyWeapon>(EEnemyWeapon::BossHatterTongue);
    Shots::Explode(*owner, {.id = EExplosionId::Pimple,
                            .position = position,
                            .damage = slime ? slime->damage : 0,
                            .radius = 4,
                            .force = 5,
                            .cameraShakeRadius = 2,
                            .cameraShakeForce = 1,
                            .cameraShakeDuration = 1,
                            .hurts = CObjectLayerMask::Player()});
}
