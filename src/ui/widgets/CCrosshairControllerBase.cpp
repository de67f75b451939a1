/*
 * Switches between crosshairs by id and eases size, colour and alpha towards their targets in each
 * late update. The setters of spread and colour store targets, so a change appears gradually.
 * Activation has an effect only while the list of blockers is empty.
 */
#include "ui/widgets/CCrosshairControllerBase.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "ui/widgets/CCrosshairBase.h"

DESCRIBE(CCrosshairControllerBase, Component)
    FIELDS(crosshairs, lerpSpeed, maxRecoil, sizeModificator)
END

void CCrosshairControllerBase::OnCreate() {
    if (crosshairs.empty())
        Log::Error("Je nunté vyplnit alespon jeden crosshair - CCrosshairDefault", this);
    Init();
}

void CCrosshairControllerBase::Init() {
    // OnCreate and EnableCrosshair may come in either order; a second run would hide the current
    // crosshair.
    if (isInited)
        return;
    isInited = true;
    for (const Ref<CCrosshairBase>& crosshair : crosshairs)
        if (crosshair)
            crosshair->Init();
}

CCrosshairBase* CCrosshairControllerBase::Find(int id) const {
    for (const Ref<CCrosshairBase>& crosshair : crosshairs)
        if (crosshair && crosshair->GetCrosshairType() == id)
            return crosshair.Get();
    return nullptr;
}

void CCrosshairControllerBase::EnableCrosshair(int crosshairId) {
    Init();
    SetCrossharActive(false);
    // An unknown id leaves the former crosshair hidden, but CurrentActive still refers to it.
    CCrosshairBase* found = Find(crosshairId);
    if (!found)
        return;
    CurrentActive = found;
    SetCrossharActive(true);
}

void CCrosshairControllerBase::SetSpread(float spread) {
    // With the default values, a spread of 30 is limited to 25.
    targetSize = std::clamp(sizeModificator * spread, 0.0f, maxRecoil);
}

void CCrosshairControllerBase::SetCrossharActive(bool state) {
    if (CurrentActive && (!state || crosshairBlockers.empty()))
        CurrentActive->SetActiveState(state);
}

void CCrosshairControllerBase::SetCanActivate(bool state, Object* object) {
    // Removed first, so that an object is listed once however often it blocks, and one release is
    // enough.
    std::erase(crosshairBlockers, Ref<Object>(object));
    if (!state)
        crosshairBlockers.push_back(object);
    SetCrossharActive(crosshairBlockers.empty());
}

void CCrosshairControllerBase::LogBlockers() const {
    for (const Ref<Object>& blocker : crosshairBlockers)
        Log::Info(blocker ? blocker->Name() : "A destroyed blocker", blocker.Get());
}

void CCrosshairControllerBase::OnLateUpdate() {
    const float seconds = Time::Delta();
    // Eased even without a crosshair, so that the next one starts at the current size. At 60
    // frames per second and a speed of 7, each frame closes about 12% of the gap.
    currentSize = Lerp(currentSize, targetSize, seconds * lerpSpeed);
    if (!CurrentActive)
        return;
    currentColor = Lerp(currentColor, targetColor, 5 * seconds);
    currentAlpha = Lerp(currentAlpha, targetAlpha, 3 * seconds);
    CurrentActive->UpdateValues(currentSize, currentColor, currentAlpha);
}
