/*
 * Hands the settings of one camera shake to the listeners. Several at once are not allowed, so
 * adding a second shake for the same owner ends the first as failed.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"

// Shakes the camera.
class CAgentActionCameraShake final
    : public CPooledAgentAction<CAgentActionCameraShake, EAgentActionType::CameraShake> {
public:
    static CAgentActionCameraShake* Get(CAgent* owner, float duration, float shakeSpeed, float magnitude) {
        CAgentActionCameraShake* action = Take(owner);
        action->Duration = duration;
        action->ShakeSpeed = shakeSpeed;
        action->Magnitude = magnitude;
        return action;
    }

    float Duration = 0;
    float ShakeSpeed = 0;
    float Magnitude = 0;
};
