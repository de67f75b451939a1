/*
 * Listens for the platform's low memory signal from start to destruction and answers it by freeing
 * unused resources, at most once per rest period.
 */
#include "app/CLowMemoryHandler.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "services/CAnalytics.h"

DESCRIBE(CLowMemoryHandler, CExtendedBehaviour)
END

constexpr float rest = 120; // seconds between two cleanups, and before the first

void CLowMemoryHandler::OnStart() { App::MemoryLow().Add(Bind<&CLowMemoryHandler::OnLowMemory>(this)); }
void CLowMemoryHandler::OnDestroy() { App::MemoryLow().Remove(Bind<&CLowMemoryHandler::OnLowMemory>(this)); }

void CLowMemoryHandler::OnLowMemory() {
    const double now = Time::ForegroundSinceStart();
    // The field begins at 0, so a signal at second 90 is ignored, and one at 130 blocks others
    // until 250.
    if (now < lastResourcesUnloadTime + rest)
        return;
    CAnalytics::LogLowMemory();
    lastResourcesUnloadTime = now;
    Scenes::FreeUnused();
}
