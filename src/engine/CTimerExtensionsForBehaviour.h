#pragma once
#include "platform/scene/Component.h"
#include <functional>

// Delayed calls. A timer adds up whole frames, so it ends with the first frame that reaches its delay.
namespace CTimerExtensionsForBehaviour {
// A delay of 0 calls inside this call. With a count above 1, or endless, more calls follow, `pause` seconds apart.
RoutineHandle Timer(Component& component, std::function<void()> action, float delay, bool useTimeScale, int count = 1,
                    float pause = 0, bool endless = false);
void StopTimer(Component& component, RoutineHandle timer);
// The last frame's length in game time or in real time.
float GetDeltaTime(bool useTimeScale);
} // namespace CTimerExtensionsForBehaviour
