#pragma once
#include "platform/scene/Component.h"
#include <functional>

// Delayed calls. A timer ends in the first frame in which its delay has passed.
namespace CTimerExtensionsForBehaviour {
// A delay of 0 calls `action` immediately. With a count above 1, or endless, further calls follow every `pause`
// seconds.
RoutineHandle Timer(Component& component, std::function<void()> action, float delay, bool useTimeScale = true,
                    int count = 1, float pause = 0, bool endless = false);
void StopTimer(Component& component, RoutineHandle timer);
// Duration of the last frame in game time or real time.
float GetDeltaTime(bool useTimeScale);
} // namespace CTimerExtensionsForBehaviour
