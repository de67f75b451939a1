#pragma once
#include "platform/scene/Routine.h"
#include "services/ads/AdRequest.h"

class Component;

// Ends an ad if there is no event for two seconds after the app has returned to the foreground.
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
