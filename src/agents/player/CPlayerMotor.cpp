/*
 * Each frame turns input, platform movement, gravity and pushes into a single move of the
 * character controller, then turns the hero. Agent actions feed it from the side: attacks and
 * shots set where he faces, a teleport moves him, and death replaces walking with a turn towards
 * the fall direction. Init must come first, as OnUpdate does nothing without an owner.
 */
#include "agents/player/CPlayerMotor.h"
#include "agents/FallDirection.h"
#include "agents/actions/CAgentActionAttack.h"
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionFire.h"
#include "agents/actions/CAgentActionTeleport.h"
#include "agents/player/CPlayer.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CMovingPlatformBase.h"
#include "battle/CObjectLayer.h"
#include "battle/input/CInput.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "battle/view/CCameraController.h"
#include "engine/CUtils.h"
#include "platform/physics/CharacterController.h"
#include "platform/physics/Physics.h"
#include "platform/render/Figure.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "run/CPlayerInfo.h"

DESCRIBE(CPlayerMotor, CExtendedBehaviour)
    ORDER(10) // after CPlayer has read the input
END

constexpr float pushFadeTime = 0.35f, pushRiseTime = 0.04f;
// At 0.02 seconds a frame, his velocity closes 3 percent of the gap to the input.
constexpr float iceGrip = 1.5f; // how fast his velocity follows the input on ice, per second
// Radians, about 46 degrees, whatever the frame time. Turning right round takes four frames.
constexpr float turnPerFrame = 0.8f;
constexpr float fallTurnSpeed = 14; // radians per second

static bool IsRoomCompleted() { return Level().CurrentRoom && Level().CurrentRoom->IsCompleted(); }

void CPlayerMotor::Init(CPlayer& newOwner) {
    owner = &newOwner;
    charController = Get<CharacterController>();
    newOwner.AgentActionHandler.OnAgentAction.Add(Bind<&CPlayerMotor::OnAgentAction>(this));
}

float CPlayerMotor::MoveSpeed() const { return Game().PlayerInfo->MoveSpeed * owner->GetMovespeedMod(); }
Vec3 CPlayerMotor::Velocity() const { return charController->Velocity(); }

void CPlayerMotor::AddForce(Vec3 force) {
    targetExternalForce += force;
    // Limits the sum, not the single push: two pushes of 30 in the same direction make 40, not 60.
    if (SqrLength(targetExternalForce) > MAX_EXTERNAL_FORCE * MAX_EXTERNAL_FORCE)
        targetExternalForce = Normalized(targetExternalForce) * MAX_EXTERNAL_FORCE;
}

void CPlayerMotor::StopMovement() {
    inputVelocity = {};
    // The damping speeds must go too, or the smoothing would carry on with the old motion.
    targetExternalForce = currentExternalForce = targetExternalForceDamp = currentExternalForceDamp = {};
}

bool CPlayerMotor::CanMove() const {
    // The blend to a new room holds him only while the current room isn't completed.
    return !owner->IsDead() && !owner->IsReviving() && (!Level().IsBlendingToNewRoom || IsRoomCompleted());
}

void CPlayerMotor::OnUpdate() {
    if (!owner)
        return;
    SampleVelocity();
    if (owner->IsDead())
        TurnWhileFalling();
    else if (CanMove())
        Move();
    // Runs after the move, and also when he can't move. Otherwise the platform's whole shift in
    // the meantime would be added to his next step at once.
    FindPlatform();
}

void CPlayerMotor::Move() {
    UpdateExternalForce();
    // The platform has already moved in this frame, so it may no longer be below him.
    const Vec3 carried = platform ? platform->Position() - platformPosition : Vec3{};
    Vec2 thumb = ReadInput();
    targetRotation = {thumb.x, 0, thumb.y};
    UpdateInputVelocity(targetRotation);
    charController->Move(carried + inputVelocity * (MoveSpeed() * Time::Delta()) + Physics::gravity +
                         currentExternalForce * Time::Delta());
    UpdateRotation();
}

void CPlayerMotor::SampleVelocity() {
    // Twenty samples, five frames apart. Slots not filled yet count as zero, so the average starts
    // low.
    if (Time::Frame() % 5 != 0)
        return;
    predictionVelocityBufferIndex = (predictionVelocityBufferIndex + 1) % predictionVelocityRingBuffer.size();
    predictionVelocityRingBuffer[predictionVelocityBufferIndex] = Velocity();
    Vec3 sum;
    for (const Vec3& velocity : predictionVelocityRingBuffer)
        sum += velocity;
    predictionVelocity = sum / static_cast<float>(predictionVelocityRingBuffer.size());
}

void CPlayerMotor::UpdateExternalForce() {
    // Two stages: the target fades to zero slowly while the current force chases it quickly. A
    // push thus rises within a few frames instead of jerking him, then dies away.
    targetExternalForce = SmoothDamp(targetExternalForce, {}, targetExternalForceDamp, pushFadeTime, Time::Delta());
    currentExternalForce =
        SmoothDamp(currentExternalForce, targetExternalForce, currentExternalForceDamp, pushRiseTime, Time::Delta());
}

