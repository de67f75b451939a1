/*
 * Declares a timed boss state that hands over to Move and reports its one weapon. Its volley and
 * shot times are compared on the state's own clock rather than on level time.
 */
#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include "data/ids/EEnemyWeapon.h"

// Draws its gun, fires several volleys of three, and puts it away again.
class CEnemyStateBossCutterPlagueRangedAttack final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossCutterPlagueRangedAttack)

public:
    static constexpr const char* FIRE_RANGED_ANIM_NAME = "AttackRanged";

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Move); }
    // Reports the member instead of a constant, so a state set up with another weapon reports that
    // one.
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(weapon); }

private:
    void UpdateVolley();
    void DoAttack();
    void DoFire();

    // authored; seconds
    int attacksCount = 0;
    float prepareAnimDuration = 0.9f;
    // With these defaults the delay of 0.33 falls inside the 0.5 seconds of the firing animation.
    float rangedFireAnimDuration = 0.5f, rangedFireDelay = 0.33f;
    EEnemyWeapon weapon = EEnemyWeapon::BossPlagueRanged;

    float nextAttackTime = 0, nextFireTime = 0; // state time
    // Empty means that no time is set yet, which a plain 0 couldn't tell apart from a real state
    // time.
    std::optional<float> statEndTime;
    bool fired = false;
    int attacksDoneCount = 0;
    CRunningAction<CAgentActionRootMotionAttackAi> attack{*this};
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
};
