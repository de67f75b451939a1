#include "ui/widgets/UICFullscreenBlend.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/PointerRaycaster.h"
#include "platform/scene/Time.h"

DESCRIBE(UICFullscreenBlend, CExtendedBehaviourBase)
    FIELDS(canvas, graphicRaycaster, image)
    MARKS(NEEDED(canvas, graphicRaycaster, image))
END

static float Now(bool useTimescale) { return useTimescale ? Time::SinceStart() : Time::RealSinceStart(); }

void UICFullscreenBlend::Init() { SetActiveCanvas(false); }

bool UICFullscreenBlend::IsActive() const { return canvas->IsEnabled(); }

void UICFullscreenBlend::SetActiveCanvas(bool state) {
    canvas->SetEnabled(state);
    graphicRaycaster->SetEnabled(state);
}

void UICFullscreenBlend::SetAlpha(float pAlpha) {
    Color color = image->GetColor();
    color.a = Clamp01(pAlpha);
    image->SetColor(color);
}

void UICFullscreenBlend::DoBlend(float pStartBlenDuration, float pEndBlenDuration, std::function<void()> pOnFullBlend,
                                 std::function<void()> pOnComplete, int pOverrideSortOrder, bool pUseTimescale) {
    StopRoutine(currentBlend);
    currentBlend = StartRoutine(Blend(pStartBlenDuration, pEndBlenDuration, std::move(pOnFullBlend),
                                      std::move(pOnComplete), pOverrideSortOrder, pUseTimescale, true));
}

void UICFullscreenBlend::DoBlendOut(float pEndBlenDuration, std::function<void()> pOnComplete, bool pUseTimescale) {
    StopRoutine(currentBlend);
    // Without a duration it ends here and now, and whoever is told may have begun the next one.
    RoutineHandle begun = StartRoutine(BlendOut(pEndBlenDuration, std::move(pOnComplete), pUseTimescale));
    if (begun.IsRunning())
        currentBlend = begun;
}

Routine UICFullscreenBlend::Blend(float pStartBlenDuration, float pEndBlenDuration, std::function<void()> pOnFullBlend,
                                  std::function<void()> pOnComplete, int pOverrideSortOrder, bool pUseTimescale,
                                  bool pBlendOut) {
    SetActiveCanvas(true);
    canvas->SetOwnOrder(true);
    canvas->SetOrder(pOverrideSortOrder);
    float start = Now(pUseTimescale);
    for (float now = start; start + pStartBlenDuration > now; now = Now(pUseTimescale)) {
        SetAlpha((now - start) / pStartBlenDuration);
        co_await NextFrame();
    }
    SetAlpha(1);
    co_await NextFrame();
    if (pOnFullBlend)
        pOnFullBlend();
    if (pBlendOut)
        co_await BlendOut(pEndBlenDuration, std::move(pOnComplete), pUseTimescale);
}

Routine UICFullscreenBlend::BlendOut(float pEndBlenDuration, std::function<void()> pOnComplete, bool pUseTimescale) {
    SetActiveCanvas(true);
    SetAlpha(1);
    float start = Now(pUseTimescale);
    for (float now = start; start + pEndBlenDuration > now; now = Now(pUseTimescale)) {
        SetAlpha(1 - (now - start) / pEndBlenDuration);
        co_await NextFrame();
    }
    // Whoever is told may begin the next blend, which is then not to be hidden.
    SetActiveCanvas(false);
    if (pOnComplete)
        pOnComplete();
}
