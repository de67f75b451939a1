/*
 * Replaces death at 0 health by a countdown. SetHealth notices the empty health, locks the enemy
 * and starts CountDown, which plays the ring, explodes and then adds the die action. While
 * lockDeath is set, hits are ignored, new states are refused and the check for a fall through the
 * floor is off. DoSpawn clears the lock for the next life.
 */
#include "ai/CAgentEnemyExplosion.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionPlayAnim.h"
#include "agents/explosions/CExplosion.h"
#include "ai/AiSounds.h"
#include "data/records/CConfigEnemyWeaponExplodable.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/content/BuildContext.h"
#include "platform/navigation/NavAgent.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAgentEnemyExplosion, CAgentEnemy)
    FIELDS(countdownCircle, weaponId, explosionDelay)
    ATTRIBUTES(NEEDED(countdownCircle))
END

void CAgentEnemyExplosion::Init() {
    CAgentEnemy::Init();
    auto* weapon = GetWeapon<CConfigEnemyWeaponExplodable>(weaponId);
    Require(weapon, "An exploding enemy needs an explodable weapon");
    countdownCircle->GetObject().SetActive(false);
    // The ring is scaled by the weapon's radius, so a radius of 3 gives a scale of 3 and the ring
    // follows the data.
    countdownCircle->GetTransform().SetLocalScale(Vec3{1, 1, 1} * weapon->radius);
}

void CAgentEnemyExplosion::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    // Both locks may remain from the countdown of the previous life, so they are cleared before
    // the base sets the enemy up.
    lockDeath = false;
    SetImmortal(false, immortalityLock);
    CAgentEnemy::DoSpawn(newPosition, rotation, initialHealth);
    countdownCircle->GetObject().SetActive(false);
}

void CAgentEnemyExplosion::OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) {
    if (!lockDeath)
        CAgentEnemy::OnHitZoneHit(projectile, hitZone, position);
}

void CAgentEnemyExplosion::SetHealth(float newHealth, bool canInvokeDead, bool instaKill) {
    CAgentEnemy::SetHealth(newHealth, canInvokeDead, instaKill);
    // An instant kill has already left it dead and needs no countdown. Testing lockDeath keeps
    // later health changes from starting a second one.
    if (!canInvokeDead || lockDeath || Health() > 0 || IsDead())
        return;
    // Must come before lockDeath is set, because AcceptsStates refuses changes from then on.
    SetState(EEnemyStateId::None);
    lockDeath = true;
    if (navAgent)
        navAgent->SetEnabled(false);
    SetImmortal(true, immortalityLock);
    StartRoutine(CountDown());
}

Routine CAgentEnemyExplosion::CountDown() {
    countdownCircle->GetObject().SetActive(true);
    countdownCircle->Play();
    // Stretches the clip over the delay: at 2.2 seconds the speed is about 0.45, so a clip of one
    // second fills the countdown. The lower limit prevents a division by 0.
    countdownCircle->State().speed = 1 / std::max(explosionDelay, 0.01f);
    AgentActionHandler.AddAndFinish(CAgentActionPlayAnim::Get(this, "Attack", 0.1f, 0));
    CSoundEngine::PlaySound(AiSounds::attack, &GetObject());
    co_await Seconds(explosionDelay);
    Explode();
    AgentActionHandler.Add(CAgentActionDie::Get(this, 999));
}

void CAgentEnemyExplosion::Explode() {
    // Init has already required this weapon, so it isn't tested again.
    auto* weapon = GetWeapon<CConfigEnemyWeaponExplodable>(weaponId);
    if (auto* explosion = CPoolHolder::Take<CExplosion>(weapon->explosionId))
        explosion->Explode(Position(), {0, 1, 0}, this, weapon->damage, weapon->radius, weapon->force,
                           weapon->cameraShakeRadius, weapon->cameraShakeForce, weapon->cameraShakeDuration,
                           weapon->damageGeometryCollisionMask | weapon->staticGeometryCollisionMask);
}

// No corpse remains.
Routine CAgentEnemyExplosion::DoDestroyBody() {
    ReturnBody();
    co_return;
}

void CAgentEnemyExplosion::OnBuild(BuildContext& context) {
    CAgentEnemy::OnBuild(context);
    if (explosionDelay < 0.45f)
        context.Error("The countdown is too short to run away", this);
}
