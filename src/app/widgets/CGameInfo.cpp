/*
 * Switches the frame rate off at start on the Master server, or if screenshot mode is enabled and
 * its FpsCounter() returns true. In other cases the counter stays as authored, and the version is
 * left alone.
 */
#include "app/widgets/CGameInfo.h"
#include "app/config/CConfigServer.h"
#include "app/widgets/CFpsCounter.h"
#include "app/widgets/CUiGameVersion.h"
#include "data/records/CConfigScreenshotMode.h"
#include "engine/scene/NeededAttribute.h"

DESCRIBE(CGameInfo, CExtendedBehaviourBase)
    FIELDS(fpsCounter, version)
    ATTRIBUTES(NEEDED(fpsCounter))
END

// No frame rate for players.
void CGameInfo::OnStart() {
    const CConfigScreenshotMode& screenshots = *CConfigScreenshotMode::Instance();
    if ((screenshots.IsEnabled() && screenshots.FpsCounter()) ||
        CConfigServer::Instance()->serverType == EServerType::Master)
        fpsCounter->GetObject().SetActive(false);
}
