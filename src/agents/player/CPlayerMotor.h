#pragma once
#include "engine/CExtendedBehaviour.h"
#include <array>

class CAgentAction;
class CAgentActionAttack;
class CAgentActionTeleport;
class CMovingPlatformBase;
class CPlayer;
class CharacterController;

// Moves and turns the hero: input, ice, platforms and pushes. He faces his walking direction, or his target while he
// attacks.
class CPlayerMotor final : public CExtendedBehaviour {
    DESCRIBED(CPlayerMotor)

public:
    static constexpr float MAX_EXTERNAL_FORCE = 40;

    void Init(CPlayer& newOwner);
    void AddForce(Vec3 force); // a push that fades within half a second
    void OnRoomChanged() { StopMovement(); }

    float MoveSpeed() const;
    Vec3 Velocity() const;
    Vec3 PredictionVelocity() const { return predictionVelocity; } // average of the last 100 frames

protected:
    void OnUpdate() override;

private:
    void StopMovement(); // stops sliding and pushes
    void SampleVelocity();
    bool CanMove() const;
    void Move();
    void UpdateExternalForce();
    Vec2 ReadInput() const;
    void UpdateInputVelocity(Vec3 input);
    void FindPlatform();
    void UpdateRotation();
    void ApplyRotation();
    void ChooseFallDirection();
    void TurnWhileFalling();
    void Teleport(const CAgentActionTeleport& action);
    void OnAgentAction(CAgentAction& action);

    Ref<CPlayer> owner;
    Ref<CharacterController> charController;
    CAgentActionAttack* attackAction = nullptr;
    float shotAt = -1; // time of the last shot; he keeps facing its direction for a moment

    Vec3 inputVelocity; // unit length or less
    Vec3 targetRotation{0, 0, 1}, currentRotation{0, 0, 1};
    Vec3 targetExternalForce, currentExternalForce;
    Vec3 targetExternalForceDamp, currentExternalForceDamp;

    Ref<CMovingPlatformBase> platform; // below him after his last movement
    Vec3 platformPosition;             // at that time

    std::array<Vec3, 20> predictionVelocityRingBuffer{};
    size_t predictionVelocityBufferIndex = 0;
    Vec3 predictionVelocity;
};
