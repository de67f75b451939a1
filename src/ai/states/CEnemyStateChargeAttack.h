#pragma once
#include "agents/actions/CAgentActionChargeAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Turns to where the hero stands, winds up, charges there, attacks at the end, and may fire a volley.
class CEnemyStateChargeAttack : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateChargeAttack)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;
    size_t ShootPoints() const override { return 0; } // the volley starts at its centre

protected:
    virtual const char* GetAttackAnimName() { return "Attack"; }
    virtual const char* GetAttackStopAnimName() { return "AttackEnd"; }

private:
    void DoStart();
    void TryAttack(); // once
    void FireVolley();

    // authored
    float duration = 0.3f;
    float delay = 0;              // of the wind-up, in seconds
    float endAnimDuration = 0.5f; // the stop animation starts this long before the end
    EEnemyWeapon weapon = {};
    float hitAngle = 0;
    float hitDistance = 0;
    float fireTime = 0;        // of the melee attack, in seconds after the stop animation has started
    float targetPosOffset = 0; // distance to the hero at which the charge ends
    float maxChargeLength = 8;
    float maxChargeDistance = 8;
    EEnemyWeapon fireWeapon = {};
    std::vector<float> attackDirections; // angles of the volley, in degrees

    CRunningAction<CAgentActionChargeAi> charge{*this};
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    bool started = false, attackEndPlayed = false, attacked = false;
    Vec3 chargeTargetPos;
};
