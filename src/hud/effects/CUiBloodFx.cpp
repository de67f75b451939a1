/*
 * Draws blood on a quad in front of the camera, with a strength that is the sum of two parts:
 * alpha, which hits raise and time lowers, and currentLowHpAlpha, which follows a pulse while
 * health is low. The player's actions feed both and switch the effect on. OnUpdate then moves and
 * fades it, and switches it off when nothing is left to show. OnCreate must have run before Init,
 * which already uses the renderer.
 */
#include "hud/effects/CUiBloodFx.h"
#include "agents/actions/CAgentActionPain.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/CGameController.h"
#include "battle/input/CInput.h"
#include "platform/render/Camera.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CUiBloodFx, CExtendedBehaviour)
    FIELDS(swayCorrectorSpeed, xSwayAmount, xMaxSwayAmount, xSwaySpeed, ySwayAmount, yMaxSwayAmount, ySwaySpeed,
           changeSpeed, lowHpCurve, alphaDecreaseSpeed, maxImpulse)
END

// Shader parameters.
namespace CBloodFxShaderValues {
constexpr int paramsX = Hash("_ParamsX"), paramsY = Hash("_ParamsY"), alpha = Hash("_Alpha"), ratio = Hash("_Ratio");
}
constexpr float minAlpha = 0.05f; // alpha below which nothing is drawn

void CUiBloodFx::OnCreate() {
    renderer = Get<MeshRenderer>();
    renderer->SetMesh(Mesh::Of(MeshShape::Quad));
    material = renderer->OwnMaterial();
    camera = InParents<Camera>(true);
}

// Scales the quad to fill the camera's view at its distance.
void CUiBloodFx::FillView() {
    if (!camera)
        return;
    Vec3 position = GetTransform().LocalPosition();
    // Height of the view at the quad's distance: a field of view of 60 degrees at z = 10 gives 2 *
    // 10 * tan(30°), about 11.5.
    float height = 2 * position.z * std::tan(camera->FieldOfView() * 0.5f * toRadians);
    Vec3 size{height * camera->Aspect(), height, 1};
    if (GetTransform().LocalScale() == size)
        return;
    GetTransform().SetLocalScale(size);
    material->Set(CBloodFxShaderValues::ratio, size.y / size.x);
}

void CUiBloodFx::Init(CGameController& gm) {
    // The action handler belongs to the player, so the subscription has to wait until he spawns.
    gm.PlayerReference().AddOnPlayerInitialSpawn([this](CPlayer& player) {
        player.AgentActionHandler.OnAgentAction.Add(Bind<&CUiBloodFx::OnAgentAction>(this));
    });
    SetActive(false);
}

void CUiBloodFx::SetActive(bool state) {
    renderer->SetEnabled(state);
    SetEnabled(state);
    if (state) { // the first frame may be drawn before OnUpdate
        FillView();
        ApplyAlpha();
    }
}

void CUiBloodFx::OnAgentAction(CAgentAction& action) {
    EAgentActionType type = action.ActionType();
    // A Die action that is no longer active means that the hero lives again. Other actions are
    // ignored once inactive.
    bool isRevived = type == EAgentActionType::Die && !action.IsActive();
    if (!action.IsActive() && !isRevived)
        return;
    bool isLow = action.Owner() && action.Owner()->CurrentHealthPercentage() <= LOW_HP_THRESHOLD;
    if (auto* pain = action.As<CAgentActionPain>()) {
        if (pain->DoPaianFlash)
            AddAlphaImpulse(pain->Damage);
        SetLowHp(isLow);
    } else if (type == EAgentActionType::PlayerHealthUpdate) {
        SetLowHp(isLow);
    } else if (type == EAgentActionType::Heal || type == EAgentActionType::Revive || isRevived) {
        // A heal may leave health at or below the threshold, and then the pulse goes on; a revival
        // ends it whatever the health. In both cases the visible part restarts from 0.
        SetLowHp(isLow && type == EAgentActionType::Heal);
        currentLowHpAlpha = 0;
    }
}

