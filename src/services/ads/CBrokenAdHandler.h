#pragma once
#include "platform/scene/Routine.h"
#include "services/ads/AdRequest.h"

class Component;

// Ends an ad of which nobody has heard for two seconds after the game came back to the front.
class CBrokenAdHandler {
public:
    CBrokenAdHandler(Component& host, std::function<void(SAdFinishInfo)> callback)
        : host(host), callback(std::move(callback)) {}

    void Start();
    void Stop();

private:
    Routine Wait();

    Component& host;
    std::function<void(SAdFinishInfo)> callback;
    RoutineHandle runningTimer;
};
