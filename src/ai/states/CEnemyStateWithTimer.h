#pragma once
#include "ai/CAiStateBase.h"
#include "ai/CRunningAction.h"

// Measures how long the state has been running. The time passes more slowly while the fighter is frozen, and includes
// the frames between two updates.
class CEnemyStateWithTimer : public CAiStateBase {
    DESCRIBED(CEnemyStateWithTimer)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override { UpdateTime(frame); }

protected:
    // Reports an attack that would end before it fires or hits.
    static void CheckAttackTime(float attackTime, float duration, const CConfigAi& config, BuildContext& context);

    void InitStateTime();
    void UpdateTime(int frame);

    float stateTime = 0;
    int lastFrame = 0;
};
