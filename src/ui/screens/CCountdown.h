#pragma once
#include "platform/scene/Routine.h"
#include <cstdint>
#include <functional>

class Component;

// Something that runs out by the server's clock: a day's quests, an offer, a season. For the player it ends `margin`
// seconds early; what follows it is there once the end itself has passed.
//
//     countdown.Start(*this, {.end = account.dailyDeals.ValidUntil,
//                             .onTick = [this](int64_t left) { timer->SetText(FormatTime(left, true)); },
//                             .onExpired = [this] { overlay->Refresh(); }});
//     overlay->Init([this] { return countdown.IsOver(); }, [this] { return countdown.HasEnded(); });
class CCountdown {
public:
    struct SWatch {
        int64_t end = -1; // Unix seconds; below 0 it isn't known yet, and nothing is over
        int64_t margin = 120;
        std::function<void(int64_t left)> onTick{}; // at once, then four times a second, until the end itself
        std::function<void()> onExpired{};          // it became over, or has ended. It may start this countdown anew
    };

    void Start(Component& newOwner, SWatch watch);
    void Stop(); // the questions are answered all the same

    int64_t End() const { return end; }
    int64_t Left() const; // for the player, never below 0
    bool IsOver() const;
    bool HasEnded() const;

private:
    Routine Run(SWatch watch);

    int64_t end = -1;
    int64_t margin = 0;
    Ref<Component> owner;
    RoutineHandle routine;
};
