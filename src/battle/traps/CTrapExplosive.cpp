/*
 * Rolls on activation whether to set the mine up, then watches the hero's distance and starts one
 * countdown when he is near enough. The countdown shows its parts, waits, takes an explosion from
 * the pool and hides the mine.
 */
#include "battle/traps/CTrapExplosive.h"
#include "agents/CAgent.h"
#include "agents/explosions/CExplosion.h"
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "data/ids/EAbilityId.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/maths/Random.h"
#include "pools/CPoolHolder.h"
#include "run/CPlayerInfo.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/CSoundEngine.h"

DESCRIBE(CTrapExplosive, CExtendedBehaviour)
    FIELDS(spawnChance, detonationStartDistance, detonationDelay, countdownCircle, explosionId, damage, radius, force,
           cameraShakeRadius, cameraShakeForce, cameraShakeDuration, anim)
END

constexpr uint32_t ignitionSound = 2154325708;

void CTrapExplosive::Show(bool state) {
    for (auto& part : {anim, countdownCircle})
        if (part)
            part->GetObject().SetActive(state);
}

void CTrapExplosive::OnRoomActivate(bool state) {
    if (!state)
        return GetObject().SetActive(false);
    if (Random::Value() > spawnChance)
        return;
    detonationStarted = false;
    Show(false);
    GetObject().SetActive(true);
}

void CTrapExplosive::OnUpdate() {
    // A completed room starts no countdown, but one that is running goes on.
    if (detonationStarted || CurrentBattle::IsRoomCompleted())
        return;
    CAgent* hero = CurrentBattle::Hero();
    // Compares squares, which saves the root: a start distance of 3 triggers below 9.
    if (hero && SqrLength(hero->Position() - Position()) < detonationStartDistance * detonationStartDistance)
        StartRoutine(DoDetonate());
}

float CTrapExplosive::DamageToHero() const {
    CPlayerInfo* run = CurrentBattle::RunIfAny();
    float resisted = run ? run->GetSpecialBonuss(EItemSpecialBonus::CollisionResistance, 0) : 0;
    // With a resistance of 0.2, a config value of 1 and Hunter, the share is 0.8 * 0.4 = 0.32, so
    // 50 damage become 16 before the battle's modifier.
    float share = (1 - resisted) * CCloudServices::Value(ERemoteConfigKeys::EnemyAttack).FloatValue;
    if (CurrentBattle::AbilityCount(EAbilityId::Hunter) > 0)
        share *= 0.4f;
    return share * damage * CurrentBattle::IncommingDamageMod();
}

Routine CTrapExplosive::DoDetonate() {
    // Keeps OnUpdate from starting a second countdown during the wait.
    detonationStarted = true;
    Show(true);
    CSoundEngine::PlaySound(ignitionSound, &GetObject());
    // A delay of 2 seconds plays the one-second clip at half speed, so it ends with the wait. A
    // delay of 0 would divide by zero.
    if (countdownCircle && detonationDelay > 0)
        countdownCircle->State().speed = 1 / detonationDelay;
    co_await Seconds(detonationDelay);
    if (auto* explosion = CPoolHolder::Take<CExplosion>(explosionId))
        explosion->Explode(Position(), {0, 1, 0}, nullptr, DamageToHero(), radius, force, cameraShakeRadius,
                           cameraShakeForce, cameraShakeDuration, CObjectLayerMask::Player());
    GetObject().SetActive(false);
}
