#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/CRunningAction.h"
#include "ai/states/CEnemyStateWithTimer.h"

enum class EEnemyWeapon : int32_t;

// Aims, winds up, and fires one long flame. Its direction stays the same, so the hero can step aside.
class CEnemyStateRangedAttackFlamethrower final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateRangedAttackFlamethrower)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

private:
    void Aim();
    void FireFlame();

    // authored: duration of each phase in seconds, in order
    float lookAtDuration = 0.5f;
    float prepareFireAnimDuration = 0.8f;
    float fireDuration = 0.5f;
    float endFireAnimDuration = 0.2f;

    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    bool prepareFireAnimPlayed = false, fired = false, endAnimPlayed = false;
    Vec3 fireDir;
};
