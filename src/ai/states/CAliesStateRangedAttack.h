#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/CRunningAction.h"
#include <optional>

class CAgentEnemy;
class CConfigItemMinion;
enum class EEnemyWeapon : int32_t;

// A companion shoots at the nearest enemy whom he sees, as often as the run says.
class CAliesStateRangedAttack : public CAiStateBase {
    DESCRIBED(CAliesStateRangedAttack)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

protected:
    // One shot of an attack.
    virtual void SendFireAction(Vec3 target, int projectileOrder, bool playMuzzle);
    virtual std::optional<Vec3> GetTargetFirePos(); // none: nobody is to be seen
    virtual float GetDelayBetweenShoots(int projectileId) const;

    const CConfigItemMinion& Item() const;
    // From one of his guns at the target.
    SAiShot Shot(EEnemyWeapon weapon, int gun, Vec3 target, bool playMuzzle) const;

    Ref<CAgentEnemy> agentTarget; // whom he has chosen
    CRunningAction<CAgentActionLookAtAi> lookAtAction{*this};

private:
    void StartAttack();
    void FireAll(Vec3 target);

    // authored
    float animDuration = 0.5f; // of an attack, in fire rates
    float attackTime = 0.3f;   // seconds until the shot
    int projectilesCount = 1;
    float delayBetweenShots = 0.05f;
    float showProjectileDistance = 0;
    int maxAttacksCount = 0; // 0: endless; below: until the hero has gone
    bool checkVisibility = true;

    CRunningAction<CAgentActionRootMotionAttackAi> attack{*this};
    bool attacked = false;
    int currentAttacksCount = 0;
};

// Now and then two missiles follow.
class CAliesStateRangedAttackMech final : public CAliesStateRangedAttack {
    DESCRIBED(CAliesStateRangedAttackMech)

public:
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    void SendFireAction(Vec3 target, int projectileOrder, bool playMuzzle) override;
};

// A pistol in each hand.
class CAliesStateRangedAttackSherif final : public CAliesStateRangedAttack {
    DESCRIBED(CAliesStateRangedAttackSherif)

protected:
    void SendFireAction(Vec3 target, int projectileOrder, bool playMuzzle) override;
};

// Stays with whom he has chosen, as long as a shot can reach and hurt that one.
class CAliesStateRangedAttackSniper final : public CAliesStateRangedAttack {
    DESCRIBED(CAliesStateRangedAttackSniper)

public:
    void OnStateUpdate(int frame) override;

protected:
    std::optional<Vec3> GetTargetFirePos() override;
};
