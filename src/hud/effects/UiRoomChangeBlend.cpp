/*
 * Moves an image down across the screen in two halves: BlendIn brings it from above until it
 * covers the view, BlendOut takes it on below and hides the canvas. In between, the canvas stays
 * enabled, so IsActive holds from the start of closing to the end of opening. Starting either half
 * stops the one in progress, whose callback is then not called.
 */
#include "hud/effects/UiRoomChangeBlend.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/PointerRaycaster.h"
#include "platform/ui/RectTransform.h"
#include "services/CSoundEngine.h"

DESCRIBE(UiRoomChangeBlend, CExtendedBehaviourBase)
    FIELDS(canvas, occluderImageHolder, gradientImage, fullscreenBlackImage)
    ATTRIBUTES(NEEDED(canvas, occluderImageHolder, gradientImage, fullscreenBlackImage))
END

constexpr uint32_t closingSound = 398988065, openingSound = 999561795;

void UiRoomChangeBlend::Init() { SetActiveCanvas(false); }
bool UiRoomChangeBlend::IsActive() const { return canvas->IsEnabled(); }
void UiRoomChangeBlend::SetActiveCanvas(bool state) { canvas->SetEnabled(state); }

float UiRoomChangeBlend::TotalHeight() const {
    return gradientImage->GetRect().height + fullscreenBlackImage->GetRect().height;
}

void UiRoomChangeBlend::SetPos(float percentagePos) {
    // With a gradient of 200 and a black image of 1000, position 1 is 2400 units up and -1 is 2400
    // units down.
    occluderImageHolder->SetAnchoredPosition(Vec2{0, 2 * TotalHeight() * percentagePos});
}

void UiRoomChangeBlend::DoBlendIn(float blendDuration, std::function<void()> onFullBlend) {
    StopRoutine(currentBlend);
    currentBlend = StartRoutine(BlendIn(blendDuration, std::move(onFullBlend)));
}

void UiRoomChangeBlend::DoBlendOut(float blendDuration, std::function<void()> onComplete) {
    StopRoutine(currentBlend);
    currentBlend = StartRoutine(BlendOut(blendDuration, std::move(onComplete)));
}

// While it leaves, the uncovered part of the screen already takes touches.
void UiRoomChangeBlend::SetTakesTouches(bool state) {
    if (auto* raycaster = Get<PointerRaycaster>())
        raycaster->SetEnabled(state);
}

Routine UiRoomChangeBlend::BlendIn(float duration, std::function<void()> onFullBlend) {
    CSoundEngine::PlaySound(closingSound, &GetObject());
    SetTakesTouches(true);
    SetActiveCanvas(true);
    const double start = Time::SinceStart();
    // A duration of 0 skips the loop, and with it the division. The difference is taken in double,
    // so movement stays smooth however long the app has been running.
    for (double now = start; now < start + duration; now = Time::SinceStart()) {
        SetPos(1 - static_cast<float>(now - start) / duration);
        co_await NextFrame();
    }
    // The loop ends before it reaches exactly 0, so the last step is made here. The closed gate
    // then gets a frame of its own before the callback starts its work.
    SetPos(0);
    co_await NextFrame();
    if (onFullBlend)
        onFullBlend();
}

Routine UiRoomChangeBlend::BlendOut(float duration, std::function<void()> onComplete) {
    CSoundEngine::PlaySound(openingSound, &GetObject());
    SetTakesTouches(false);
    SetPos(0);
    co_await NextFrame(); // the first frame of the new room creates its resources and takes longest
    // The clock starts only after that long frame, which would otherwise swallow part of the
    // movement.
    const double start = Time::SinceStart();
    for (double now = start; now < start + duration; now = Time::SinceStart()) {
        SetPos(-static_cast<float>(now - start) / duration);
        co_await NextFrame();
    }
    // Hidden before the callback, so that IsActive is already false for whatever the callback
    // starts.
    SetActiveCanvas(false);
    if (onComplete)
        onComplete();
}
