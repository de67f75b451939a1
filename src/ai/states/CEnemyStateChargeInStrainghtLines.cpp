/*
 * Casts one ray along the current velocity when the state starts and charges to the point found
 * there. The target and duration are fixed from then on; updates only compare the state's time
 * with the charge's duration. An animation flag is raised for the whole run.
 */
#include "ai/states/CEnemyStateChargeInStrainghtLines.h"
#include "agents/actions/CAgentActionSetAnimBoolValue.h"
#include "ai/AiSounds.h"
#include "ai/CAgentAi.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "battle/CObjectLayer.h"
#include "platform/physics/Physics.h"
#include "platform/scene/Transform.h"
#include <limits>

DESCRIBE(CEnemyStateChargeInStrainghtLines, CEnemyStateWithTimer)
    FIELDS(chargeSpeed, nextState)
END

constexpr float farthest = 50;

std::pair<Vec3, float> CEnemyStateChargeInStrainghtLines::GetForwardTarget() const {
    Vec3 from = owner->CenterPoint(), direction = Normalized(owner->Motor->Velocity());
    auto wall = Physics::Ray(from, direction, farthest, CObjectLayerMask::StaticGeometry());
    Vec3 target = wall ? wall->point : from + direction * farthest;
    // A target 20 away at speed 10 takes 2 seconds. A speed of zero or less gives 0 instead of a
    // division by zero.
    return {target, chargeSpeed > 0 ? Distance(owner->Position(), target) / chargeSpeed : 0};
}

void CEnemyStateChargeInStrainghtLines::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    auto [target, duration] = GetForwardTarget();
    auto* flag = CAgentActionSetAnimBoolValue::Get(owner.Get(), animHash, true);
    StartAction(flag);
    StartAction(CAgentActionChargeAi::Get(owner.Get(), target, duration, std::numeric_limits<float>::max()));
    LookAt(target, 0.05f);
    flag->SetSuccess();
    PlaySound(AiSounds::attack);
}

void CEnemyStateChargeInStrainghtLines::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    if (charge && charge->Duration < stateTime)
        GoToState(nextState);
}

void CEnemyStateChargeInStrainghtLines::OnStateEnd() {
    // Lowered here rather than where the charge finishes, so the flag is also cleared when
    // something else ends the state.
    TriggerAction(CAgentActionSetAnimBoolValue::Get(owner.Get(), animHash, false));
    CEnemyStateWithTimer::OnStateEnd();
}
