#include "ui/widgets/RepeatedTaps.h"
#include "platform/scene/Time.h"
#include "platform/ui/PointerTracker.h"

void RepeatedTaps::OnOffered() { offeredSince = Time::ForegroundSinceStart(); }

bool RepeatedTaps::AreRepeated() const {
    constexpr float longEnough = 2.5f; // seconds, after which further taps are meant for the offer
    return PointerTracker::StartOfTaps() < offeredSince && Time::ForegroundSinceStart() < offeredSince + longEnough;
}
