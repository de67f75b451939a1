#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Hash.h"

class CAgent;
class CAgentAction;
class Animator;

// Turns a fighter's actions into movements of his body. Nobody else sets his animator's parameters. He leaves
// footprints and is heard walking where the clips say so.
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
