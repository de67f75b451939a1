#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/CRunningAction.h"
#include <optional>

class CAgentEnemy;
class CConfigItemMinion;
enum class EEnemyWeapon : int32_t;

// A companion fires at the nearest visible enemy, at the rate that the run sets.
class CAliesStateRangedAttack : public CAiStateBase {
    DESCRIBED(CAliesStateRangedAttack)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

protected:
    // Fires one shot of an attack.
    virtual void SendFireAction(Vec3 target, int projectileOrder, bool playMuzzle);
    virtual std::optional<Vec3> GetTargetFirePos(); // chooses agentTarget; empty if no enemy is visible
    virtual float GetDelayBetweenShoots(int projectileId) const;

    const CConfigItemMinion& Item() const;
    // A shot from one of its guns at the target.
    SAiShot Shot(EEnemyWeapon weapon, int gun, Vec3 target, bool playMuzzle) const;

    Ref<CAgentEnemy> agentTarget;
    CRunningAction<CAgentActionLookAtAi> lookAtAction{*this};

private:
    void StartAttack();
    void FireAll(Vec3 target);

    // authored
    float animDuration = 0.5f; // duration of an attack, as a factor of the fire rate
    float attackTime = 0.3f;   // seconds until the shot
    int projectilesCount = 1;
    float delayBetweenShots = 0.05f;
    float showProjectileDistance = 0;
    int maxAttacksCount = 0; // 0: no limit; negative: until the hero is too far away
    bool checkVisibility = true;

    CRunningAction<CAgentActionRootMotionAttackAi> attack{*this};
    bool attacked = false;
    int currentAttacksCount = 0;
};

// Sometimes also fires two missiles.
class CAliesStateRangedAttackMech final : public CAliesStateRangedAttack {
    DESCRIBED(CAliesStateRangedAttackMech)

public:
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 3; }

protected:
    void SendFireAction(Vec3 target, int projectileOrder, bool playMuzzle) override;
};

// Fires a pistol in each hand.
class CAliesStateRangedAttackSherif final : public CAliesStateRangedAttack {
    DESCRIBED(CAliesStateRangedAttackSherif)

public:
    size_t ShootPoints() const override { return 2; }

protected:
    void SendFireAction(Vec3 target, int projectileOrder, bool playMuzzle) override;
};

// Keeps its target as long as it can hit it.
class CAliesStateRangedAttackSniper final : public CAliesStateRangedAttack {
    DESCRIBED(CAliesStateRangedAttackSniper)

public:
    void OnStateUpdate(int frame) override;

protected:
    std::optional<Vec3> GetTargetFirePos() override;
};
