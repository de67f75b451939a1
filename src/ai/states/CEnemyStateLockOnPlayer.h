/*
 * Combines a look-at action, whose target is updated while it runs, with a marker that is kept
 * between runs and only switched on and off. The duration alone decides when the state requests
 * its successor.
 */
#pragma once
#include "agents/actions/CAgentActionLookAtAi.h"
#include "ai/states/CEnemyStateWithTimer.h"
#include "engine/bundles/SBundleLink.h"

class SceneObject;

// Turns with the hero and shows a marker before the attack.
class CEnemyStateLockOnPlayer final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateLockOnPlayer)

public:
    void Init(CAgentAi* newOwner) override;
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void OnActionStart(CAgentAction& action) override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(nextState); }

private:
    // authored
    float duration = 1;
    EEnemyStateId nextState = EEnemyStateId::RootMotionAttack;
    SBundleLink predictionGraphicsTemplate;

    CRunningAction<CAgentActionLookAtAi> lookAt{*this};
    // Stays empty if no template is authored or it can't be instantiated, so check it before use.
    Ref<SceneObject> predictionGraphics;
};
