#pragma once
#include "agents/actions/CAgentActionIdleAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

// Waits for a while.
class CEnemyStateIdle : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateIdle)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

    EEnemyStateId NextState() const; // the owner's initial state if none is authored

protected:
    virtual EEnemyStateId GetNextState() { return NextState(); }
    void TryGoNextPosIfPlayerIsFar();

    // authored
    float animDuration = 0.5f;
    EEnemyStateId nextState = EEnemyStateId::None;
    bool disableIfPlayerIsTooFar = false; // ends as soon as the hero is too far away
    float playerIsTooFarDistance = 1;
    float minIdleTime = 0;

    CRunningAction<CAgentActionIdleAi> Idle{*this};
    float playerIsTooFarDistanceSqrt = 1;
};