void CUiBloodFx::AddAlphaImpulse(float impulse) {
    if (impulse <= 0)
        return;
    // Hits add up to at most 1. With a maxImpulse of 200, a hit of 50 adds 0.25.
    alpha = Clamp01(alpha + impulse / maxImpulse);
    if (!renderer->IsEnabled())
        SetActive(true);
}

void CUiBloodFx::SetLowHp(bool state) {
    // The start time is kept while health stays low; otherwise each further hit would restart the
    // pulse.
    if (!state)
        lowhpPulseStartTime.reset();
    else if (!lowhpPulseStartTime)
        lowhpPulseStartTime = Time::SinceLevelLoad();
    if (state && !renderer->IsEnabled()) // health can also get low without a hit
        SetActive(true);
    OnLowHealth(state);
}

void CUiBloodFx::OnUpdate() {
    FillView();
    UpdateSway();
    UpdateAlpha();
}

// Moves the offset part of the way to a target that lies `push * amount` further, within `most` on
// either side. From 0 with push 1, amount, limit and speed 12 and a frame of 1/60 s, the target is
// 12 and the result 2.4.
static float Sway(float offset, float push, float amount, float most, float speed, float dt) {
    float target = std::clamp(offset + push * amount, -most, most);
    return Lerp(offset, target, dt * speed);
}

void CUiBloodFx::UpdateSway() {
    const CVirtualAxis* axis = CInput::GetAxis(EInputAxis::Move);
    Vec2 push = axis ? axis->RawValue() : Vec2{};
    float dt = Time::SmoothDelta();
    Vec2 moved{Sway(offset.x, push.x, xSwayAmount, xMaxSwayAmount, xSwaySpeed, dt),
               Sway(offset.y, push.y, ySwayAmount, yMaxSwayAmount, ySwaySpeed, dt)};
    // Pulls the blood back to the centre. Without input the target equals the offset, so nothing
    // else would return it. At speed 10 and 1/60 s it takes away a sixth: 2.4 becomes 2.
    moved = moved - moved * Clamp01(dt * swayCorrectorSpeed);
    if (SqrLength(moved - offset) < 1e-10f)
        return;
    offset = moved;
    material->Set(CBloodFxShaderValues::paramsX, offset.x);
    material->Set(CBloodFxShaderValues::paramsY, offset.y);
}

void CUiBloodFx::UpdateAlpha() {
    float pulse = 0;
    // The curve is read at the phase within the period, from 0 to 1: 2.75 s after the start, a
    // period of 1.1 s gives 0.5. A period of 0 means no pulse and avoids a division by zero.
    if (lowhpPulseStartTime && changeSpeed > 0)
        pulse =
            lowHpCurve.Evaluate(std::fmod(Time::SinceLevelLoad() - *lowhpPulseStartTime, changeSpeed) / changeSpeed);
    // Approaches the curve instead of copying it, so the blood fades out gradually when the pulse
    // ends.
    currentLowHpAlpha += (pulse - currentLowHpAlpha) * Clamp01(5 * Time::Delta());
    alpha -= alpha * Clamp01(Time::SmoothDelta() * alphaDecreaseSpeed);
    ApplyAlpha();
    // Between two beats the strength may fall below the minimum. Switching off then would also
    // stop the updates that bring the next beat.
    if (TotalAlpha() < minAlpha && !lowhpPulseStartTime)
        SetActive(false);
}

// The shader value runs the other way: a strength of 0 gives 1.1, and 1 gives -0.1.
void CUiBloodFx::ApplyAlpha() { material->Set(CBloodFxShaderValues::alpha, 1.1f - 1.2f * TotalAlpha()); }
float CUiBloodFx::TotalAlpha() const { return Clamp01(alpha + currentLowHpAlpha); }
