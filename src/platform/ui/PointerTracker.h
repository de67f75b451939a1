#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"
#include <vector>

class PointerRaycaster;
struct Touch;
struct MouseWheel;

// Tracks each finger from press to release and notifies the receivers.
class PointerTracker {
public:
    static void Step();        // once per frame, after the touches are updated
    static void ReleaseLost(); // at the end of a frame: ends presses and drags of disabled receivers
    static void ReleaseFrom(const SceneObject& object);     // when the object is disabled or destroyed
    static void PressWithHeldFinger(SceneObject& receiver); // see PointerInput
    static void CancelAll();
    static void Reset();          // without notifying the receivers
    static float LastPressTime(); // of any finger, in real time
    // A series of taps ends after this many seconds without a tap, and at the latest this long after the last accepted
    // click.
    static constexpr float tapSeriesPause = 0.4f, tapSeriesLimit = 1;
    // When the current taps at about one position began, with longer pauses than above and including taps that nothing
    // has received; infinite without a recent tap. Tells whether a tap can be meant for a button that costs something.
    static float StartOfTaps();

    static std::vector<PointerRaycaster*>& Raycasters();

    // The nearest interface element, starting at `from` and going up, with an enabled component that overrides the
    // hook.
    static SceneObject* ReceiverOf(SceneObject* from, PointerHook hook);
    // Who would receive a touch there now, or would without the ignored object.
    static SceneObject* ReceiverAt(Vec2 position, PointerHook hook, const SceneObject* ignored = nullptr);
    static void Notify(SceneObject& receiver, PointerHook hook, PointerEvent& event, bool includesInactive = false);

private:
    struct Pointer {
        PointerEvent event;
        bool isDown = false;
        bool canClick = false; // its group allowed the press when it began
        float pressTime = 0;   // real time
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
