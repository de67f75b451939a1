/*
 * Starts a single chapter from an authored loadout. One routine clears the tweens, the pool and
 * the intro time of the last battle, loads the bundles, and only then fills the pool, stores the
 * player info and changes the scene. If the bundles fail, it ends before these last steps.
 */
#include "app/CChapterStart.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/CTimeHandler.h"
#include "app/bundles/CBundleManager.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "platform/animation/Tweens.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/scene/Scenes.h"
#include "pools/CPoolHolder.h"
#include "run/CPersistentPlayerInfo.h"
#include <limits>

DESCRIBE(CChapterStart, CExtendedBehaviour)
    FIELDS(loadout, scene, bundles, level)
END

void CChapterStart::OnStart() { StartRoutine(Open()); }

Routine CChapterStart::Open() {
    CBaseGame& game = *CBaseGame::Instance();
    ForgetLastBattle();
    std::vector<int> wanted{static_cast<int>(scene)};
    for (EBundleId bundle : bundles)
        wanted.push_back(static_cast<int>(bundle));
    // Shared with the loader, which reports its outcome in this object; it is read after the wait.
    auto progress = std::make_shared<CLoadingProgressData>();
    co_await game.BundleManager()->HandleLoadBundles(progress, wanted);
    if (!progress->BundleUnpackSuccess) {
        Log::Error("The chapter's content is not there");
        co_return;
    }
    game.Pool().Init();
    PrepareRun();
    game.ConnectingScreenPassed = true;
    // Translates between two enums by name; a name that ESceneId lacks gives None.
    game.SceneManager().SetActiveScene(EnumFrom<ESceneId>(EnumName(scene)).value_or(ESceneId::None));
    Scenes::Load(level.empty() ? game.BundleManager()->GetBundleSceneName(static_cast<int>(scene)) : level);
}

void CChapterStart::ForgetLastBattle() {
    Tweens::KillAll();
    CBaseGame::Instance()->Pool().Reset();
    CBaseGame::Instance()->TimeHandler().ResetIntro();
}

void CChapterStart::PrepareRun() {
    static int lastBattle = 0;
    auto info = std::make_shared<CInitialPlayerInfo>(loadout->overridePlayerInfo);
    // Static, so battles count 1, 2, 3 until the app closes.
    info->battleId = ++lastBattle;
    info->serverSeed = Random::Range(1, std::numeric_limits<int>::max());
    CBaseGame::Instance()->PersistentPlayerInfo().SetInitialPlayerInfo(std::move(info));
}
