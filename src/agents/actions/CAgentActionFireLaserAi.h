/*
 * Describes a laser beam that outlasts the moment of firing. The action starts with a direction
 * and without a beam; SetLaser attaches the beam later, and from then on UpdateDir turns both the
 * stored direction and the beam.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "agents/projectiles/CProjectileLaser.h"

enum class EEnemyWeapon : int32_t;

// A laser beam that the fighter holds and turns. Several can run at once.
class CAgentActionFireLaserAi final
    : public CPooledAgentAction<CAgentActionFireLaserAi, EAgentActionType::FireLaserAi> {
public:
    static CAgentActionFireLaserAi* Get(CAgent* owner, EEnemyWeapon weaponId, Vec3 direction, Vec3 origin,
                                        uint32_t soundId, int shootPointId, bool playMuzzle) {
        // Laser is not set here: it is null in a new action, and Reset has cleared it in a reused
        // one.
        CAgentActionFireLaserAi* action = Take(owner);
        action->WeaponId = weaponId;
        action->Direction = direction;
        action->Origin = origin;
        action->SoundId = soundId;
        action->ShootPointId = shootPointId;
        action->PlayMuzzle = playMuzzle;
        return action;
    }
    bool CanHaveMultipleInstances() const override { return true; }
    void SetLaser(CProjectileLaser* laser) { Laser = laser; }
    // Stores the direction even before a beam exists, so that the code creating the beam can read
    // the latest one. SetLaser does not pass it on.
    void UpdateDir(Vec3 direction) {
        Direction = direction;
        if (Laser)
            Laser->SetDir(direction);
    }

    EEnemyWeapon WeaponId = {};
    Vec3 Direction;
    Vec3 Origin;
    uint32_t SoundId = 0;
    int ShootPointId = 0;
    bool PlayMuzzle = false;
    Ref<CProjectileLaser> Laser; // null until the beam is on

protected:
    void Reset() override {
        CAgentAction::Reset();
        // Without this, a reused action would turn the beam of its previous use.
        Laser = nullptr;
        WeaponId = {};
    }
};
