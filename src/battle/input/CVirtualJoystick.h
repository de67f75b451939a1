#pragma once
#include "engine/CExtendedBehaviour.h"
#include <optional>

// A virtual stick that appears where the thumb touches the screen. Its own rectangle is the touch area. A double tap
// reloads.
class CVirtualJoystick final : public CExtendedBehaviour {
    DESCRIBED(CVirtualJoystick)

public:
    static constexpr float INGORE_TOUCH_BORDER_PERCENTAGE = 0.05f;

    void DoReset();
    void SetActiveInputRect(bool state);
    void UpdateMaxClickPosDistance();
    bool IsTouched() const { return lastTouchId.has_value(); }

    Vec2 InputVector; // position of the thumb; 1: the edge of the stick

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPotentialDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

private:
    bool CanBegin(const PointerEvent& event) const;
    void Begin(const PointerEvent& event);
    void UpdateInput(const PointerEvent& event);
    void ReloadOnDoubleTap(Vec2 position);
    void ReleaseStick();

    // authored
    Ref<RectTransform> backgroundRect;
    Ref<RectTransform> pinRect;
    float doubleTapDelay = 0.2f;
    float maxClickPosDistance = 110;

    std::optional<float> showGraphicsTime; // delayed, so that short taps don't show the stick
    std::optional<int> lastTouchId;
    Vec2 beyondEdge;   // how far a mouse has moved beyond the edge of the stick, in screen pixels
    int quickTaps = 0; // that followed another one, in the current series
    float lastClickTime = 0;
    float maxClickPosDistanceSqrt = 0; // in screen pixels
    Vec2 lastClickPos;
    Ref<Canvas> canvas;
    Vec3 defaultPosition;
    Size screen;
};
