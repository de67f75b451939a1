#include "ui/widgets/RepeatedTaps.h"
#include "platform/scene/Time.h"
#include "platform/ui/PointerTracker.h"

void RepeatedTaps::OnOffered() { offeredSince = Time::ForegroundSinceStart(); }
bool RepeatedTaps::AreRepeated() const { return PointerTracker::StartOfTaps() < offeredSince; }
