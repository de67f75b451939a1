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
    static void Step();                          // once a frame, when the fingers are known
    static void FindLost();                      // at the end of a frame: takers that were switched off owe an up
    static void Lose(const SceneObject& object); // hidden or destroyed under a finger
    static void PressWithHeldFinger(SceneObject& taker); // with a finger that lies on it and is nobody else's
    static void CancelAll();
    static void Forget();     // for a new start: tells nobody
    static float LastPress(); // of any finger: real time
    // Seconds after which a finger means what it sees: without a tap, and at the latest.
    static constexpr float calm = 0.4f, awake = 1;

    static std::vector<PointerRaycaster*>& Raycasters();

    // The nearest interface element upwards with a working component that overrides the hook.
    static SceneObject* ReceiverOf(SceneObject* from, PointerHook hook);
    static SceneObject* ReceiverAt(Vec2 place, PointerHook hook); // whoever a finger would meet there now
    static void Tell(SceneObject& taker, PointerHook hook, PointerEvent& event, bool asleepToo = false);

private:
    struct Pointer {
        PointerEvent event;
        bool isDown = false;
        float since = 0; // real time of its last press
        // Plain pointers too: who is destroyed still hears the end of it. Its RectTransform tells in time.
        SceneObject* presser = nullptr;
        SceneObject* dragger = nullptr;
    };
    static void Follow(Pointer& pointer, const Touch& touch);
    static void Follow(const MouseWheel& wheel);
    static void Press(Pointer& pointer, SceneObject* top);
    static void Move(Pointer& pointer);
    static void Release(Pointer& pointer, SceneObject* top);
    static bool TapsOn(const Pointer& pointer);
    static void EndPress(Pointer& pointer);
    static void EndDrag(Pointer& pointer);
    static void Cancel(Pointer& pointer);
    static SceneObject* TopUnder(PointerEvent& event);
    static bool IsLost(const SceneObject& taker, PointerHook hook);

    static std::vector<Pointer> pointers;
};
