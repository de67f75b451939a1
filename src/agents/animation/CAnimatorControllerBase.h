#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Hash.h"

class CAgent;
class CAgentAction;
class Animator;

// Turns a fighter's actions into movements of his body.
class CAnimatorControllerBase : public CExtendedBehaviour {
    DESCRIBED(CAnimatorControllerBase)

public:
    virtual void Init(CAgent* agent);
    virtual Vec3 ForwardDir() const { return {0, 0, 1}; }
    virtual bool IsMoving() const { return false; }

protected:
    virtual void AgentActionHandlerOnAgentAction(CAgentAction& action);

    static constexpr int isDeadHash = Hash("IsDead");

    // authored
    Ref<Animator> anim;
    Ref<Transform> leftFeetPos, rightFeetPos;

    Ref<CAgent> owner;
};
