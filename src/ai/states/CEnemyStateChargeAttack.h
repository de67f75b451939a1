#pragma once
#include "agents/actions/CAgentActionChargeAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Turns to where the hero stands, winds up, storms there, strikes at the end, and may fire a volley.
class CEnemyStateChargeAttack : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateChargeAttack)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

protected:
    virtual const char* GetAttackAnimName() { return "Attack"; }
    virtual const char* GetAttackStopAnimName() { return "AttackEnd"; }

private:
    void DoStart();
    void TryAttack(); // once
    void FireVolley();

    // authored
    float duration = 0.3f;
    float delay = 0;              // of the wind-up
    float endAnimDuration = 0.5f; // the stop begins so long before the end
    EEnemyWeapon weapon = {};
    float hitAngle = 0;
    float hitDistance = 0;
    float fireTime = 0;        // of the strike, after the stop has begun
    float targetPosOffset = 0; // how far short of the hero it ends
    float maxChargeLength = 8;
    float maxChargeDistance = 8;
    EEnemyWeapon fireWeapon = {};
    std::vector<float> attackDirections; // of the volley, in degrees

    CRunningAction<CAgentActionChargeAi> charge{*this};
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    bool started = false, attackEndPlayed = false, attacked = false;
    Vec3 chargeTargetPos;
};
