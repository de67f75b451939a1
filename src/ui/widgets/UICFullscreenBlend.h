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
    void DoBlend(float startBlendDuration, float endBlendDuration, std::function<void()> onFullBlend,
                 std::function<void()> onComplete, int overrideSortOrder, bool useTimescale);
    void DoBlendOut(float endBlendDuration, std::function<void()> onComplete, bool useTimescale);
    // The steps themselves. Without blendOut the screen stays covered.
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
};
