/*
 * Follows a target with a clamped, smoothed position, and derives the field of view from the
 * screen's aspect ratio. Init measures the camera's offset, on which these calculations rest, so
 * it has to run before the rest. Each late update first adapts to a changed aspect and to the
 * fading overview, then moves.
 */
#include "battle/view/CCameraController.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "battle/view/CCameraBorder.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/Camera.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "ui/widgets/CCameraShakerBase.h"

DESCRIBE(CCameraController, CExtendedBehaviour)
    ORDER(-50) // after all movement, before anything reads the camera's position
    FIELDS(camRoot, cam, rootAnimation, shaker, secondaryShaker, camFrustrumWidth, camSmooth)
    ATTRIBUTES(NEEDED(cam))
END

void CCameraController::Init() {
    if (rootAnimation)
        rootAnimation->SetEnabled(false);
    // Measured before RecalculatePos shifts the camera, so that the offset doesn't contain `back`.
    offset = cam->Position() - Position();
    RecalculatePos();
}

// Of the lower edge of the view.
float CCameraController::Slope() const { return camFrustrumWidth / aspect * 0.5f / Length(offset); }

void CCameraController::SetFieldOfView() {
    // Eases in and out: an overview of 1 gives the factor 1.4, 0.5 gives 1.2, and 0 gives 1.
    const float width = 1 + (overviewWidth - 1) * overview * overview * (3 - 2 * overview);
    cam->SetFieldOfView(2 * std::atan(width * Slope()) * toDegrees);
}

void CCameraController::ShowRoom() {
    overview = 1;
    SetFieldOfView();
}

void CCameraController::RecalculatePos() {
    aspect = cam->Aspect();
    SetFieldOfView();

    // On wide screens, the lower edge of the view would cut off a hero who has just entered: move the camera back.
    const Vec3 lowest = cam->GetTransform().Rotation() * Vec3{0, -Slope(), 1};
    // Where the lowest visible ray meets the floor, as z relative to this object.
    const float end = offset.z - offset.y * lowest.z / lowest.y;
    const float needed = std::max(end + floorBelow, 0.0f);
    // Only the difference from the previous shift is applied, so repeated calls don't add up. If
    // `back` was 2 and 3 are needed, the camera moves by -1.
    cam->GetTransform().SetPosition(cam->Position() + Vec3{0, 0, back - needed});
    back = needed;
}

void CCameraController::SetTarget(Transform* newTarget) {
    target = newTarget;
    SetCamPos(newTarget->Position());
    OnTeleport();
}

void CCameraController::OnTeleport() {
    if (!target)
        return;
    SetCamPos(target->Position());
    currentCamPos = target->Position();
}

Vec3 CCameraController::GetClampedPos(Vec3 position) const {
    CLevelController* level = CurrentBattle::LevelIfAny();
    CCameraBorder* border = level ? level->CamBorder() : nullptr;
    return border ? border->Clamp(position) : position;
}

void CCameraController::SetCamPos(Vec3 position) {
    GetTransform().SetPosition(GetClampedPos(position));
    GetTransform().SetRotation({});
}

void CCameraController::PlayAnimation(Clip* clip) {
    rootAnimation->Add(clip);
    rootAnimation->SetEnabled(true);
    rootAnimation->Play(clip->ShortName());
}

void CCameraController::OnLateUpdate() {
    // The aspect is 0 until Init has calculated it.
    if (aspect > 0 && cam->Aspect() != aspect)
        RecalculatePos();
    if (overview > 0) {
        overview = std::max(0.0f, overview - Time::SmoothDelta() / overviewSeconds);
        SetFieldOfView();
    }
    if (!target)
        return;
    // Limited to 1, so that a long frame can't carry the camera past its target.
    float part = Clamp01(camSmooth * Time::SmoothDelta());
    currentCamPos += (GetClampedPos(target->Position()) - currentCamPos) * part;
    SetCamPos(currentCamPos);
}
