#pragma once
#include "agents/actions/CAgentActionJumpAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"

// A boss with attacks of its own, one of which is a leap onto the hero. The leap ends the state.
class CEnemyStateBossLeaping : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateBossLeaping)

public:
    static constexpr float JUMP_START_TIME = 0.5f; // seconds

    void OnStateStart() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }

protected:
    void TurnToPlayer(); // once, at the start of an attack
    void FollowPlayer(); // keeps turning to the hero
    void UpdateJump(uint32_t landingSound);
    void DoPlayerDameraShake() { ShakeCamera(0.2f, 1, 1); }

    bool fired = false; // or leapt, in the current attack

private:
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    CRunningAction<CAgentActionJumpAi> jump{*this};
    bool jumpEndPlayed = false;
};
