#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <functional>

class Canvas;
class Image;
class PointerRaycaster;

// Covers the whole screen for a moment, to hide a change behind it.
class UICFullscreenBlend final : public CExtendedBehaviourBase {
    DESCRIBED(UICFullscreenBlend)

public:
    void Init();
    bool IsActive() const; // true while it covers the screen
    bool IsRising() const { return isRising; }
    double FadeOutStart() const { return fadeOutStart; } // of the last one, in real time
    void SetActiveCanvas(bool state);
    // A new blend stops the current one, whose callbacks are then not called.
    void DoBlend(float startBlendDuration, float endBlendDuration, std::function<void()> onFullBlend,
                 std::function<void()> onComplete, int overrideSortOrder, bool useTimescale);
    void DoBlendOut(float endBlendDuration, std::function<void()> onComplete, bool useTimescale);
    // The routines of the two functions above. Without blendOut the screen stays covered.
    Routine Blend(float startBlendDuration, float endBlendDuration, std::function<void()> onFullBlend,
                  std::function<void()> onComplete, int overrideSortOrder, bool useTimescale, bool blendOut);
    Routine BlendOut(float endBlendDuration, std::function<void()> onComplete, bool useTimescale);
    void SetAlpha(float alpha);

private:
    // authored
    Ref<Canvas> canvas;
    Ref<PointerRaycaster> graphicRaycaster;
    Ref<Image> image;

    RoutineHandle currentBlend;
    bool isRising = false;
    double fadeOutStart = 0;
};
