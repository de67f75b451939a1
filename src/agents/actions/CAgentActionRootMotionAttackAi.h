/*
 * Describes an enemy attack by its state name, length, target and speed. Get stamps the start and
 * derives the moment of the shot, so that users can compare it with the level time. The enemy's
 * animation controller reads the name and the speed.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "platform/scene/Time.h"
#include <string>

// An attack whose movement is part of its clip.
class CAgentActionRootMotionAttackAi final
    : public CPooledAgentAction<CAgentActionRootMotionAttackAi, EAgentActionType::RootMotionAttackAi> {
public:
    static CAgentActionRootMotionAttackAi* Get(CAgent* owner, std::string_view animName, float duration,
                                               Vec3 targetPoint, float animSpeedMod, float fireDelay) {
        CAgentActionRootMotionAttackAi* action = Take(owner);
        action->AnimName = animName;
        action->Duration = duration;
        action->TargetPoint = targetPoint;
        action->AnimSpeedMod = animSpeedMod;
        action->FireDelay = fireDelay;
        action->StartTime = Time::SinceLevelLoad();
        // Delay turned into a point in time: an attack started at 20 with a delay of 0.4 fires at
        // 20.4.
        action->FireTime = action->StartTime + fireDelay;
        return action;
    }

    float StartTime = 0;
    float FireTime = 0;
    float Duration = 0;
    float FireDelay = 0;
    Vec3 TargetPoint;
    float AnimSpeedMod = 0;
    std::string AnimName;
};
