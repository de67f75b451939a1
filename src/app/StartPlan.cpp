#include "app/StartPlan.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/config/CConfigDebug.h"
#include "data/CResources.h"
#include "data/ids/EBundleId.h"
#include "data/ids/ESceneBundleId.h"
#include "data/records/CConfigChapter.h"
#include "data/records/CConfigScene.h"
#include "engine/CConfigOrwyn.h"
#include "platform/core/Log.h"
#include "platform/storage/FreeSpace.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include <algorithm>

StartPlan::EDestination StartPlan::DestinationFor(ETutorialState state, ESkiptutorial skips) {
    const bool isNew = state == ETutorialState::None || state == ETutorialState::FirstIntroCompleted;
    if (!isNew || skips == ESkiptutorial::SkipMenu)
        return EDestination::Menu;
    return skips == ESkiptutorial::SkipIngame ? EDestination::SkipTutorial : EDestination::Tutorial;
}

std::vector<int> StartPlan::BundlesFor(bool isTutorial, EChapterId maxChapter, int languageBundle) {
    std::vector<int> bundles;
    auto need = [&bundles](auto id) {
        const int number = static_cast<int>(id);
        if (number != 0 && std::ranges::count(bundles, number) == 0)
            bundles.push_back(number);
    };
    need(ESceneBundleId::Tutorial);
    need(EBundleId::TutorialCore);
    need(EBundleId::OrwynEngine);
    need(EBundleId::FontsCore);
    need(languageBundle);
    if (isTutorial)
        return bundles;
    need(EBundleId::Equpment);
    need(ESceneBundleId::Chapter1);
    need(EBundleId::MainMenuCore);
    need(EBundleId::Chapter1Core);
    for (int bundle : CChapterDownloader::GetBundlesForChapter(maxChapter))
        need(bundle);
    return bundles;
}

static bool IsChapterAvailable(EChapterId chapter) {
    return !CConfigOrwyn::Instance()->UseBundles ||
           CBaseGame::Instance()->BundleManager()->AreBundlesLoaded(CChapterDownloader::GetBundlesForChapter(chapter));
}

static std::unique_ptr<CPlayerInfo> LoadRun() { return CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName); }

bool StartPlan::IsTutorialRunOver() {
    if (!CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName))
        return false;
    const auto run = LoadRun();
    return run && run->End() && run->End()->chapter == EChapterId::Tutorial;
}

StartPlan::SSavedRun StartPlan::SavedRun() {
    if (!CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName))
        return {};
    const auto run = LoadRun();
    if (run && run->End()) {
        SSavedRun ended{.scene = {}, .end = run->End()};
        // with the current version and a new request id
        static_cast<CHitRequestBase&>(*ended.end) = CHitRequestBase(EHit::EndBattleRequest);
        return ended;
    }
    const CConfigChapter* chapter =
        run && run->RepairAfterLoad() ? CResources::GetChapterConfig(run->ChapterId()) : nullptr;
    const bool canResume = chapter && chapter->sceneCfg && chapter->chapterId != EChapterId::Tutorial;
    if (canResume && IsChapterAvailable(chapter->chapterId))
        return {.scene = chapter->sceneCfg->Id, .end = {}};
    Log::Warning("The saved run cannot be played: " + (run ? EnumName(run->ChapterId()) : "unreadable"));
    CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
    return {};
}

bool StartPlan::HasRoomFor(int64_t kilobytes) {
    constexpr int64_t reserve = 20 * 1024; // KB kept free for saves
    return Files::FreeSpace() / 1024 > kilobytes + reserve;
}
