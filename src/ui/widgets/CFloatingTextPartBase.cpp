/*
 * Moves a text along a parabola that starts at a world point. Init rolls the curve, Invoke sets
 * text, point and start time, and Place computes the position from the elapsed time, so nothing
 * accumulates between frames.
 */
#include "ui/widgets/CFloatingTextPartBase.h"
#include "platform/device/Screen.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CFloatingTextControllerBase.h"
#include "ui/widgets/ScreenPosition.h"
#include <algorithm>

DESCRIBE(CFloatingTextPartBase::CAnimDataSetup)
    FIELDS(angle, acceleration, animLenght, initialVelocityMod)
END

DESCRIBE(CFloatingTextPartBase, Component)
    FIELDS(alphaAnimCurve, text, animSetup, rim)
END

void CFloatingTextPartBase::Init(CFloatingTextControllerBase& newController) {
    controller = &newController;
    Vec3 up = AngleAxis(animSetup.angle.Value(), {0, 0, 1}) * Vec3{0, 1, 0};
    currentAnimData = {up * animSetup.initialVelocityMod.Value(), animSetup.acceleration.Value(),
                       animSetup.animLenght.Value()};
}

void CFloatingTextPartBase::Invoke(std::string_view newText, Vec3 position) {
    GetTransform().SetLast();
    targetPos = position;
    text->SetText(newText);
    startTime = Time::SinceLevelLoad();
    // Placed before it is activated, so that a reused part doesn't appear at its former position.
    Place();
    SetActive(true);
}

bool CFloatingTextPartBase::IsRunning() const {
    return Time::SinceLevelLoad() - startTime < currentAnimData.animLenght;
}

void CFloatingTextPartBase::SetActive(bool state) { GetObject().SetActive(state); }

Vec3 CFloatingTextPartBase::GetPosOnParabola(const SAnimData& data, float t) {
    // An upward velocity of 2 and an acceleration of -10 give 0.4 - 0.2 = 0.2 after 0.2 seconds,
    // which Place turns into 20 canvas units.
    return data.velocity * t + Vec3{0, data.acceleration, 0} * (0.5f * t * t);
}

void CFloatingTextPartBase::Place() {
    Vec3 start = ScreenPosition(controller->GetCamera(), targetPos);
    // Behind the camera, the text waits far off the screen while its time runs on.
    if (start.z <= 0) {
        GetTransform().SetPosition({0, -999999, 0});
        return;
    }
    float time = Time::SinceLevelLoad() - startTime;
    text->SetTint({1, 1, 1, alphaAnimCurve.Evaluate(time / currentAnimData.animLenght)});
    Vec3 offset = Normalized(currentAnimData.velocity) * rim + GetPosOnParabola(currentAnimData, time) * 100;
    const float scale = controller->GetCanvas().ScaleFactor();
    offset = offset * scale;
    // Numbers beside a wall would leave the screen, so that 15566 reads 5566.
    const float half = text->PreferredWidth() * scale / 2, screen = static_cast<float>(Screen::Current().width);
    // The limits are widened to include the start, so they stay in order even for a text wider
    // than the screen. With a screen of 1000, half 50 and start 980, x may reach 980, not just
    // 950.
    const float x = std::clamp(start.x + offset.x, std::min(start.x, half), std::max(start.x, screen - half));
    GetTransform().SetPosition({x, start.y + offset.y, 0});
}
