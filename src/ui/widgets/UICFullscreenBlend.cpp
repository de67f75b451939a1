/*
 * Fades an image over the whole screen in and out with routines that set its alpha once per frame.
 * Blend raises the alpha to 1, calls onFullBlend and then awaits BlendOut, which lowers it, hides
 * the canvas and calls onComplete. DoBlend and DoBlendOut stop the routine kept in currentBlend
 * before they start another, so the two don't compete for the alpha.
 */
#include "ui/widgets/UICFullscreenBlend.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerRaycaster.h"

DESCRIBE(UICFullscreenBlend, CExtendedBehaviourBase)
    FIELDS(canvas, graphicRaycaster, image)
    ATTRIBUTES(NEEDED(canvas, graphicRaycaster, image))
END

static double Now(bool useTimescale) { return useTimescale ? Time::SinceStart() : Time::ForegroundSinceStart(); }

void UICFullscreenBlend::Init() { SetActiveCanvas(false); }

bool UICFullscreenBlend::IsActive() const { return canvas->IsEnabled(); }

void UICFullscreenBlend::SetActiveCanvas(bool state) {
    canvas->SetEnabled(state);
    graphicRaycaster->SetEnabled(state);
}

void UICFullscreenBlend::SetAlpha(float alpha) {
    Color color = image->GetColor();
    color.a = Clamp01(alpha);
    image->SetColor(color);
}

void UICFullscreenBlend::DoBlend(float startBlendDuration, float endBlendDuration, std::function<void()> onFullBlend,
                                 std::function<void()> onComplete, int overrideSortOrder, bool useTimescale) {
    StopRoutine(currentBlend);
    // Blend waits for at least one frame before its callbacks, so they can't replace currentBlend
    // before this assignment, unlike in DoBlendOut.
    currentBlend = StartRoutine(Blend(startBlendDuration, endBlendDuration, std::move(onFullBlend),
                                      std::move(onComplete), overrideSortOrder, useTimescale, true));
}

void UICFullscreenBlend::DoBlendOut(float endBlendDuration, std::function<void()> onComplete, bool useTimescale) {
    StopRoutine(currentBlend);
    // Without a duration it ends immediately, and onComplete may already have started the next one.
    RoutineHandle begun = StartRoutine(BlendOut(endBlendDuration, std::move(onComplete), useTimescale));
    if (begun.IsRunning())
        currentBlend = begun;
}

Routine UICFullscreenBlend::Blend(float startBlendDuration, float endBlendDuration, std::function<void()> onFullBlend,
                                  std::function<void()> onComplete, int overrideSortOrder, bool useTimescale,
                                  bool blendOut) {
    SetActiveCanvas(true);
    canvas->SetOwnOrder(true);
    canvas->SetOrder(overrideSortOrder);
    isRising = true;
    const double start = Now(useTimescale);
    // A duration of 0 skips the loop and thus the division by it. With 0.5 seconds, the alpha is
    // 0.2 after 0.1 seconds.
    for (double now = start; start + startBlendDuration > now; now = Now(useTimescale)) {
        SetAlpha(static_cast<float>(now - start) / startBlendDuration);
        co_await NextFrame();
    }
    SetAlpha(1);
    isRising = false;
    // Lets a frame pass at full alpha, so that what onFullBlend changes is already covered.
    co_await NextFrame();
    if (onFullBlend)
        onFullBlend();
    // Without blendOut, onComplete is dropped and the canvas stays enabled until someone hides it.
    if (blendOut)
        co_await BlendOut(endBlendDuration, std::move(onComplete), useTimescale);
}

Routine UICFullscreenBlend::BlendOut(float endBlendDuration, std::function<void()> onComplete, bool useTimescale) {
    SetActiveCanvas(true);
    SetAlpha(1);
    isRising = false;
    // Taken from the real-time clock even if the fade follows the scaled one, because FadeOutStart
    // reports real time.
    fadeOutStart = Time::ForegroundSinceStart();
    const double start = Now(useTimescale);
    for (double now = start; start + endBlendDuration > now; now = Now(useTimescale)) {
        SetAlpha(1 - static_cast<float>(now - start) / endBlendDuration);
        co_await NextFrame();
    }
    // Hide it before the callback, which may start the next blend.
    SetActiveCanvas(false);
    if (onComplete)
        onComplete();
}
