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

// Base of all fighters: the hero, his companions, enemies and bosses. Everything that happens to a fighter is an
// action; all damage ends in SetHealth. A fighter is dead exactly as long as its die action runs.
class CAgent : public CExtendedBehaviour, public IIHaveHitZone, public IHealthBarTarget {
    DESCRIBED(CAgent)

public:
    // Damage of one hit, computed by the shooter.
    struct SProjectileHitInfo {
        float damage = 0;
        bool isCritical = false;
        bool isInstantKill = false;
    };

    // Lifecycle
    virtual void Init(); // once, when the object is created
    virtual void DoSpawn(Vec3 position, Quat rotation, float initialHealth);
    void Teleport(Vec3 position, Quat rotation);
    virtual bool IsDead() const { return dieAction != nullptr; }
    virtual bool IsActive() const { return true; }

    // Health. Immortal fighters can only be healed, dead ones not even that.
    float Health() const override { return health; }
    virtual float MaxHp() const { return InitialHealth; }
    float CurrentHealthPercentage() const override;
    // canInvokeDead false: no death and no event for the health bar. instaKill: not in the run's statistics.
    virtual void SetHealth(float newHealth, bool canInvokeDead, bool instaKill);
    void AddHealth(float amount) { SetHealth(Health() + amount, true, false); }
    void SetImmortal(bool state, CBlockers::Hold& locker) { immortalitySetters.Set(locker, state); }
    void DropImmortality() { immortalitySetters.Clear(); }
    bool IsImmortal() const { return !immortalitySetters.IsEmpty(); }
    size_t ImmortalityLockers() const { return immortalitySetters.Count(); }

    // Incoming damage
    void OnHitZoneHit(IProjectile& projectile, CHitzone& hitZone, Vec3 position) override;
    void OnHitZoneExplosionHit(CExplosion& explosion) override;
    virtual void OnMeleeHit(CAgent* causer, EEnemyWeapon weapon);
    virtual void DoExternalDamage(int) {} // damage that isn't a projectile, an explosion or contact
    void OnDoTTick(const CConfigDebuff& debuff);
    void OnBoltHit(float damage); // a factor for the run's base damage
    void AddDebuff(EDebuffType debuff);
    virtual float DodgeChance() const = 0;

    // Outgoing damage
    virtual SProjectileHitInfo GetShootersProjectileDamage(IProjectile& projectile, CHitzone& hitZone) = 0;
    virtual SProjectileHitInfo GetShootersExplosionDamage(CExplosion& explosion, CAgent& hitAgent) = 0;
    virtual void IncreaseDamageDealt(int damage);
    void ResetDamageCounter() { damageCounter = 0; }
    virtual int DamageCounter() const { return damageCounter; }

    // Collisions, see IIHaveCollider
    virtual IIHaveSphereCollider* CollisionOwner() const { return nullptr; }
    virtual void OnCollisionTick(IIHaveCollider&) {}
    virtual void OnCollisionDamageTick(IIHaveCollider&) {}
    virtual void OnCollision(IIHaveCollider&) {}

    // Position and movement
    Vec3 Position() const { return position; }   // as of the last frame
    virtual Vec3 Velocity() const { return {}; } // units per second, used to aim ahead of the fighter
    Transform* CenterPosition() const { return centerPosition.Get(); }
    Vec3 CenterPoint() const; // where shots aim and damage numbers appear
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
    // Called for each of the fighter's actions, before all other listeners.
    virtual void OnActionHandler(CAgentAction& action);
    virtual void OnDebuffStart(EDebuffType) {}
    virtual void OnDebuffEnd(EDebuffType) {}
    virtual void OnImmortalityChanged() {}
    virtual void ShowFloatingText(float damage, bool isCritical);
    virtual bool ShouldBeDead() const { return Health() <= 0; }
    virtual void StoreHealth(float newHealth) { health = newHealth; } // the hero stores it in his run

    // authored
    Ref<Transform> centerPosition; // 1 unit above the feet, on no animated joint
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
