/*
 * Sets up the parts of a battle in a fixed order and wakes the yard at the end. Open is a routine
 * because it waits for the bundles; what follows relies on them.
 */
#include "tests/content/range/CRange.h"
#include "agents/pools/CPoolHolder.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CLoadingProgressData.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/run/CPlayerInfo.h"
#include "battle/view/CCameraController.h"
#include "battle/view/CFloatingTextController.h"
#include "data/CResources.h"
#include "data/ids/EBundleId.h"
#include "platform/scene/Transform.h"

DESCRIBE(CRange, CGameController)
    FIELDS(yard)
END

void CRange::OnStart() { StartRoutine(Open()); }

Routine CRange::Open() {
    CSingleton<CGameController>::Instance();
    CResources::ForceInit();
    CBaseGame& game = *CBaseGame::Instance();
    auto progress = std::make_shared<CLoadingProgressData>();
    std::vector<int> bundles{static_cast<int>(EBundleId::OrwynEngine)};
    co_await game.BundleManager()->HandleLoadBundles(progress, bundles);
    // The pools are filled only after the bundle has loaded.
    game.Pool().Init();

    CInitialPlayerInfo loadout;
    loadout.damage.baseValue = 60;
    PlayerInfo = std::make_unique<CPlayerInfo>(loadout, this);
    ProjectilesManager = Get<CProjectilesManager>();
    CollisionsDetector = Get<CCollisionsDetector>();
    auto* grid = Get<CRoomGrid>();
    grid->Init();
    // Made current after Init, so that others find a grid that is ready.
    CRoomGrid::SetCurrent(grid);
    if (floatingText)
        floatingText->Init();
    // Comes last, because objects in the yard may shoot or look for the battle's parts as soon as
    // they start.
    yard->SetActive(true);
}
