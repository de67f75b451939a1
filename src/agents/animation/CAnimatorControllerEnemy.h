#pragma once
#include "agents/animation/CAnimatorControllerBase.h"
#include "engine/pools/IPoolable.h"

class CAgentActionChargeAi;
class CAgentActionChaseAi;
class CAgentActionJumpAi;
class CAgentActionLookAtAi;
class CAgentActionMoveAi;
class CAgentActionPlayAnim;
class CAgentActionRotate;
class CEnemyMotorBase;

// Animates AI fighters: turning, attacks, jumps, and slow motion while frozen.
class CAnimatorControllerEnemy : public CAnimatorControllerBase, public IPoolable {
    DESCRIBED(CAnimatorControllerEnemy)

public:
    static constexpr std::string_view FIRE_ANIM_NAME = "Attack";

    void Init(CAgent* agent) override;
    Vec3 ForwardDir() const override;
    bool IsMoving() const override;

    Vec3 GetTargetDir() const;
    float GetMoveSpeedMod() const;
    float GetFireSpeedMod() const;

    void OnPoolInit() override {}
    void OnReturnToPool() override;
    void OnGetFromPool() override {}

    void anim_OnAnimEvent(int event); // called by clips: plays the sound of this event

protected:
    void OnUpdate() override;
    void AgentActionHandlerOnAgentAction(CAgentAction& action) override;
    // Crossfades to the state that the action names and sets its speed.
    static void PlayState(Animator* animator, const CAgentActionPlayAnim& action, float fade, int layer,
                          float time = 0);

    static constexpr int fireSpeedModHash = Hash("FireSpeedMod");
    static constexpr int isMovingHash = Hash("IsMoving");
    static constexpr int moveSpeedModHash = Hash("MoveSpeedMod");

    // authored
    Ref<Transform> controlledTransform;
    float moveLookAtRotationSmoothTime = 0.15f; // seconds
    bool smoothRotation = true;

    Ref<CEnemyMotorBase> motor;

private:
    void UpdateRotation();
    float RotationSmoothTime() const;
    void UpdateHeight();
    void PrepareFall();
    void OnMove(const float* animSpeedMod); // null: the movement has ended
    float FreezeMod() const;

    CAgentActionLookAtAi* lookAtAction = nullptr;
    CAgentActionChargeAi* chargeAction = nullptr;
    CAgentActionRotate* rotateAction = nullptr;
    CAgentActionMoveAi* moveAction = nullptr;
    CAgentActionChaseAi* chaseAction = nullptr;
    CAgentActionJumpAi* jumpAction = nullptr;

    std::vector<Ref<Animator>> parts; // heads, arms and guns have animators of their own
    Vec3 fallDir;                     // direction of a dead fighter
    float rotationVelocity = 0;
    float moveAnimSpeedMod = 1, currentFireSpeedMod = 1;
    float yOffset = 0; // height of the body during a jump
};
