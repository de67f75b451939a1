/*
 * Prepares a run and opens its scene. Choose replaces the authored values or hands over a finished
 * run, and OnStart launches the routine Open, which clears what the last battle left, loads the
 * bundles, sets the player info and loads the scene last. Choose should come before OnStart,
 * because Open reads the chapter first, to pick the bundles, and the run only after they are
 * loaded.
 */
#include "tests/content/start/CChapterStart.h"
#include "app/CBaseGame.h"
#include "app/CSceneManager.h"
#include "app/CTimeHandler.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/config/CGearRequirement.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/EBundleId.h"
#include "data/ids/ESceneBundleId.h"
#include "platform/animation/Tweens.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/scene/Scenes.h"
#include "platform/text/Format.h"
#include "pools/CPoolHolder.h"
#include "run/CPersistentPlayerInfo.h"
#include "tests/content/start/CLocalBattleHost.h"
#include <limits>

DESCRIBE(CChapterStart, CExtendedBehaviour)
    FIELDS(chapter, loadout, gear, arenaEvent, level)
END

void CChapterStart::Choose(EChapterId which, float share, EArenaEvent event) {
    chapter = which;
    gear = share;
    arenaEvent = event;
    // Without a loadout, PrepareRun takes health and damage from the chapter's gear requirement.
    loadout = nullptr;
}

void CChapterStart::Choose(std::shared_ptr<CInitialPlayerInfo> newRun) {
    run = std::move(newRun);
    // Open picks the bundles and the scene by this field, so it has to agree with the run, which
    // must not be null.
    chapter = run->chapter;
}

void CChapterStart::OnStart() {
    // Noted before Open loads another scene, so that CLocalBattleHost::LoadMainMenu can return to
    // this one.
    CLocalBattleHost::demonstration = Scenes::Active().Name();
    StartRoutine(Open());
}

// The chapter's own bundles, those of all earlier chapters, as on a phone, and those of every battle.
static std::vector<int> BundlesFor(EChapterId chapter, ESceneBundleId scene) {
    std::vector<int> bundles = CChapterDownloader::GetBundlesForChapter(chapter);
    // The chapter's list may already contain the scene's bundle, which is then not added twice.
    if (!Contains(bundles, static_cast<int>(scene)))
        bundles.push_back(static_cast<int>(scene));
    for (EBundleId common : {EBundleId::Equpment, EBundleId::TutorialCore, EBundleId::OrwynEngine})
        bundles.push_back(static_cast<int>(common));
    return bundles;
}

Routine CChapterStart::Open() {
    CBaseGame& game = *CBaseGame::Instance();
    ForgetLastBattle();
    // Chapter and scene are matched by the names of their enumerators; a chapter without a scene
    // bundle of the same name gets that of Chapter1.
    auto scene = EnumFrom<ESceneBundleId>(EnumName(chapter)).value_or(ESceneBundleId::Chapter1);
    // A demonstration level may contain enemies of all chapters.
    const EChapterId newest = level.empty() ? chapter : CConfigGameValues::chapters().GetMaxChapter()->id;
    auto progress = std::make_shared<CLoadingProgressData>();
    co_await game.BundleManager()->HandleLoadBundles(progress, BundlesFor(newest, scene));
    // After a failure the current scene stays open and no player info is set.
    if (!progress->BundleUnpackSuccess) {
        Log::Error("The chapter's bundles can't be loaded");
        co_return;
    }
    game.Pool().Init();
    // A run that was handed over is used as it is: loadout, gear and arenaEvent have no effect on
    // it.
    game.PersistentPlayerInfo().SetInitialPlayerInfo(run ? run : PrepareRun());
    game.ConnectingScreenPassed = true;
    game.SceneManager().SetActiveScene(EnumFrom<ESceneId>(EnumName(scene)).value_or(ESceneId::None));
    Scenes::Load(level.empty() ? game.BundleManager()->GetBundleSceneName(static_cast<int>(scene)) : level);
}

void CChapterStart::ForgetLastBattle() {
    Tweens::KillAll();
    CBaseGame::Instance()->Pool().Reset();
    CBaseGame::Instance()->TimeHandler().ResetIntro();
}

std::shared_ptr<CInitialPlayerInfo> CChapterStart::PrepareRun() const {
    // Static, so that the ids go on counting (1, 2, 3) when a later scene brings a new instance of
    // this component.
    static int lastBattle = 0;
    auto* preset = loadout ? loadout.Get() : Content::Load<COverridePlayerInfoPreset>("presets/newcomer");
    // The changes below go to a new object, not to the preset, which would otherwise gather the
    // factors of every run.
    auto info = std::make_shared<CInitialPlayerInfo>(preset->overridePlayerInfo);
    if (!loadout) {
        const auto* found = Content::Load<CGearRequirement>(Format("presets/gear-requirements/{0}", chapter));
        Require(found, "This chapter has no row in content/presets/gear-requirements.table");
        const CGearRequirement& measure = *found;
        info->chapter = chapter;
        info->health.baseValue = measure.health;
        info->damage.baseValue = measure.damage;
    }
    if (arenaEvent != EArenaEvent::None)
        info->arenaEvent = arenaEvent;
    // Scales the factor and leaves the base value alone: a modificator of 1 becomes 0.5 with a
    // gear of 0.5. This applies to an authored loadout too.
    info->health.modificator *= gear;
    info->damage.modificator *= gear;
    info->battleId = ++lastBattle;
    // The range starts at 1, so the seed is never 0.
    info->serverSeed = Random::Range(1, std::numeric_limits<int>::max());
    return info;
}
