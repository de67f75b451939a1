#pragma once
#include "agents/actions/EMuzzleType.h"
#include "agents/player/FirePattern.h"
#include "data/ids/EEnemyMarkerType.h"
#include "engine/CExtendedBehaviour.h"

class BuildContext;
class CAgent;
class CAgentAction;
class CAgentActionAttack;
class CAgentActionFire;
class CAgentActionMove;
class CAgentActionReload;
class CAgentEnemy;
class CConfigItemWeapon;
class CPlayer;
class CPlayerPsychoParticle;
class CPlayerWeaponChargeController;
enum class EItemId : int32_t;

// The hero's weapon: targets the nearest visible enemy, fires while he stands still, and handles ammo and reloading.
// FirePattern decides which bullets a shot has, CPlayer how much damage they do.
class CPlayerWeaponController final : public CExtendedBehaviour {
    DESCRIBED(CPlayerWeaponController)

public:
    static constexpr float FIRE_RATE_THRESHOLD = 0.1f; // how long he stands before he fires
    static constexpr float TELEPORT_PAUSE = 0.5f;
    static constexpr float MIN_FIRE_RATE = 0.2f;

    void Init(CPlayer& newPlayer);
    void OnBuild(BuildContext& context); // checks the weapons of all champions
    void DoReload();

    bool CanFire(EItemId weapon) const;
    bool WantReload(EItemId weapon) const;
    float GetFireRate() const; // seconds between two shots, without the rage bonus
    float GetDamageMod() const;
    EProjectileId GetOverrideProjectile(EItemId weapon) const; // for a fully charged shot
    EMuzzleType GetMuzzle(EItemId weapon) const;
    static bool IsInView(Vec3 point);

    CPlayerWeaponChargeController* WeaponChargeController() const { return charge.Get(); }
    Ref<CAgentEnemy> Target;

protected:
    void OnUpdate() override;
    void OnPhysicsStep() override;

private:
    bool UpdateReload(float time); // true while reloading
    void FindTarget();
    void ShowMarker(CAgentEnemy* target);
    bool CanAttack(float time) const;
    void StartAttack(float time);
    bool UpdateAttack(float time); // false: the target is gone
    void Fire(CAgent& target);
    bool IsCharged() const;

    void OnAgentAction(CAgentAction& action);
    void Rage(bool begins, float duration);
    void OnReloadStart(CAgentActionReload& reload);
    void OnReloadEnd(CAgentActionReload& reload);
    void DoFire(CAgentActionFire& action);
    void RollExtraAttacks(CAgent* target);
    void FireBullet(const SPlannedBullet& bullet, const CAgentActionFire& action, const CConfigItemWeapon& weapon,
                    bool isLastShot);

    Ref<CPlayerPsychoParticle> psychoParticle; // authored

    Ref<CPlayer> player;
    Ref<CPlayerWeaponChargeController> charge;
    CAgentActionAttack* attackAction = nullptr;
    CAgentActionMove* moveAction = nullptr;
    CAgentActionReload* reloadAction = nullptr;
    bool isPsychoActive = false;
    float lastFireTime = 0, lastTeleportTime = 0, lastMoveTime = 0, aimsSince = 0;
    std::vector<SPlannedBullet> bullets; // of the current shot
};
