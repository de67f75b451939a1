#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Hash.h"

class CAgent;
class CAgentAction;
class Animator;

// Translates a fighter's actions into animation. Only this class sets the animator's parameters. Clips trigger
// footprints and step sounds.
class CAnimatorControllerBase : public CExtendedBehaviour {
    DESCRIBED(CAnimatorControllerBase)

public:
    virtual void Init(CAgent* agent);
    virtual Vec3 ForwardDir() const { return {0, 0, 1}; }
    virtual bool IsMoving() const { return false; }

    // Called by clips; 1: the left foot.
    virtual void anim_DoFootstep(int isLeftFeet);
    virtual void anim_DoFootstepSound(int isLeftFeet);

protected:
    virtual void AgentActionHandlerOnAgentAction(CAgentAction& action);
    static float GetClockwiseRotation(float angle);

    static constexpr int isDeadHash = Hash("IsDead");

    // authored
    Ref<Animator> anim;
    Ref<Transform> leftFeetPos, rightFeetPos;

    Ref<CAgent> owner;
};
