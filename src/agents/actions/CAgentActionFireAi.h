/*
 * Describes one shot of an enemy or companion, together with two callbacks for its start and for
 * the end of its projectile. Each shot is an action of its own with its own delay, path and
 * callbacks, and several may overlap. Reset lets go of the callbacks when the action returns to
 * the pool.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include <functional>
#include <vector>

class IProjectile;
enum class EEnemyWeapon : int32_t;

// A shot of an enemy or companion. Several run at once.
class CAgentActionFireAi final : public CPooledAgentAction<CAgentActionFireAi, EAgentActionType::FireAi> {
public:
    static CAgentActionFireAi* Get(CAgent* owner, EEnemyWeapon weaponId, Vec3 direction, Vec3 origin, float delay,
                                   Vec3 targetPos, float traveledDistanceToShow, uint32_t soundId, int shootPointId,
                                   bool playMuzzle, const std::vector<Vec3>& path, std::function<void()> onFireStart,
                                   std::function<void(IProjectile&)> onProjectileDestroy) {
        CAgentActionFireAi* action = Take(owner);
        action->WeaponId = weaponId;
        action->Direction = direction;
        action->Origin = origin;
        action->Delay = delay;
        action->TargetPos = targetPos;
        action->TraveledDistanceToShowProjectile = traveledDistanceToShow;
        action->SoundId = soundId;
        action->ShootPointId = shootPointId;
        action->PlayMuzzle = playMuzzle;
        // Copied, so the caller's path may change or vanish afterwards.
        action->Path = path;
        // Moved, because the parameters are the action's own copies and are not needed again.
        action->OnFireStart = std::move(onFireStart);
        action->OnProjectileDestroy = std::move(onProjectileDestroy);
        return action;
    }
    // Otherwise the handler would end a running shot as failed as soon as the next one is added.
    bool CanHaveMultipleInstances() const override { return true; }

    EEnemyWeapon WeaponId = {};
    Vec3 Direction;
    Vec3 TargetPos;
    Vec3 Origin;
    std::vector<Vec3> Path; // empty: flies straight
    float Delay = 0;
    uint32_t SoundId = 0;
    int ShootPointId = 0;
    bool PlayMuzzle = false;
    float TraveledDistanceToShowProjectile = 0;
    std::function<void()> OnFireStart;
    std::function<void(IProjectile&)> OnProjectileDestroy;

protected:
    void Reset() override {
        CAgentAction::Reset();
        // Frees whatever the callbacks captured, which could otherwise stay alive for as long as
        // the action lies unused in the pool.
        OnFireStart = nullptr;
        // Code that needs this callback after the action has ended must take a copy before then.
        OnProjectileDestroy = nullptr;
        WeaponId = {};
    }
};
