/*
 * Runs one countdown at a time: Start cancels the previous one first, and Stop ends it unreported.
 */
#include "services/ads/CBrokenAdHandler.h"
#include "platform/scene/Component.h"

void CBrokenAdHandler::Start() {
    Stop();
    runningTimer = host.StartRoutine(Wait());
}

void CBrokenAdHandler::Stop() { host.StopRoutine(runningTimer); }

Routine CBrokenAdHandler::Wait() {
    co_await RealSeconds(2);
    callback({EAdPlayResult::NoCallbackFired});
}
