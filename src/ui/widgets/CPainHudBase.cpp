/*
 * Each attacker in inflictors holds one arrow, taken from a pool and given back when its time is
 * over, when the attacker is gone or inactive, or on HudDamageStop. OnLateUpdate first drops or
 * aims the arrows and then fades the flash, whose current state is the alpha of painColor. Damage
 * raises this alpha, and UpdateFlash moves it towards its goal.
 */
#include "ui/widgets/CPainHudBase.h"
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CPainHudBase, Component)
    FIELDS(painIntensity, painSpeed, painImage, arrowVisibleDuration, arrowShakeDuration, arrowTemplate, arrowHolder,
           initialPoolSize, painColor, flashInvisibleColor, lowHealthPushIntensityModificator, arrowColor)
END

// The remaining part of a duration, from 1 to 0.
static float Left(float duration, float passed) { return duration > 0 ? Clamp01((duration - passed) / duration) : 0; }

void CPainHudBase::Init() {
    if (!arrowTemplate)
        return;
    // The template itself is the first arrow, so a pool of 5 needs only 4 copies.
    CArrow first = MakeArrow(arrowTemplate.Get());
    Free(first);
    while (static_cast<int>(freeArrows.size()) < initialPoolSize) {
        CArrow next = MakeArrow(Instantiate(arrowTemplate, arrowHolder.Get()));
        Free(next);
    }
}

CPainHudBase::CArrow CPainHudBase::MakeArrow(RectTransform* rect) const {
    return {rect, rect ? rect->InChildren<Image>(true) : nullptr, std::nullopt};
}

void CPainHudBase::CArrow::SetActive(bool state) {
    if (rect)
        rect->GetObject().SetActive(state);
}

CPainHudBase::CArrow CPainHudBase::GetArrow() {
    CArrow arrow;
    // The pool may run empty with many attackers. The additional arrow joins it when it is freed.
    if (freeArrows.empty()) {
        arrow = MakeArrow(Instantiate(arrowTemplate, arrowHolder.Get()));
    } else {
        arrow = freeArrows.front();
        freeArrows.erase(freeArrows.begin());
    }
    arrow.SetActive(true);
    return arrow;
}

void CPainHudBase::Free(CArrow& arrow) {
    // Without an angle, the next use points straight at its attacker instead of turning there from
    // the old direction.
    arrow.angle.reset();
    arrow.SetActive(false);
    freeArrows.push_back(arrow);
}

void CPainHudBase::HudDamageApply(Transform* target, float damage, bool useBloodEffect) {
    if (useBloodEffect)
        DoBloodEffect(damage);
    const Ref<Transform> attacker = target;
    // An attacker who already has an arrow gets no second one, and the time of the first isn't
    // extended.
    if (!attacker || Contains(inflictors, attacker, &SInflictor::transform))
        return;
    inflictors.push_back({attacker, GetArrow(), Time::SinceStart()});
}

// Hits add up: at an intensity of 0.2, 3 points of damage raise an alpha of 0.1 to 0.7. Zero
// damage clears it.
void CPainHudBase::DoBloodEffect(float damage) { painColor.a = damage == 0 ? 0 : painColor.a + painIntensity * damage; }

void CPainHudBase::HudDamageStop() {
    painColor.a = arrowColor.a = 0;
    for (SInflictor& inflictor : inflictors) {
        if (inflictor.Arrow.img)
            inflictor.Arrow.img->SetColor(arrowColor);
        Free(inflictor.Arrow);
    }
    inflictors.clear();
    // UpdateFlash doesn't touch the image at this alpha, so the clear color must be set here.
    if (painImage)
        painImage->SetColor(painColor);
}

bool CPainHudBase::IsOver(const SInflictor& inflictor) const {
    return !inflictor.transform || !inflictor.transform->GetObject().IsActiveInTree() ||
           Time::SinceStart() > inflictor.DamageTime + arrowVisibleDuration;
}

void CPainHudBase::OnLateUpdate() {
    const Transform* camera = GetActiveCamera();
    std::erase_if(inflictors, [&](SInflictor& inflictor) {
        const bool isOver = IsOver(inflictor);
        // The entry is about to be erased, so its arrow has to return to the pool first.
        if (isOver)
            Free(inflictor.Arrow);
        else if (camera && inflictor.Arrow.rect && inflictor.Arrow.img)
            Aim(inflictor, *camera);
        return isOver;
    });
    UpdateFlash();
}

void CPainHudBase::Aim(SInflictor& inflictor, const Transform& camera) {
    CArrow& arrow = inflictor.Arrow;
    const auto passed = static_cast<float>(Time::SinceStart() - inflictor.DamageTime);
    const Vec3 position = camera.ToLocal(inflictor.transform->Position());
    // Seen from the camera, an attacker ahead is at 0 degrees, to the right at 90 and to the left
    // at 270. The arrow turns by the negative angle, as positive angles go counterclockwise.
    float bearing = std::atan2(position.x, position.z) * toDegrees;
    if (bearing < 0)
        bearing += 360;
    // The first aim is immediate. Later ones cover part of the way, such as a tenth in a frame of
    // 0.02 s.
    arrow.angle = arrow.angle ? LerpAngle(*arrow.angle, -bearing, 5 * Time::Delta()) : -bearing;
    arrow.rect->SetLocalEuler({0, 0, *arrow.angle});

    // Begins at double size: halfway through the shake it is 1.5, and afterwards 1.
    const float scale = 1 + Left(arrowShakeDuration, passed);
    arrow.img->GetTransform().SetLocalScale({scale, scale, 1});
    // The color is shared by all arrows, so its alpha is set anew for each one.
    arrowColor.a = Left(arrowVisibleDuration, passed);
    arrow.img->SetColor(arrowColor);
}

void CPainHudBase::UpdateFlash() {
    if (!painImage)
        return;
    if (painColor.a < 0.01f) {
        painColor.a = 0;
        return;
    }
    Color goal = flashInvisibleColor;
    if (doLowHealthPulseLoop) {
        // Only the alpha pulses; the color stays.
        goal = painColor;
        // Rises from 0 to 1 and falls back within two seconds: at 7.5 s, the remainder 1.5 gives
        // 0.5. Taking the remainder before the conversion to float keeps it exact in long
        // sessions.
        goal.a = lowHealthPushIntensityModificator * PingPong(static_cast<float>(std::fmod(Time::SinceStart(), 2)), 1);
    }
    painColor = Lerp(painColor, goal, Time::Delta() * painSpeed);
    painImage->SetColor(painColor);
}
