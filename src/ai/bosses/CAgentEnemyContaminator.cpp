/*
 * A timer beside the state machine starts the mortar shots: LoadBalancedUpdate checks the due
 * time, DoFireMortar plays the animation and starts the FireMortar routine, which launches the
 * shell half a second later. DoSpawn sets the first due time, and death cancels a shell that is
 * still waiting.
 */
#include "ai/bosses/CAgentEnemyContaminator.h"
#include "agents/actions/CAgentActionPlayAnim.h"
#include "ai/AiSounds.h"
#include "ai/Shots.h"
#include "ai/bosses/BossFloor.h"
#include "battle/CParticleSystem.h"
#include "data/ids/EEnemyWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CAgentEnemyContaminator, CAgentEnemy)
    FIELDS(slimeProjectileFireCadency, mortarMuzzle)
    ATTRIBUTES(NEEDED(mortarMuzzle))
END

void CAgentEnemyContaminator::Init() {
    CAgentEnemy::Init();
    mortarMuzzle->Init();
}

void CAgentEnemyContaminator::DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) {
    CAgentEnemy::DoSpawn(newPosition, rotation, initialHealth);
    GenerateNextFireTime();
}

void CAgentEnemyContaminator::GenerateNextFireTime() {
    nextSlimeFireTime = Time::SinceLevelLoad() + slimeProjectileFireCadency;
}

// Not before it is active, or it would fire during its introduction.
void CAgentEnemyContaminator::LoadBalancedUpdate() {
    CAgentEnemy::LoadBalancedUpdate();
    // The due time doesn't move while there is no state. Spawned at 10 s with a cadency of 2, it
    // is due after 12; if the first state comes at 15, it fires then.
    if (!CurrentState() || nextSlimeFireTime >= Time::SinceLevelLoad())
        return;
    DoFireMortar();
    // Counted from now and not from the old due time, so a late update doesn't lead to two shots
    // in a row.
    GenerateNextFireTime();
}

void CAgentEnemyContaminator::DoFireMortar() {
    constexpr int tank = 1; // animator layer of the tank
    mortarRoutine = StartRoutine(FireMortar());
    AgentActionHandler.AddAndFinish(CAgentActionPlayAnim::Get(this, "Fire1", 0.05f, tank));
}

Routine CAgentEnemyContaminator::FireMortar() {
    co_await Seconds(0.5f);
    mortarMuzzle->Play();
    Shots::Fire(*this, {.weapon = EEnemyWeapon::BossContaminatorGunMortar,
                        .origin = mortarMuzzle->Position(),
                        .delay = 0.15f,
                        .target = BossFloor::RandomPosition({.left = 4, .right = 5, .near = 2, .far = 17}),
                        .sound = AiSounds::volley});
}

void CAgentEnemyContaminator::OnDie(float victimDamage) {
    CAgentEnemy::OnDie(victimDamage);
    // Without this, a boss killed in the half second before the shot would still fire.
    StopRoutine(mortarRoutine);
}
