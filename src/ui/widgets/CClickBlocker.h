#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>
#include <optional>

class CClickDragControl;

// Covers a whole menu and blocks all touches while active. Only the allowed gestures are passed to their callbacks, if
// they start and end inside the allowed area:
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
    // Keeps the callbacks.
    CClickBlocker& Enable(bool state, EInputType inputType, const RectTransform* maskRect);
    CClickBlocker& OnSwipeUp(Action call);
    CClickBlocker& OnSwipeDown(Action call);
    CClickBlocker& OnSwipeLeft(Action call);
    CClickBlocker& OnSwipeRight(Action call);
    CClickBlocker& OnTap(Action call);
    CClickBlocker& ResetCallbacks();
    // For something that covers the whole menu, such as a crate: until it is reset, `blocksAll` decides alone. Enable
    // takes effect afterwards, so that neither has to restore what the other has set.
    void Override(std::optional<bool> blocksAll);
    bool Active() const { return overridden.value_or(active); }

    // Set while the open page must not be left: disables the buttons of the status bar.
    bool blockStatusBar = false;

private:
    void Show();
    void Pass(EInputType gesture, const Action& callback, PointerEvent& event) const;
    bool EventInValidRect(const PointerEvent& event) const;

    Ref<CClickDragControl> clickDragControl;
    Ref<CanvasGroup> canvasGroup;
    std::optional<bool> overridden;
    bool active = false;
    EInputType allowedInputType = EInputType::None;
    Rect allowedRect; // pixels
    bool rectDefined = false;
    Action onSwipeUp, onSwipeDown, onSwipeLeft, onSwipeRight, onClick;
};
