#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

class CClickDragControl;

// Lies over a whole menu and, while it is on, takes every touch. Only the gestures that it was told to let through
// reach their callbacks, and only where they begin and end in the allowed area:
//     blocker.Enable(true, EInputType::SwipeLeft, &mask).OnSwipeLeft(next);
class CClickBlocker final : public CExtendedBehaviour {
    DESCRIBED(CClickBlocker)

public:
    INNER_ENUM(EInputType, int32_t, None = 0, SwipeLeft = 1, SwipeRight = 2, SwipeUp = 4, SwipeDown = 8, Click = 16)
    friend constexpr EInputType operator|(EInputType a, EInputType b) {
        return static_cast<EInputType>(static_cast<int32_t>(a) | static_cast<int32_t>(b));
    }
    using Action = std::function<void()>;

    void Init();
    // The callbacks stay as they are.
    CClickBlocker& Enable(bool state, EInputType inputType, const RectTransform* maskRect);
    CClickBlocker& OnSwipeUp(Action call);
    CClickBlocker& OnSwipeDown(Action call);
    CClickBlocker& OnSwipeLeft(Action call);
    CClickBlocker& OnSwipeRight(Action call);
    CClickBlocker& OnTap(Action call);
    CClickBlocker& ResetCallbacks();
    bool Active() const { return active; }

    // Set by a screen whose play must not be left; then the purse's buttons do nothing.
    bool blockStatusBar = false;

private:
    void Pass(EInputType gesture, const Action& callback, const PointerEvent& event) const;
    bool EventInValidRect(const PointerEvent& event) const;

    Ref<CClickDragControl> clickDragControl;
    Ref<CanvasGroup> canvasGroup;
    bool active = false;
    EInputType allowedInputType = EInputType::None;
    Rect allowedRect; // screen pixels
    bool rectDefined = false;
    Action onSwipeUp, onSwipeDown, onSwipeLeft, onSwipeRight, onClick;
};
