#include "ai/states/CEnemyStateWithTimer.h"
#include "ai/CAgentAi.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/content/BuildContext.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"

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

// The frames since the last update usually took as long as this one. After a stop of the game they didn't: counting it
// several times would skip the warning before an attack.
void CEnemyStateWithTimer::UpdateTime(int frame) {
    const bool isStop = Time::Delta() > 2 * Time::SmoothDelta();
    const int frames = isStop ? std::min(frame - lastFrame, 1) : frame - lastFrame;
    stateTime += owner->DeltaTime() * static_cast<float>(frames);
    lastFrame = frame;
}

void CEnemyStateWithTimer::CheckAttackTime(float attackTime, float duration, const CConfigAi& config,
                                           BuildContext& context) {
    if (attackTime >= duration)
        context.Error(Format("{0} never attacks: the state would end after {1} s, before the attack at {2} s",
                             config.id, duration, attackTime),
                      &config);
}
