/*
 * Deals with the run saved on the device before the main menu opens. FindSavedRun sorts the save
 * into three cases: nothing usable, a run that ended but was not yet credited, or one that can go
 * on. ProcessSave then reports the ended run to the server, or asks the player whether to resume.
 * A save is deleted once it is credited, declined or found unplayable.
 */
#include "app/ResumeRun.h"
#include "account/CLocalUserInfo.h"
#include "app/CConnectingScreen.h"
#include "app/CSceneManager.h"
#include "app/IBattleHost.h"
#include "app/Root.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "data/CResources.h"
#include "data/ids/EChapterId.h"
#include "data/records/CConfigChapter.h"
#include "data/records/CConfigScene.h"
#include "engine/AsyncResult.h"
#include "engine/CConfigOrwyn.h"
#include "net/client/CServerHits.h"
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "platform/core/Log.h"
#include "run/CPersistentIngamePurchases.h"
#include "run/CPlayerInfo.h"
#include "run/CSaveGameHandler.h"
#include "services/CAnalytics.h"

// Without bundles, all content counts as present.
static bool IsChapterAvailable(EChapterId chapter) {
    return !CConfigOrwyn::Instance()->UseBundles ||
           Root().BundleManager()->AreBundlesLoaded(CChapterDownloader::GetBundlesForChapter(chapter));
}

static std::unique_ptr<CPlayerInfo> LoadRun() { return CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName); }

bool IsTutorialRunOver() {
    if (!CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName))
        return false;
    // The result is still tested for null below, in case a valid save yields no run.
    const auto run = LoadRun();
    return run && run->End() && run->End()->chapter == EChapterId::Tutorial;
}

SSavedRun FindSavedRun() {
    const auto run = CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName) ? LoadRun() : nullptr;
    if (!run) {
        CSaveGameHandler::Quarantine(CSaveGameHandler::runName, "and its run is lost"); // if there is one
        return {};
    }
    if (run->End()) {
        // Only the base part is replaced below, so the saved result of the battle stays untouched.
        SSavedRun ended{.scene = {}, .end = run->End()};
        // sent by the current version of the game
        static_cast<CHitRequestBase&>(*ended.end) = CHitRequestBase(EHit::EndBattleRequest);
        return ended;
    }
    // A failed repair gives a null chapter, which ends in the deletion below.
    const CConfigChapter* chapter = run->RepairAfterLoad() ? CResources::GetChapterConfig(run->ChapterId()) : nullptr;
    const bool canResume = chapter && chapter->sceneCfg && chapter->chapterId != EChapterId::Tutorial;
    if (canResume && IsChapterAvailable(chapter->chapterId))
        return {.scene = chapter->sceneCfg->Id, .end = {}};
    Log::Warning("The saved run cannot be played: " + EnumName(run->ChapterId()));
    // Also reached when the chapter's bundles aren't loaded; without the deletion, the next start
    // would meet the same save.
    CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
    return {};
}

// --- At the start of the game ----------------------------------------------------------------------------------------

Routine CConnectingScreen::ProcessSave() {
    const SSavedRun run = FindSavedRun();
    if (run.end)
        co_await SendRunEnd(*run.end);
    // FindSavedRun never fills both end and scene, so after an ended run there is nothing to
    // resume.
    if (!run.scene)
        co_return;
    // The captured copies share one result, and either button completes it.
    const AsyncResult<bool> resumes;
    Root().PersistentMenuManager().Ask([resumes](CUiMenuDialog& dialog) {
        dialog.InitAsTwoButtons([resumes] { resumes(true); }, "Dialog.LoadFromSave.Content")
            .SetNegativeAction([resumes] {
                CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
                resumes(false);
            })
            .SetHeaderText("Dialog.LoadFromSave.Header")
            .SetNegativeDangerous();
    });
    if (co_await resumes) {
        Root().SceneManager().LoadMission(*run.scene);
        co_await AsyncResult<>(); // this object is deactivated when the loading screen covers it
    }
    // Reached only if the player declined.
    co_await SendIngamePurchases();
}

// Load the account again, so that it contains the rewards of this run.
Routine CConnectingScreen::SendRunEnd(CEndBattleRequest end) {
    const AsyncResult<bool> isCredited;
    ReportRunEnd(end, isCredited);
    // If the server refused, the start goes on with the account as it was loaded.
    if (co_await isCredited)
        co_await ConnectToServer();
}

void CConnectingScreen::ReportRunEnd(const CEndBattleRequest& end, std::function<void(bool)> onReported) {
    // Only InternalServerError counts, and endRefusals is a field, so the count lasts across
    // retries: the first two lead to the retry dialog, the third gives up. Another error in
    // between neither adds to it nor resets it.
    constexpr int maxRefusals = 3;
    // Both outcomes end here. After a refusal the save stays, so the next start finds the ended
    // run and reports it again.
    auto finish = [this, battle = end.battleId, onReported](bool isCredited) {
        endRefusals = 0;
        if (isCredited) {
            CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
            CPersistentIngamePurchases::SavePersistentData({});
            Account().SetBattleId(battle);
        }
        onReported(isCredited);
    };
    BattleHost().EndBattle(
        end,
        [finish](const CEndBattleResponse& response) {
            CAnalytics::ServerCurrencyChanged(response.analyticsData);
            finish(true);
        },
        [this, end, onReported, finish](EErrorState error) {
            // other errors may mean that the request never arrived
            const bool isRefused = error == EErrorState::InternalServerError;
            if (error == EErrorState::BattleNotFound) // it was credited before, but the response was lost
                finish(true);
            else if (isRefused && ++endRefusals >= maxRefusals)
                finish(false);
            else
                BattleHost().ShowRetryError(error, [this, end, onReported] { ReportRunEnd(end, onReported); });
        });
}

// If the run isn't resumed, its purchases must be paid before the main menu shows the account.
Routine CConnectingScreen::SendIngamePurchases() {
    const std::optional<CTransportIngamePurchases> purchases = CPersistentIngamePurchases::GetPersistentData();
    if (!purchases)
        co_return;
    // Completed by both callbacks, so a failed request can't hold up the start.
    const AsyncResult<> answered;
    Hits().IngamePurchasestHit(
        *purchases,
        [answered](const CProcessIngamePurchasesResponse& response) {
            // Cleared only on an answer; after an error the purchases stay stored.
            CPersistentIngamePurchases::SavePersistentData({});
            Account().SetToResolve(response);
            answered();
        },
        [answered](EErrorState) { answered(); });
    co_await answered;
}
