/*
 * Checks at intervals whether the element is on the screen and switches its raycaster and canvas
 * accordingly. The routine started by OnEnable calls Check only after the transform has moved;
 * ForceCheck skips that wait.
 */
#include "ui/screens/CCanvasVisibilityDisabler.h"
#include "engine/CExtension.h"
#include "platform/core/Log.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerRaycaster.h"
#include "platform/ui/RectTransform.h"
#include "ui/screens/CRectTransformVisibleExtension.h"

DESCRIBE(CCanvasVisibilityDisabler, CExtendedBehaviour)
    FIELDS(frameDelay, secondsDelay)
END

void CCanvasVisibilityDisabler::OnCreate() { graphicRaycaster = Get<PointerRaycaster>(); }

void CCanvasVisibilityDisabler::OnEnable() {
    StopRoutine(checkRoutine);
    checkRoutine = StartRoutine(CheckWhileMoving());
}

Routine CCanvasVisibilityDisabler::CheckWhileMoving() {
    const bool countsFrames = secondsDelay == 0 && frameDelay > 0;
    if (!countsFrames && !(secondsDelay > 0 && frameDelay == 0)) {
        Log::Error("Exactly one of {secondsDelay, frameDelay} must not be zero", this);
        co_return;
    }
    bool isFirst = true;
    int lastCheck = Time::Frame();
    for (;;) {
        if (!countsFrames)
            co_await RealSeconds(secondsDelay);
        // With frameDelay 2, a check in frame 10 is followed by one in frame 12 at the earliest.
        while (countsFrames && Time::Frame() - lastCheck < frameDelay)
            co_await NextFrame();
        lastCheck = Time::Frame();
        if (!Get<CanvasGroup>())
            co_return;
        if (GetTransform().HasMoved()) {
            Check();
            // Check reports only changes from the initial false, so an element that starts outside
            // the screen is reported here.
            if (std::exchange(isFirst, false))
                OnVisibilityChanged.Invoke(isVisible);
            GetTransform().ClearMoved();
        }
        co_await NextFrame();
    }
}

void CCanvasVisibilityDisabler::Check() {
    const RectTransform* rect = RectTransform::Of(&GetTransform());
    const bool isNowVisible = rect && CRectTransformVisibleExtension::IsVisible(*rect);
    // Listeners run before isVisible changes, so they must use the argument and not IsVisible().
    if (isNowVisible != isVisible)
        OnVisibilityChanged.Invoke(isNowVisible);
    isVisible = isNowVisible;
    if (graphicRaycaster)
        graphicRaycaster->SetEnabled(isVisible);
    if (auto* group = Get<CanvasGroup>())
        CExtension::SetEnableCanvas(*group, isVisible);
}
