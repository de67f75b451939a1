#include "ui/widgets/RepeatedTaps.h"
#include "platform/scene/Time.h"

void RepeatedTaps::Begin() { last = Time::ForegroundSinceStart(); }

bool RepeatedTaps::Continue() {
    constexpr float pause = 0.7f;
    const bool isRepeated = last >= 0 && Time::ForegroundSinceStart() < last + pause;
    if (isRepeated)
        Begin();
    return isRepeated;
}
