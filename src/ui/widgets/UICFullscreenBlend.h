#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <functional>

class Canvas;
class Image;
class PointerRaycaster;

// Covers the whole screen for a moment, so that something can change behind it.
class UICFullscreenBlend final : public CExtendedBehaviourBase {
    DESCRIBED(UICFullscreenBlend)

public:
    void Init();
    bool IsActive() const; // it covers something
    void SetActiveCanvas(bool state);
    // A new blend ends the running one, whose callbacks never come.
    void DoBlend(float pStartBlenDuration, float pEndBlenDuration, std::function<void()> pOnFullBlend,
                 std::function<void()> pOnComplete, int pOverrideSortOrder, bool pUseTimescale);
    void DoBlendOut(float pEndBlenDuration, std::function<void()> pOnComplete, bool pUseTimescale);
    // The steps themselves. Without pBlendOut the screen stays covered.
    Routine Blend(float pStartBlenDuration, float pEndBlenDuration, std::function<void()> pOnFullBlend,
                  std::function<void()> pOnComplete, int pOverrideSortOrder, bool pUseTimescale, bool pBlendOut);
    Routine BlendOut(float pEndBlenDuration, std::function<void()> pOnComplete, bool pUseTimescale);
    void SetAlpha(float pAlpha);

private:
    // authored
    Ref<Canvas> canvas;
    Ref<PointerRaycaster> graphicRaycaster;
    Ref<Image> image;

    RoutineHandle currentBlend;
};
