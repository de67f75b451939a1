#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/Aiming.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include <optional>

enum class EEnemyWeapon : int32_t;

// Turns to the hero, winds up, and fires one or several shots; possibly several times in a row. Subclasses change the
// targets and how one aimed shot becomes several.
class CEnemyStateRangedAttack : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateRangedAttack)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(weapon); }
    std::string_view AuthoredAnimation() const override { return animName; }
    void OnBuild(const CAgentAi& body, const CConfigAi& config, BuildContext& context) const override;

protected:
    using SAim = Aiming::SAim;

    virtual int ProjectilesCount() const { return projectilesCount; }
    virtual uint32_t GetSoundId() const; // sound of the first shot
    // Fires one aimed shot; by default as one projectile.
    virtual void SendFireAction(int order, Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId,
                                bool playMuzzle);
    virtual void OnProjectileDestroy(IProjectile&) {}            // possibly long after the state has ended
    virtual std::optional<SAim> GetFireTarget(int projectileId); // empty: cancels the attack
    virtual float GetDelayBetweenShoots(int projectileId) const;
    virtual void FireAll(); // called at `attackTime`

    SAiShot Shot(Vec3 origin, const SAim& aim, uint32_t soundId, int shootPosId, bool playMuzzle) const;
    void StartAttack(const SAim& aim);
    void EndAttack(); // ends the state, or attacks once more

    // authored
    bool useProjectilePrediction = false; // aims at where the hero will be
    std::string animName = "Attack";
    float animDuration = 0.5f;
    float attackTime = 0.3f;
    float animSpeedMod = 1;
    EEnemyWeapon weapon = {};
    int projectilesCount = 1;
    int attacksInRow = 1;
    float delayBetweenShots = 0.05f;
    float distanceToShowProjectile = 0;
    EEnemyStateId nextState = EEnemyStateId::Idle;

    CRunningAction<CAgentActionRootMotionAttackAi> attack{*this};
    CRunningAction<CAgentActionLookAtAi> lookAtAction{*this};
    bool attacked = false;
};
