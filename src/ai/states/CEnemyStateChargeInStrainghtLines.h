#pragma once
#include "agents/actions/CAgentActionChargeAi.h"
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include "platform/animation/Hash.h"
#include <utility>

// Charges in its current direction of movement up to the next wall.
class CEnemyStateChargeInStrainghtLines final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateChargeInStrainghtLines)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(nextState); }

private:
    std::pair<Vec3, float> GetForwardTarget() const; // and the seconds to get there

    // authored
    float chargeSpeed = 10;
    EEnemyStateId nextState = EEnemyStateId::Idle;

    CRunningAction<CAgentActionChargeAi> charge{*this};
    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    static constexpr int animHash = Hash("IsCharging");
};
