#pragma once
#include "ai/CAiStateBase.h"
#include "ai/CRunningAction.h"

// Knows how long it has been running. Its clock runs slower in frost, and makes up for frames without a turn.
class CEnemyStateWithTimer : public CAiStateBase {
    DESCRIBED(CEnemyStateWithTimer)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override { UpdateTime(frame); }

protected:
    void InitStateTime();
    void UpdateTime(int frame);

    float stateTime = 0;
    int lastFrame = 0;
};
