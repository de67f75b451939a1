#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <functional>

class Canvas;
class RectTransform;

// The gate that comes down between two rooms. It moves in game time: it stands still while the game does.
class UiRoomChangeBlend final : public CExtendedBehaviourBase {
    DESCRIBED(UiRoomChangeBlend)

public:
    void Init();
    void DoBlendIn(float pBlendDuration, std::function<void()> pOnFullBlend = nullptr);
    void DoBlendOut(float pBlendDuration, std::function<void()> pOnComplete = nullptr);
    bool IsActive() const;
    void SetActiveCanvas(bool pState);
    void SetPos(float pPercentagePos); // 1: above the screen, 0: covers it, -1: below it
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
