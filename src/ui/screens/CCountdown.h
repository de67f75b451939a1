#pragma once
#include "platform/scene/Routine.h"
#include <cstdint>
#include <functional>

class Component;

// A countdown to a time on the server's clock, such as the end of an offer or season. For the player it ends `margin`
// seconds early (IsOver); HasEnded becomes true at the real end, when the server has the successor ready.
//
//     countdown.Start(*this, {.end = account.dailyDeals.ValidUntil,
//                             .onTick = [this](int64_t left) { timer->SetText(FormatTime(left, true)); },
//                             .onExpired = [this] { overlay->Refresh(); }});
//     overlay->Init([this] { return countdown.IsOver(); }, [this] { return countdown.HasEnded(); });
class CCountdown {
public:
    struct SWatch {
        int64_t end = -1; // Unix seconds; negative: not known yet, never over
        int64_t margin = 120;
        std::function<void(int64_t left)> onTick{}; // immediately, then four times per second until the end
        // Called when IsOver or HasEnded becomes true; may restart the countdown.
        std::function<void()> onExpired{};
    };

    void Start(Component& newOwner, SWatch watch);
    void Stop(); // IsOver and HasEnded still work afterwards

    int64_t End() const { return end; }
    int64_t Left() const; // seconds until `margin` before the end, at least 0
    bool IsOver() const;
    bool HasEnded() const;

private:
    Routine Run(SWatch watch);

    int64_t end = -1;
    int64_t margin = 0;
    bool reportedOver = false, reportedEnd = false; // to onExpired, also by an earlier run with the same end
    Ref<Component> owner;
    RoutineHandle routine;
};
