#include "ai/states/CEnemyStateLockOnPlayer.h"
#include "ai/CAgentAi.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyStateLockOnPlayer, CEnemyStateWithTimer)
    FIELDS(duration, nextState, predictionGraphicsTemplate)
END

void CEnemyStateLockOnPlayer::Init(CAgentAi* newOwner) {
    CEnemyStateWithTimer::Init(newOwner);
    CBundleManager* bundles = CBaseGame::IsNull() ? nullptr : CBaseGame::Instance()->BundleManager();
    auto* marker =
        bundles ? bundles->Instantiate<Transform>(predictionGraphicsTemplate, &owner->GetTransform()) : nullptr;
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
