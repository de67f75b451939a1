#include "ai/states/CEnemyStateWithTimer.h"
#include "ai/CAgentAi.h"
#include "platform/scene/Time.h"

DESCRIBE(CEnemyStateWithTimer, CAiStateBase)
END

void CEnemyStateWithTimer::OnStateStart() {
    CAiStateBase::OnStateStart();
    InitStateTime();
}

void CEnemyStateWithTimer::InitStateTime() {
    stateTime = 0;
    lastFrame = Time::GameFrame();
}

void CEnemyStateWithTimer::UpdateTime(int frame) {
    stateTime += owner->DeltaTime() * static_cast<float>(frame - lastFrame);
    lastFrame = frame;
}
