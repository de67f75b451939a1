#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"
#include <vector>

class PointerRaycaster;
struct Touch;
struct MouseWheel;

// Tracks each finger from press to release and notifies the receivers.
//
// A tap isn't always meant for what is under the finger. It clicks nothing
// - if the receiver didn't accept presses yet when the finger came down, for example because its menu was opening, or
// - if it follows other taps at the same position so quickly that it was meant for what was there before.
// Buttons that cost something can also ignore slower taps that began before they appeared; see StartOfTaps.
class PointerTracker {
public:
    static void Step();        // once per frame, after the touches are updated
    static void ReleaseLost(); // at the end of a frame: ends presses and drags of disabled receivers
    static void ReleaseFrom(const SceneObject& object);     // when the object is disabled or destroyed
    static void PressWithHeldFinger(SceneObject& receiver); // see PointerInput
    static void CancelAll();
    static void Reset();           // without notifying the receivers
    static double LastPressTime(); // of any finger, in real time
    // A series of quick taps ends after this many seconds without a tap, and at the latest this long after the last
    // accepted click.
    static constexpr float tapSeriesPause = 0.4f, tapSeriesLimit = 1;
    // Ends the series, so that a quick second tap presses what a closing window has covered. Only where that does no
    // harm, since the player may just have tapped the window's button twice.
    static void AcceptNextTap();
    // When the current taps at about one position began. They may be slower than a series, and count even if nothing
    // has received them. Infinite without a recent tap.
    static double StartOfTaps();

    static std::vector<PointerRaycaster*>& Raycasters();

    // The nearest interface element, starting at `from` and going up, with an enabled component that overrides the
    // hook.
    static SceneObject* ReceiverOf(SceneObject* from, PointerHook hook);
    // Who would receive a touch there now, or would without the ignored object.
    static SceneObject* ReceiverAt(Vec2 position, const SceneObject* ignored = nullptr);
    static void Notify(SceneObject& receiver, PointerHook hook, PointerEvent& event, bool includesInactive = false);

private:
    struct Pointer {
        PointerEvent event;
        bool isDown = false;
        bool canClick = false; // its group allowed the press when it began
        double pressTime = 0;  // real time
        // Raw pointers, because a destroyed receiver must still be notified of the end. Its RectTransform calls
        // ReleaseFrom in time.
        SceneObject* presser = nullptr;
        SceneObject* dragger = nullptr;
    };
    static void Follow(Pointer& pointer, const Touch& touch);
    static void Follow(const MouseWheel& wheel);
    static void Press(Pointer& pointer, SceneObject* top);
    static void Move(Pointer& pointer);
    static void Release(Pointer& pointer, SceneObject* top);
    static void CountTap(const Pointer& pointer);
    static bool ContinuesTaps(const Pointer& pointer);
    static void EndPress(Pointer& pointer);
    static void EndDrag(Pointer& pointer);
    static void Cancel(Pointer& pointer);
    static SceneObject* TopUnder(PointerEvent& event, const SceneObject* ignored = nullptr);
    static bool IsLost(const SceneObject& receiver, PointerHook hook);

    static std::vector<Pointer> pointers;
};
