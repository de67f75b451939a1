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

// A fighter who thinks for himself: enemy, boss or companion. One of his states is current; it gives him actions, and
// he carries them out: moves by his motor, fires, strikes. Between two lives he waits in the enemies' pool.
class CAgentAi : public CAgent, public IPoolable {
    DESCRIBED(CAgentAi)

public:
    CAgentAi();
    ~CAgentAi() override;

    // Life: made by the pool, spawned by CEnemyManager, awake from ActivateAi on.
    void OnPoolInit() override;
    void OnGetFromPool() override { isOutOfPool = true; }
    void OnReturnToPool() override;
    void Init() override;
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    virtual void ActivateAi(float delay); // 0: at once, whatever he does
    bool IsDead() const override { return CAgent::IsDead() || !isOutOfPool; }
    bool IsActive() const override { return currentState; }

    // His mind. A slot without a state leaves him idle; the dead accept only `None`. A state is never ended within its
    // own turn: what happens to him there, his death included, takes effect when the turn is over.
    void SetState(EEnemyStateId state);
    void RequestState(EEnemyStateId state); // as his state wishes; what has happened to him in its turn counts more
    CAiStateBase* CurrentState() const { return currentState; }
    bool HasState(EEnemyStateId state) const { return states.Has(state); }
    virtual void LoadBalancedUpdate(); // his turn

    // Of his config, null when he doesn't carry it. One of another kind than T is a programming error.
    template <class T> T* GetWeapon(EEnemyWeapon weapon) const {
        CConfigEnemyWeapon* found = FindWeapon(weapon);
        if (!found)
            return nullptr;
        T* wanted = dynamic_cast<T*>(found);
        Require(wanted, "This weapon is of another kind");
        return wanted;
    }
    CAiShootPoint& GetRangedShootPoint(int index); // the last one for what lies beyond
    Vec3 GetRangedShootPointPosition(int index);
    size_t ShootPointCount() const { return rangedShootPoints.size(); }
    Transform& MeleeShootPoint() const; // himself, when none is authored
    std::string GetCurrentWeaponDamage() const;

    void SetFreeze(float duration, bool force); // bosses only when forced
    void SetActiveRenderes(bool state);
    void SetActiveReplacementGraphics(int graphicsId, bool state);
    virtual void SetActiveProjectileCollisions(bool state); // off: nobody touches or hits him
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
    float DeltaTime() const; // of this frame, slower in frost

    void SetHealth(float newHealth, bool canInvokeDead, bool instaKill) override;
    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 place) override;
    void OnHitZoneExplosionHit(CExplosion& explosion) override;
    SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) override;
    SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hittedAgent) override;

    bool DebugAgent() const { return debugAgent; }

    // Whoever lacks one of these two is refused by the build.
    Ref<CConfigAi> Config;
    Ref<CEnemyMotorBase> Motor;

    Ref<CShaderEffectBehavir> ShaderEffectBehavir;
    CBlackBoard BlackBoard;
    float FreezeValue = 0; // 1 while frozen, then falling to 0

    // A template must agree with its row: states, weapons, shoot points.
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
    Ref<Collider> physicsCollider;
    std::vector<Ref<SceneObject>> replacementModels;

    Ref<CEnemyCollider> enemyCollider;
    Ref<NavAgent> navAgent;
    Ref<CharacterController> charController;

private:
    void CreateStates();
    void DropState();
    void Enter(EEnemyStateId state);
    void AfterTurn(std::function<void()> effect); // at once, when nobody has his turn
    void EndTurn();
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

    CAiStateBase* currentState = nullptr;
    OrderedMap<EEnemyStateId, CAiStateBase*> states; // his own copies
    bool isInTurn = false;
    std::optional<EEnemyStateId> requestedState; // of the state that has its turn
    std::vector<std::function<void()>> effects;  // of what has happened in it
    OrderedMap<EEnemyWeapon, Ref<CConfigEnemyWeapon>> weaponsDb;
    CAgentActionFreeze* freezeAction = nullptr;
    Ref<SceneObject> freeze; // the ice around him
    CBlockers::Hold movementBlocekr, deathMovementBlocker;
    bool isOutOfPool = false;
};
