/*
 * Implements delayed and repeated calls as a routine that adds up frame times until the delay or
 * pause has passed.
 */
#include "engine/CTimerExtensionsForBehaviour.h"
#include "platform/scene/Time.h"

namespace {
Routine Count(std::function<void()> action, float delay, bool useTimeScale, int count, float pause, bool endless) {
    using CTimerExtensionsForBehaviour::GetDeltaTime;
    float waited = 0;
    // A delay of 0 skips the loop, so the action runs before the routine first suspends.
    while (waited < delay) {
        waited += GetDeltaTime(useTimeScale);
        co_await NextFrame();
    }
    action();
    count--;
    waited = 0;
    // With count 3 and pause 0, the second call follows in the same frame as the first and the
    // third comes one frame later. Time beyond a pause isn't carried over to the next.
    while (count > 0 || endless) {
        if (waited < pause) {
            waited += GetDeltaTime(useTimeScale);
        } else {
            count--;
            waited = 0;
            action();
        }
        co_await NextFrame();
    }
}
} // namespace

RoutineHandle CTimerExtensionsForBehaviour::Timer(Component& component, std::function<void()> action, float delay,
                                                  bool useTimeScale, int count, float pause, bool endless) {
    return component.StartRoutine(Count(std::move(action), delay, useTimeScale, count, pause, endless));
}

void CTimerExtensionsForBehaviour::StopTimer(Component& component, RoutineHandle timer) {
    component.StopRoutine(timer);
}

float CTimerExtensionsForBehaviour::GetDeltaTime(bool useTimeScale) {
    return useTimeScale ? Time::Delta() : Time::RealDelta();
}
