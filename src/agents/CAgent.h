#pragma once
#include "agents/IIHaveHitZone.h"
#include "agents/actions/CAgentActionHandler.h"
#include "battle/grid/CTileBasedGrid.h"
#include "data/ids/EDebuffType.h"
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviour.h"
#include "hud/IHealthBarTarget.h"

class CAgentActionDie;
class CAnimatorControllerBase;
class CConfigDebuff;
class CDebuffsController;
class CParticleSystem;
class IIHaveCollider;
class IIHaveSphereCollider;
enum class EEnemyWeapon : int32_t;

// Everybody who fights: the hero, his companions, enemies and bosses. Whatever happens to him is an action; whatever
// hurts him ends in SetHealth. He is dead exactly as long as his die action runs.
class CAgent : public CExtendedBehaviour, public IIHaveHitZone, public IHealthBarTarget {
    DESCRIBED(CAgent)

public:
    // What the shooter says about one hit.
    struct SProjectileHitInfo {
        float damage = 0;
        bool isCritical = false;
        bool isInstantKill = false;
    };

    // Life
    virtual void Init(); // once, when the body is made
    virtual void DoSpawn(Vec3 position, Quat rotation, float initialHealth);
    void Teleport(Vec3 position, Quat rotation);
    virtual bool IsDead() const { return dieAction != nullptr; }
    virtual bool IsActive() const { return true; }

    // Health. Immortal fighters can only be healed, dead ones not even that.
    float Health() const override { return health; }
    virtual float MaxHp() const { return InitialHealth; }
    float CurrentHealthPercentage() const override;
    virtual void SetHealth(float newHealth, bool canInvokeDead, bool instaKill);
    void AddHealth(float amount) { SetHealth(Health() + amount, true, false); }
    void SetImmortal(bool state, CBlockers::Hold& locker) { immortalitySetters.Set(locker, state); }
    void DropImmortality() { immortalitySetters.Clear(); }
    bool IsImmortal() const { return !immortalitySetters.IsEmpty(); }
    size_t ImmortalityLockers() const { return immortalitySetters.Count(); }

    // What can hurt him
    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) override;
    void OnHitZoneExplosionHit(CExplosion& explosion) override;
    virtual void OnMeleeHit(CAgent* causer, EEnemyWeapon weapon);
    virtual void DoExternalDamage(int) {} // of what is neither shot nor blast nor body
    void OnDoTTick(const CConfigDebuff& debuff);
    void OnBoltHit(float damage); // a share of the run's base damage
    void AddDebuff(EDebuffType debuff);
    virtual float DodgeChance() const = 0;

    // What he does to others
    virtual SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) = 0;
    virtual SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hittedAgent) = 0;
    virtual void IncreaseDamageDealt(int damage);
    void ResetDamageCounter() { damageCounter = 0; }
    virtual int DamageCounter() const { return damageCounter; }

    // Bodies that touch his, see IIHaveCollider
    virtual IIHaveSphereCollider* CollisionOwner() const { return nullptr; }
    virtual void OnCollisionTick(IIHaveCollider&) {}
    virtual void OnCollisionDamageTick(IIHaveCollider&) {}
    virtual void OnCollision(IIHaveCollider&) {}

    // Where he stands
    Vec3 Position() const { return position; }   // as the last frame left him
    virtual Vec3 Velocity() const { return {}; } // units a second, for those who aim ahead of him
    Transform* CenterPosition() const { return centerPosition.Get(); }
    Vec3 CenterPlace() const; // where shots aim and numbers rise
    EGridElementType CurrentTileCell() const { return currentTileCell; }
    virtual float GetMovespeedMod();
    virtual bool CanBeSlowedDownBySand() const { return true; }

    Vec3 HealthbarPos() const override;
    std::string HealthBarLabel() const override { return {}; }
    EHealthBar HealthBarId() const override { return EHealthBar::None; }
    Listeners<float>& OnHealthPercentageChange() override { return onHealthPercentageChange; }
    std::span<const Ref<CHitzone>> HitZones() const override { return hitZones; }
    CDebuffsController* DebuffsController() const { return debuffsController.Get(); }
    void PlayParticleOnIndex(int index, bool state);

    CAgentActionHandler AgentActionHandler;

protected:
    void OnLateUpdate() override;
    // He hears his own actions first of all.
    virtual void OnActionHandler(CAgentAction& action);
    virtual void OnDebuffStart(EDebuffType) {}
    virtual void OnDebuffEnd(EDebuffType) {}
    virtual void OnImmortalityChanged() {}
    virtual void ShowFloatingText(float damage, bool isCritical);
    virtual bool ShouldBeDead() const { return Health() <= 0; }
    virtual void StoreHealth(float newHealth) { health = newHealth; } // the hero's stands in his run

    // authored
    Ref<Transform> centerPosition; // 1 above the feet, on no moving joint
    Ref<Transform> healthbarPosition;
    std::vector<Ref<CParticleSystem>> particleSystems;

    float InitialHealth = 0;
    Ref<CAnimatorControllerBase> animController;
    Ref<CDebuffsController> debuffsController;
    CAgentActionDie* dieAction = nullptr;

private:
    void ListenToDebuffs();
    void ApplyHit(float damage, bool isCritical);

    float health = 0;
    Vec3 position;
    EGridElementType currentTileCell = EGridElementType::None;
    std::vector<Ref<CHitzone>> hitZones;
    CBlockers immortalitySetters{Bind<&CAgent::OnImmortalityChanged>(this)};
    int damageCounter = 0;
    Listeners<float> onHealthPercentageChange;
};
