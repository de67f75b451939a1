#pragma once
#include "platform/scene/Component.h"
#include "platform/ui/PointerEvent.h"
#include <vector>

class PointerRaycaster;
struct Touch;
struct MouseWheel;

// Follows each finger from its press to its release and tells the takers.
class PointerTracker {
public:
    static void Step();        // once a frame, when the fingers are known
    static void ReleaseLost(); // at the end of a frame: takers that were switched off owe an up
    static void ReleaseFrom(const SceneObject& object);     // hidden or destroyed under a finger
    static void PressWithHeldFinger(SceneObject& receiver); // with a finger that lies on it and is nobody else's
    static void CancelAll();
    static void Reset();          // for a new start: tells nobody
    static float LastPressTime(); // of any finger: real time
    // Seconds after which a finger means what it sees: without a tap, and at the latest.
    static constexpr float tapSeriesPause = 0.4f, tapSeriesLimit = 1;

    static std::vector<PointerRaycaster*>& Raycasters();

    // The nearest interface element upwards with a working component that overrides the hook.
    static SceneObject* ReceiverOf(SceneObject* from, PointerHook hook);
    static SceneObject* ReceiverAt(Vec2 position, PointerHook hook); // whoever a finger would meet there now
    static void Notify(SceneObject& receiver, PointerHook hook, PointerEvent& event, bool includesInactive = false);

private:
    struct Pointer {
        PointerEvent event;
        bool isDown = false;
        float pressTime = 0; // real time of its last press
        // Plain pointers too: who is destroyed still hears the end of it. Its RectTransform tells in time.
        SceneObject* presser = nullptr;
        SceneObject* dragger = nullptr;
    };
    static void Follow(Pointer& pointer, const Touch& touch);
    static void Follow(const MouseWheel& wheel);
    static void Press(Pointer& pointer, SceneObject* top);
    static void Move(Pointer& pointer);
    static void Release(Pointer& pointer, SceneObject* top);
    static bool ContinuesTaps(const Pointer& pointer);
    static void EndPress(Pointer& pointer);
    static void EndDrag(Pointer& pointer);
    static void Cancel(Pointer& pointer);
    static SceneObject* TopUnder(PointerEvent& event);
    static bool IsLost(const SceneObject& receiver, PointerHook hook);

    static std::vector<Pointer> pointers;
};
