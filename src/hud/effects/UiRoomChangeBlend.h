#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <functional>

class Canvas;
class RectTransform;

// The gate that closes and opens between two rooms. It runs in game time, so it stops during a pause.
class UiRoomChangeBlend final : public CExtendedBehaviourBase {
    DESCRIBED(UiRoomChangeBlend)

public:
    void Init();
    void DoBlendIn(float blendDuration, std::function<void()> onFullBlend = nullptr);
    void DoBlendOut(float blendDuration, std::function<void()> onComplete = nullptr);
    bool IsActive() const;
    void SetActiveCanvas(bool state);
    void SetPos(float percentagePos); // 1: above the screen, 0: covers it, -1: below it
    float TotalHeight() const;

private:
    void SetTakesTouches(bool state);
    Routine BlendIn(float duration, std::function<void()> onFullBlend);
    Routine BlendOut(float duration, std::function<void()> onComplete);

    // authored
    Ref<Canvas> canvas;
    Ref<RectTransform> occluderImageHolder;
    Ref<RectTransform> gradientImage;
    Ref<RectTransform> fullscreenBlackImage;

    RoutineHandle currentBlend;
};
