#pragma once
#include "agents/CAgent.h"
#include "ai/CAiShootPoint.h"
#include "ai/CBlackBoard.h"
#include "data/ids/EEnemyStateId.h"
#include "engine/pools/IPoolable.h"
#include "platform/core/OrderedMap.h"
#include <functional>
#include <optional>

class BuildContext;
class CAgentActionFireLaserAi;
class CAgentActionFireMeleeAi;
class CAgentActionFireMeleeAiInAngle;
class CAgentActionFreeze;
class CAgentActionTeleport;
class CAiStateBase;
class CConfigAi;
class CConfigEnemyWeapon;
class CEnemyCollider;
class CEnemyMotorBase;
class CShaderEffectBehavir;
class Collider;
class NavAgent;
class CharacterController;
enum class EAiId : int32_t;
enum class EEnemyWeapon : int32_t;

// Base of all fighters with an AI: enemies, bosses and companions. One state is current; it starts actions, which this
// class carries out: movement (through the motor), shots, melee attacks. Inactive fighters wait in the enemy pool.
class CAgentAi : public CAgent, public IPoolable {
    DESCRIBED(CAgentAi)

public:
    // Lifecycle: created by the pool, spawned by CEnemyManager, active after ActivateAi.
    void OnPoolInit() override;
    void OnGetFromPool() override { isOutOfPool = true; }
    void OnReturnToPool() override;
    void Init() override;
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    virtual void ActivateAi(float delay); // 0: immediately, even if a state is running
    bool IsDead() const override { return CAgent::IsDead() || !isOutOfPool; }
    bool IsActive() const override { return currentState; }

    // States. Selecting a slot without a state makes the fighter idle; a dead one accepts only `None`. A state is never
    // ended during its own update: events in it, including death, take effect after the update.
    void SetState(EEnemyStateId state);
    void RequestState(EEnemyStateId state); // called by the current state; ignored if its update also caused an event
    CAiStateBase* CurrentState() const { return currentState; }
    bool HasState(EEnemyStateId state) const { return states.Has(state); }
    virtual void LoadBalancedUpdate(); // called by CEnemyManager, not in every frame

    // A weapon from the config; null if the fighter doesn't have it. Throws if it isn't a T.
    template <class T> T* GetWeapon(EEnemyWeapon weapon) const {
        CConfigEnemyWeapon* found = FindWeapon(weapon);
        if (!found)
            return nullptr;
        T* wanted = dynamic_cast<T*>(found);
        Require(wanted, "This weapon has another type");
        return wanted;
    }
    CAiShootPoint& GetRangedShootPoint(int index); // clamped to the last one
    Vec3 GetRangedShootPointPosition(int index);
    size_t ShootPointCount() const { return rangedShootPoints.size(); }
    Transform& MeleeShootPoint() const; // the fighter's own transform if none is authored
    std::string GetCurrentWeaponDamage() const;

    void SetFreeze(float duration, bool force); // bosses only if `force` is set
    void SetActiveRenderes(bool state);
    void SetActiveDebuffEffects(bool state); // its flames and ice
    void SetActiveReplacementGraphics(int graphicsId, bool state);
    virtual void SetActiveProjectileCollisions(bool state); // false: it can't be touched or hit
    virtual void SetActivePhysicsColliders(bool state);
    virtual void OnTeleport(CAgentActionTeleport& action);

    EAiId AiId() const;
    std::string HealthBarLabel() const override;
    EHealthBar HealthBarId() const override { return EHealthBar::Hostile; }
    float DodgeChance() const override;
    IIHaveSphereCollider* CollisionOwner() const override;
    CEnemyCollider* GetEnemyCollider() const { return enemyCollider.Get(); }
    CAnimatorControllerBase* AnimController() const { return animController.Get(); }
    bool CanBeSlowedDownBySand() const override;
    float GetMovespeedMod() override;
    float DeltaTime() const; // of this frame; smaller while frozen

    void SetHealth(float newHealth, bool canInvokeDead, bool instaKill) override;
    void Lean(Vec3 impact); // in the direction of an impact, for a moment
    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) override;
    void OnHitZoneExplosionHit(CExplosion& explosion) override;
    SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) override;
    SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hitAgent) override;

    bool DebugAgent() const { return debugAgent; }

    // The content build refuses fighters that lack one of these two.
    Ref<CConfigAi> Config;
    Ref<CEnemyMotorBase> Motor;

    Ref<CShaderEffectBehavir> ShaderEffectBehavir;
    CBlackBoard BlackBoard;
    float FreezeValue = 0; // 1 while frozen, then falling to 0

    // Checks that the template matches its config: states, weapons, shoot points.
    virtual void OnBuild(BuildContext& context);

protected:
    void OnUpdate() override;
    void OnDestroy() override;
    void OnActionHandler(CAgentAction& action) override;
    void OnDebuffStart(EDebuffType type) override;
    void OnDebuffEnd(EDebuffType type) override;
    virtual void OnDie(float victimDamage);
    virtual Routine DoDestroyBody();
    virtual bool AcceptsStates() const { return !IsDead(); }
    void ShowHealthBar(bool state);
    void EnterInitialState();
    void ReturnBody();

    // authored
    bool debugAgent = false;
    Ref<Transform> meleeShootPoint;
    std::vector<CAiShootPoint> rangedShootPoints;
    Ref<Collider> physicsCollider; // optional
    std::vector<Ref<SceneObject>> replacementModels;

    Ref<CEnemyCollider> enemyCollider;
    Ref<NavAgent> navAgent;
    Ref<CharacterController> charController;

private:
    void CreateStates();
    void ResetState();
    void Enter(EEnemyStateId state);
    void AfterUpdate(std::function<void()> effect); // runs immediately outside of a state update
    void FinishUpdate();
    void GoIdle();
    void OnPlayerAction(CAgentAction& action);
    void HandleStart(CAgentAction& action);
    void HandleEnd(CAgentAction& action);
    void StartFreeze(CAgentActionFreeze& action);
    void ReturnFreezeParticle();
    void FireMelee(CAgentActionFireMeleeAi& action);
    void FireMeleeInAngle(CAgentActionFireMeleeAiInAngle& action);
    void FireLaser(CAgentActionFireLaserAi& action);
    void ApplyExplosionDebuff(const CExplosion& explosion);
    Routine DoActivate(float delay);
    CConfigEnemyWeapon* FindWeapon(EEnemyWeapon weapon) const;
    void CheckNeeds(const CAiStateBase& state, const CConfigAi& config, BuildContext& context) const;

    CAiStateBase* currentState = nullptr;
    OrderedMap<EEnemyStateId, CAiStateBase*> states; // own copies of the states in the config
    bool isUpdating = false;
    std::optional<EEnemyStateId> requestedState; // set by the state during its update
    std::vector<std::function<void()>> effects;  // events during the state's update
    OrderedMap<EEnemyWeapon, Ref<CConfigEnemyWeapon>> weaponsDb;
    CAgentActionFreeze* freezeAction = nullptr;
    Ref<SceneObject> freeze; // ice effect around the fighter
    CBlockers::Hold movementBlocekr, deathMovementBlocker;
    bool isOutOfPool = false;
};
