#pragma once
#include "agents/CAgent.h"
#include "platform/scene/Routine.h"
#include "run/CUniformRandomDistribution.h"
#include <optional>
#include <utility>

class CAgentActionIdle;
class CAgentActionMove;
class CAgentActionRevive;
class CAgentAi;
class CBoomerangManager;
class CEnemyManager;
class CExorcismController;
class CParticleSystem;
class CPlayerBlades;
class CPlayerCollider;
class CPlayerImmortalityGrpahics;
class CPlayerInvicibleStarAbility;
class CPlayerMotor;
class CPlayerShieldAbility;
class CPlayerWeaponController;
class CRoomControllerBase;
class Particles;
enum class EDemonType : int32_t;
enum class EHighlightEffectId : int32_t;
enum class EAbilityId : int32_t;
enum class EEnemyWeapon : int32_t;

// The hero: the only fighter controlled by the player. His stats are in the run (CPlayerInfo), which is saved. This
// class holds his components, damage, healing, death and revival.
class CPlayer : public CAgent {
    DESCRIBED(CPlayer)

public:
    // The same attacker can hurt the hero only once within this time, with any attack.
    static constexpr float MIN_TIME_BETWEEN_PROJECTILE_HITS_TO_APPLY_DAMAGE_IN_SECS = 1;

    // Lifecycle
    void Init() override; // when the battle is set up, before there is a room
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    void Revive(bool isExtraLive);
    void CollectXp(); // collects XP that is still flying to him
    bool IsReviving() const { return revive; }

    // Health, stored in the run
    float Health() const override;
    float MaxHp() const override;
    void SetHealth(float newHealth, bool canInvokeDead, bool instaKill) override;
    void Heal(int amount);
    void TryShowImmortalityDisablingGraphics(); // shows that immortality ends soon, unless something else keeps it up
    EHealthBar HealthBarId() const override { return EHealthBar::Player; }

    // Abilities learned in this run
    void AddAbility(EAbilityId ability);
    bool HaveAbility(EAbilityId ability) const { return GetActiveAbilitiesCount(ability) > 0; }
    int GetActiveAbilitiesCount(EAbilityId ability) const;
    float GetDodgeRageBonus() const;
    float GetDamageRageBonus() const;      // factor of his damage
    float GetAttackSpeedRageBonus() const; // factor of the time between two shots
    float DodgeChance() const override;    // at most 0.8
    float Damage() const;
    float GetMovespeedMod() override;

    // Incoming damage: CPlayerDamage.cpp
    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) override;
    void OnHitZoneExplosionHit(CExplosion& explosion) override;
    void OnMeleeHit(CAgent* causer, EEnemyWeapon weapon) override;
    void OnCollisionTick(IIHaveCollider& causer) override;
    void OnCollisionDamageTick(IIHaveCollider& causer) override;
    void DoExternalDamage(int damage) override;
    bool TryTakeDamageFromEnemy(const CAgent* attacker); // true at most once a second for each attacker

    // Outgoing damage, computed when a shot hits, not when it is fired: CPlayerDamage.cpp
    SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) override;
    SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hitAgent) override;
    bool IsInstaKill(const CAgent* hitAgent); // a new random result at each call

    // Movement, for enemies that aim ahead of him
    Vec3 Velocity() const override;
    Vec3 PredictionVelocity() const;
    IIHaveSphereCollider* CollisionOwner() const override;
    CPlayerWeaponController* WeaponController() const { return weaponController.Get(); }
    CPlayerMotor* Motor() const { return motor.Get(); }

    // Super items: CPlayerAttacks.cpp
    void FireGrenadeSuperItem(float damage);
    void FireMolotovSuperItem(float damage);
    void PlayFreezeWaveParticle();
    void PlayTimeMachineParticle(float duration, float timeScale);
    void PlayBoxerParticle();
    void UseBlades(bool state);
    void FoldBlades();
    bool IsExorcismDemonAbilityActive(EDemonType demon) const;

    void PlayHealParticle();
    void PlayExtraLiveParticle();
    void PlayGodsLoveParticle();

protected:
    void OnUpdate() override;
    void OnDestroy() override;
    void OnActionHandler(CAgentAction& action) override;
    void ShowFloatingText(float, bool) override {} // see ShowPain
    void StoreHealth(float newHealth) override;
    void OnImmortalityChanged() override;

private:
    void FindCompanions();
    void Subscribe();

    void UpdateRevive();
    void UpdateInput();
    void KeepInRoom();
    Routine DoReviveImmortality();
    void OnReviveAction(CAgentActionRevive& action);

    bool TryDodge();
    bool TryBurn();
    void TryRevenge(CAgent* attacker);
    bool TrySecondChance(float newHealth);
    bool TryInstaKill(const CAgent* victim);
    SProjectileHitInfo RollDamage(std::optional<float> extraChance, float factor, float base);

    // Attacks added by abilities: CPlayerAttacks.cpp. They do nothing if the target no longer exists.
    void FireThreeAutoRockets(CAgent* target);
    void FireGrenadeMadness(CAgent* target);
    void FireLoneWolf(CAgent* target);
    void FireCloseAirSupport(CAgent* target);
    void FireSamuraiStorm(CAgent* target);
    void Throw(Vec3 direction, float damage, float speed, float radius); // a grenade
    static void PlayEffect(const Ref<CParticleSystem>& effect);
    Routine DoPlayTimeMachine(float duration, float timeScale);
    void AddSuperItemCooldownOnRoomComplete();
    void StartAbility(EAbilityId ability); // starts the abilities that act by themselves

    void ShowPain(float damage);
    void Shake(float duration, float speed, float magnitude);
    void ShowHighlight(EHighlightEffectId effect);

    void OnEnemyRemoved(CEnemyManager* manager, CAgentAi* enemy);
    void OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted);
    void OnRoomChanged(CRoomControllerBase* room);
    void OnMaxHealthChanged(int newValue, int change);
    void OnHighlightFired(EHighlightEffectId effect);
    void OnNewLevelAnimComplete(int level);
    Routine DoAddXp(int xp);
    Routine ShowForAWhile(Ref<SceneObject> effect);

    // authored
    Ref<SceneObject> healParticle;
    Ref<Particles> godsLoveParticle;
    Ref<SceneObject> extraLiveParticle;
    Ref<SceneObject> secondChance;

    Ref<CParticleSystem> freezeWaveParticle, timeMachineParticle, boxerParticle;
    Ref<CPlayerShieldAbility> shieldAbility;
    Ref<CPlayerInvicibleStarAbility> invicibleStarAbility;
    Ref<CPlayerBlades> bladesAbility;
    Ref<CBoomerangManager> boomerangManager;

    Ref<CPlayerMotor> motor;
    Ref<CExorcismController> exorcismController;
    Ref<CPlayerCollider> collisionDetector;
    Ref<CPlayerWeaponController> weaponController;
    Ref<CPlayerImmortalityGrpahics> immortalityGraphics;
    std::vector<Ref<Particles>> healParticles;

    CAgentActionIdle* idleAction = nullptr;
    CAgentActionMove* moveAction = nullptr;
    CAgentActionRevive* revive = nullptr;
    RoutineHandle reviveImmortailityTimer;
    int pendingXp = 0;

    CUniformRandomDistribution critRandom;
    CUniformRandomDistribution oneShootOneKillRandom;
    float lastOneShootOneKillTime = 0, nextBurnTime = 0;
    std::vector<std::pair<int, float>> projectileHitTime; // attacker id, and when it can hurt him again
};
