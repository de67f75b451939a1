/*
 * Runs a routine on the owner that passes the remaining seconds to onTick and calls onExpired when
 * the early or the real end is reached. With end 1000 and margin 120, IsOver holds from 880 and
 * HasEnded from 1000.
 */
#include "ui/screens/CCountdown.h"
#include "account/CLocalUserInfo.h"
#include "platform/scene/Component.h"
#include <algorithm>

void CCountdown::Start(Component& newOwner, SWatch watch) {
    Stop();
    // For an unchanged end and margin the reported flags are kept, so restarting from onExpired
    // does not call it again for the same event.
    if (end != watch.end || margin != watch.margin) {
        end = watch.end;
        margin = watch.margin;
        reportedOver = IsOver();
        reportedEnd = HasEnded();
    }
    owner = &newOwner;
    if (end >= 0)
        routine = newOwner.StartRoutine(Run(std::move(watch)));
}

void CCountdown::Stop() {
    if (owner)
        owner->StopRoutine(routine);
    routine = {};
}

int64_t CCountdown::Left() const { return end < 0 ? 0 : std::max<int64_t>(end - margin - ServerNow(), 0); }
bool CCountdown::IsOver() const { return end >= 0 && end - margin <= ServerNow(); }
bool CCountdown::HasEnded() const { return end >= 0 && end <= ServerNow(); }

Routine CCountdown::Run(SWatch watch) {
    for (;;) {
        if (watch.onTick)
            watch.onTick(Left());
        if (reportedEnd)
            co_return;
        co_await RealSeconds(0.25f);
        if (reportedOver == IsOver() && reportedEnd == HasEnded())
            continue;
        // Recorded before the call, because onExpired may start the countdown again.
        reportedOver = IsOver();
        reportedEnd = HasEnded();
        if (watch.onExpired)
            watch.onExpired();
        co_await NextFrame(); // if onExpired has restarted the countdown, the routine ends here
    }
}
