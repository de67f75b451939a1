/*
 * Describes one shot of the hero: weapon, origin, direction, target and the changes to its damage,
 * projectile and muzzle. Get overwrites all of these fields, because a pooled action still holds
 * values of its last shot.
 */
#pragma once
#include "agents/CAgent.h"
#include "agents/actions/CAgentActionFactory.h"
#include "agents/actions/EMuzzleType.h"
#include "data/ids/EProjectileId.h"

enum class EItemId : int32_t;

// A shot of the hero.
class CAgentActionFire final : public CPooledAgentAction<CAgentActionFire, EAgentActionType::Fire> {
public:
    static CAgentActionFire* Get(CAgent* owner, EItemId weaponId, Vec3 fromPos, Vec3 direction, CAgent* targetAgent,
                                 float damageMod, EProjectileId overrideProjectile, EMuzzleType muzzle) {
        CAgentActionFire* action = Take(owner);
        action->WeaponId = weaponId;
        action->FromPos = fromPos;
        action->Direction = direction;
        action->TargetAgent = targetAgent;
        action->DamageMod = damageMod;
        action->OverrideProjectile = overrideProjectile;
        action->Muzzle = muzzle;
        return action;
    }

    EItemId WeaponId = {};
    EProjectileId OverrideProjectile = EProjectileId::None;
    EMuzzleType Muzzle = EMuzzleType::Standard;
    Vec3 Direction;
    Vec3 FromPos;
    // Kept in the pool until the next Get, since Reset below does not clear it.
    Ref<CAgent> TargetAgent;
    float DamageMod = 0;

protected:
    // Runs after the end event, so listeners still see the weapon there. The base call must stay:
    // it drops the reference to the fighter.
    void Reset() override {
        CAgentAction::Reset();
        WeaponId = {};
    }
};
