/*
 * Aims at the hero for a fixed time, then requests the next state. Init creates the optional
 * marker once and hides it; the start of an action shows it, updates turn it and the end of the
 * state hides it again. Without a marker, the state works the same.
 */
#include "ai/states/CEnemyStateLockOnPlayer.h"
#include "ai/CAgentAi.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateLockOnPlayer, CEnemyStateWithTimer)
    FIELDS(duration, nextState, predictionGraphicsTemplate)
END

void CEnemyStateLockOnPlayer::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    if (predictionGraphicsTemplate.Object.fileName.empty())
        return;
    // Made a child of the owner, so it moves along with him and only its direction needs updating.
    auto* marker = IBundleHost::Current().GetBundleManager().Instantiate<Transform>(predictionGraphicsTemplate,
                                                                                    &owner->GetTransform());
    if (!marker)
        return;
    marker->SetLocalPosition({});
    predictionGraphics = &marker->GetObject();
    predictionGraphics->SetActive(false);
}

void CEnemyStateLockOnPlayer::OnStateStart() {
    CEnemyStateWithTimer::OnStateStart();
    LookAt(Player().Position(), 0.1f);
}

void CEnemyStateLockOnPlayer::OnActionStart(CAgentAction& action) {
    if (predictionGraphics)
        predictionGraphics->SetActive(true);
    CEnemyStateWithTimer::OnActionStart(action);
}

void CEnemyStateLockOnPlayer::OnStateUpdate(int frame) {
    CEnemyStateWithTimer::OnStateUpdate(frame);
    Vec3 direction = Normalized(Player().Position() - owner->Position());
    // The target lies one unit from the owner, since only the direction matters for turning. It is
    // renewed each time because the hero keeps moving.
    if (lookAt)
        lookAt->UpdateTargetPos(owner->Position() + direction);
    if (predictionGraphics)
        predictionGraphics->GetTransform().SetForward(direction);
    if (duration <= stateTime)
        GoToState(nextState);
}

void CEnemyStateLockOnPlayer::OnStateEnd() {
    if (predictionGraphics)
        predictionGraphics->SetActive(false);
    CEnemyStateWithTimer::OnStateEnd();
}