void CPlayerMotor::FindPlatform() {
    // Starts 0.2 above his position so that ground level with his feet is still hit. When he is
    // upright it reaches 0.8 below them.
    std::optional<RayHit> hit = Physics::Ray(GetTransform().Position() + GetTransform().Up() * 0.2f, {0, -1, 0}, 1,
                                             CObjectLayerMask::Platforms());
    platform = hit ? hit->object->InParents<CMovingPlatformBase>() : nullptr;
    platformPosition = platform ? platform->Position() : Vec3{};
}

// Any stick deflection means full speed. Walking against a push slows the hero down to a stop.
Vec2 CPlayerMotor::ReadInput() const {
    CVirtualAxis* thumb = CInput::GetAxis(EInputAxis::Move);
    Vec2 input = thumb ? Normalized(thumb->Value()) : Vec2{};
    float push = Length(currentExternalForce);
    // Weak pushes are ignored, which also keeps the division below away from zero.
    if (push <= 0.1f)
        return input;
    Vec3 along = currentExternalForce / push;
    // Zero when he walks with the push or across it, down to -1 straight against it. A push of 5
    // met head-on halves his input, and from 10 on he stands still.
    float against = std::min(input.x * along.x + input.y * along.z, 0.0f);
    return input * (1 - std::min(push * std::abs(against) / 10, 1.0f));
}

void CPlayerMotor::UpdateInputVelocity(Vec3 input) {
    // In a completed room ice no longer slides, and the input applies at once.
    bool slides = owner->CurrentTileCell() == EGridElementType::Ice && !IsRoomCompleted();
    inputVelocity = slides ? Lerp(inputVelocity, input, iceGrip * Time::Delta()) : input;
}

void CPlayerMotor::UpdateRotation() {
    // For 0.2 seconds after a shot he keeps the shot's direction, or the walking direction if he
    // moves. Only then does he turn to the target.
    if (attackAction && attackAction->Target && Time::SinceLevelLoad() > shotAt + 0.2f)
        targetRotation = attackAction->Target->CenterPoint() - GetTransform().Position();
    targetRotation = Normalized(CUtils::HorizontalVec3(targetRotation));
    // Without input or target there is no direction to turn to, so he keeps the one he has.
    if (SqrLength(targetRotation) < 1e-10f)
        targetRotation = currentRotation;
    else
        currentRotation = RotateTowards(currentRotation, targetRotation, turnPerFrame, 150 * Time::Delta());
    ApplyRotation();
}

void CPlayerMotor::ApplyRotation() {
    if (currentRotation != Vec3{})
        GetTransform().SetForward(currentRotation);
}

void CPlayerMotor::ChooseFallDirection() {
    // His present facing is both the default without a Figure and an input to the choice of
    // direction.
    targetRotation = GetTransform().Forward();
    if (const Figure* body = owner->InChildren<Figure>())
        targetRotation = FallDirection(*body, GetTransform().Position(), targetRotation);
}

void CPlayerMotor::TurnWhileFalling() {
    // Turning right round takes about 0.22 seconds at this speed.
    currentRotation = RotateTowards(currentRotation, targetRotation, fallTurnSpeed * Time::Delta(), 1);
    ApplyRotation();
}

void CPlayerMotor::Teleport(const CAgentActionTeleport& action) {
    charController->SetEnabled(false);
    GetTransform().SetPosition(action.Positiion);
    GetTransform().SetRotation(action.Rotation);
    currentRotation = GetTransform().Forward(); // else he would turn back as soon as he can move
    charController->SetEnabled(true);
    // Forgets the platform at the old place, whose movement would otherwise carry him in his next
    // step.
    FindPlatform();
    if (Game().CameraController)
        Game().CameraController->OnTeleport();
}

void CPlayerMotor::OnAgentAction(CAgentAction& action) {
    bool begins = action.IsActive();
    // The pointer is held only between the start and the end of the attack, so UpdateRotation must
    // allow for null.
    if (auto* attack = action.As<CAgentActionAttack>())
        attackAction = begins ? attack : nullptr;
    else if (auto* fire = action.As<CAgentActionFire>(); fire && begins) {
        // A shot turns him at once, without the smoothing, and sets both directions so that
        // nothing turns him back in this frame.
        targetRotation = currentRotation = fire->Direction;
        shotAt = Time::SinceLevelLoad();
        ApplyRotation();
    } else if (auto* teleport = action.As<CAgentActionTeleport>(); teleport && begins)
        Teleport(*teleport);
    else if (action.As<CAgentActionDie>() && begins)
        ChooseFallDirection();
    else if (action.As<CAgentActionDie>()) {
        // Pushes received while he was dead haven't faded, since Move didn't run. Without this
        // they would throw him as soon as he can move.
        StopMovement();
        targetRotation = {};
    }
}
