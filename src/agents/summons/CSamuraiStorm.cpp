/*
 * Grows a spinning ring from a point and damages enemies in the narrow band along its edge. Init
 * resets the pooled object, and OnUpdate widens the circle, deals damage and decides when to end.
 * The end comes after three seconds or as soon as no enemies are left. ReturnToPool then fades the
 * material while the ring goes on growing, and stops the damage shortly before the object is
 * returned.
 */
#include "agents/summons/CSamuraiStorm.h"
#include "agents/player/HeroSounds.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "engine/CUtils.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

DESCRIBE(CSamuraiStorm, CExtendedBehaviour)
    FIELDS(circleTransform, circleRenderers)
    ATTRIBUTES(NEEDED(circleTransform))
END

constexpr float stormLasts = 3, growth = 12; // seconds; units of width per second
// The band reaches this far to both sides of the circle's edge.
constexpr float bandHalf = 1;
constexpr float damageEnd = 0.28f; // seconds into the fade-out

constexpr int leftBottomCorner = Hash("_LeftBottomCorner"), rightTopCorner = Hash("_RightTopCorner"),
              blendOutAlpha = Hash("_BlendOutAlpha");

template <class T> void CSamuraiStorm::SetParameter(int value, const T& what) {
    for (const Ref<Renderer>& renderer : circleRenderers)
        renderer->OwnMaterial()->Set(value, what);
}

void CSamuraiStorm::Init(Vec3 position, Vec3 leftBottom, Vec3 rightTop) {
    isActive = isDamageActive = true;
    enemyTimers.clear(); // enemies hit by the last use of this pooled object
    GetTransform().SetPosition(position);
    circleTransform->SetLocalRotation({});
    // Width starts at zero and grows by 12 a second, so the radius grows by 6 and is about 18
    // after three seconds.
    circleTransform->SetLocalScale({0, 1, 0});
    destroyTime = Time::SinceLevelLoad() + stormLasts;
    SetParameter(leftBottomCorner, leftBottom);
    SetParameter(rightTopCorner, rightTop);
    SetParameter(blendOutAlpha, 1.0f);
}

void CSamuraiStorm::OnUpdate() {
    float delta = Time::Delta();
    circleTransform->SetLocalScale(circleTransform->LocalScale() + Vec3{1, 0, 1} * (growth * delta));
    circleTransform->SetLocalRotation(circleTransform->LocalRotation() * AngleAxis(ROTATION_SPEED * delta, {0, 1, 0}));
    if (isDamageActive)
        DealDamage();
    CEnemyManager* manager = CurrentBattle::Enemies();
    // The isActive test keeps a second fade from starting, since updates go on during the first.
    if (isActive && (Time::SinceLevelLoad() >= destroyTime || !manager || manager->enemies.empty()))
        Release();
}

void CSamuraiStorm::DealDamage() {
    CEnemyManager* manager = CurrentBattle::Enemies();
    if (!manager)
        return;
    // Static, so the storms share one list and its memory is reused; it is refilled on each call
    // and holds nothing between calls.
    static std::vector<Ref<CAgentEnemy>> present; // a copy: a hit may kill several enemies at once
    present.assign(manager->enemies.begin(), manager->enemies.end());
    Vec3 centre = circleTransform->Position();
    // Widen the ring by the distance its edge moved since the last frame, or a low frame rate would miss enemies.
    const float radius = circleTransform->LocalScale().x / 2, inner = radius - growth / 2 * Time::Delta() - bandHalf;
    for (size_t i = 0; i < present.size(); i++) {
        CAgentEnemy* enemy = present[i].Get();
        if (!enemy || enemy->IsDead())
            continue;
        auto known = std::ranges::find_if(enemyTimers, [&](auto& entry) { return entry.first.Get() == enemy; });
        if (known == enemyTimers.end()) {
            // A newly met enemy starts with a full tick, so the ring can hit it at once instead of
            // 0.3 seconds later.
            known = enemyTimers.emplace(enemyTimers.end(), enemy, DAMAGE_TICK);
        } else {
            known->second += Time::Delta();
            // The small tolerance absorbs rounding: three frames of 0.1 s may add up to slightly
            // less than 0.3.
            if (known->second < DAMAGE_TICK - 1e-4f)
                continue;
        }
        const float distance = CUtils::HorizontalDistance(enemy->CenterPoint(), centre);
        // At radius 6 and a frame of 0.02 s, inner is 6 - 0.12 - 1 = 4.88 and the outer limit 7,
        // so an enemy at 5 is hit and one at 4.5 is not.
        if (distance <= inner || distance >= radius + bandHalf)
            continue;
        // Restarted by a hit only. An enemy outside the band keeps its full timer and is hit as
        // soon as the edge reaches it.
        known->second = 0;
        CSoundEngine::PlaySound(HeroSounds::stormHit, &enemy->GetObject());
        enemy->DoExternalDamage(Floor(Run().BaseDamage()));
    }
}

void CSamuraiStorm::Release() {
    isActive = false;
    StartRoutine(ReturnToPool());
}

Routine CSamuraiStorm::ReturnToPool() {
    for (float passed = 0; passed < DESTROY_DURATION;) {
        passed += Time::Delta();
        SetParameter(blendOutAlpha, std::max(1 - passed / DESTROY_DURATION, 0.0f));
        // At 0.28 of 0.4 seconds the alpha is down to 0.3; from there on the ring is too faint to
        // hurt.
        if (passed > damageEnd)
            isDamageActive = false;
        co_await NextFrame();
    }
    if (CPoolHolder* pools = CPoolHolder::Current())
        pools->others.Return(&GetObject());
}
