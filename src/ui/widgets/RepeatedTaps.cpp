#include "ui/widgets/RepeatedTaps.h"
#include "platform/scene/Time.h"
#include "platform/ui/PointerTracker.h"

void RepeatedTaps::Begin() { offeredSince = Time::ForegroundSinceStart(); }
bool RepeatedTaps::Continue() const { return PointerTracker::StartOfTaps() < offeredSince; }
