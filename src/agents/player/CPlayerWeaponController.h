#pragma once
#include "agents/actions/EMuzzleType.h"
#include "agents/player/FirePattern.h"
#include "data/ids/EEnemyMarkerType.h"
#include "data/ids/EItemId.h"
#include "engine/CExtendedBehaviour.h"

class CAgent;
class CAgentAction;
class CAgentActionAttack;
class CAgentActionFire;
class CAgentActionMove;
class CAgentActionReload;
class CAgentEnemy;
class CConfigItemWeapon;
class CPlayer;
class CPlayerWeaponChargeController;

// The hero's gun: takes the nearest enemy in sight, fires whenever he stands still, counts the magazine and fills it
// again. What one shot becomes is FirePattern's business, what it does to whom it strikes CPlayer's.
class CPlayerWeaponController final : public CExtendedBehaviour {
    DESCRIBED(CPlayerWeaponController)

public:
    static constexpr float FIRE_RATE_THRESHOLD = 0.1f; // how long he stands before he fires
    static constexpr float TELEPORT_PAUSE = 0.5f;
    static constexpr float MIN_FIRE_RATE = 0.2f;

    void Init(CPlayer& newPlayer);
    void DoReload();

    bool CanFire(EItemId weapon) const;
    bool WantReload(EItemId weapon) const;
    float GetFireRate() const; // seconds between two shots, before his rage
    float GetDamageMod() const;
    EProjectileId GetOverrideProjectile(EItemId weapon) const; // of a full charge
    EMuzzleType GetMuzzle(EItemId weapon) const;
    static bool IsInView(Vec3 point);

    CPlayerWeaponChargeController* WeaponChargeController() const { return charge.Get(); }
    Ref<CAgentEnemy> Target;

protected:
    void OnUpdate() override;
    void OnPhysicsStep() override;

private:
    bool UpdateReload(float time);
    void FindTarget();
    void ShowMarker(bool state);
    bool CanAttack(float time) const;
    void TryAttack(float time);
    bool UpdateAttack(float time); // false: it has ended without a shot
    void Fire(float time);

    void OnAgentAction(CAgentAction& action);
    void OnActionStart(CAgentAction& action);
    void OnActionEnd(CAgentAction& action);
    void DoFire(CAgentActionFire& action);
    void RollStrikes(CAgent* target);
    void FireBullet(const SPlannedBullet& bullet, const CAgentActionFire& action, const CConfigItemWeapon& weapon,
                    bool isLastShot);
    bool IsChargeable(EItemId weapon) const;

    Ref<CPlayer> player;
    Ref<CPlayerWeaponChargeController> charge;
    CAgentActionAttack* attackAction = nullptr;
    CAgentActionMove* moveAction = nullptr;
    CAgentActionReload* reloadAction = nullptr;
    float lastFireTime = 0, lastTeleportTime = 0, lastMoveTime = 0;
    std::vector<SPlannedBullet> bullets; // of the present shot
};
