// From the account to the first scene: loads the content, and waits for the store.
#include "account/CLocalUserInfo.h"
#include "app/CConnectingScreen.h"
#include "app/CSceneManager.h"
#include "app/Root.h"
#include "app/StartPlan.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CLanguageBundleLoader.h"
#include "app/bundles/CTutorialBundleLoader.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiConnectingScreen.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "data/CResources.h"
#include "engine/AsyncResult.h"
#include "engine/CConfigOrwyn.h"
#include "engine/CPlatform.h"
#include "platform/text/Format.h"
#include "platform/ui/TexturePreload.h"
#include "pools/CPoolHolder.h"
#include "run/CPersistentPlayerInfo.h"
#include "services/CAnalytics.h"
#include "services/CPurchasing.h"

// The order matters: content first, then the store, then pool and resources, and the scene last.
// Each co_await hands control back until its stage is over. A failed bundle load or store halts
// the routine for good, with a dialog as the way on.
Routine CConnectingScreen::ProcessLoad(bool loadTutorial) {
    LogStep(EFirstStartTechnicalFlow::LoadProcessStart);
    if (CConfigOrwyn::Instance()->UseBundles) {
        LogStep(EFirstStartTechnicalFlow::LoadingBundlesStart);
        // Comes first so that LoadBundles measures the missing size with these bundles already
        // unpacked.
        co_await FinishTutorialDownload();
        co_await LoadBundles(loadTutorial);
        // Logged together after the fact, so the times of these steps don't show how long each
        // phase took.
        for (auto step :
             {EFirstStartTechnicalFlow::LoadingOfflineBundlesDone, EFirstStartTechnicalFlow::DownloadingBundlesDone,
              EFirstStartTechnicalFlow::LoadingDownloadedBundlesDone, EFirstStartTechnicalFlow::OldBundlesCreared})
            LogStep(step);
        if (Account().tutorialState > ETutorialState::None)
            CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::BundlesDownloadFinish);
    }
    LogStep(EFirstStartTechnicalFlow::FonstLoadStart);
    // From here on the steps are the same with and without bundles.
    CSettings::Global().SetLangBundleInited();
    CFontAssetMappings::BundlesReady();
    LogStep(EFirstStartTechnicalFlow::GoStartIntro);
    co_await WaitForStore();

    Root().PersistentPlayerInfo().SetInitialPlayerInfo(
        std::make_shared<CInitialPlayerInfo>(Root().TutorialLoadoutPresset()->overridePlayerInfo));
    Root().LoadShaderVariants();
    LogStep(EFirstStartTechnicalFlow::GoInitPool);
    Root().Pool().Init();
    LogStep(EFirstStartTechnicalFlow::PoolInited);
    LogStep(EFirstStartTechnicalFlow::IntroFinished);
    co_await NextFrame(); // updates the progress bar between two slow steps
    CResources::ForceInit();
    LogStep(EFirstStartTechnicalFlow::ResourcesInited);

    if (loadTutorial) {
        LogStep(EFirstStartTechnicalFlow::TutorialSceneLoadingStart);
        SceneLoad scene = Root().SceneManager().LoadTutorial();
        // Keep this call last: on success it deactivates the screen, and nothing after it would
        // run.
        co_await ShowSceneLoad(scene);
    } else {
        Root().TryPermitNotifications();
        // Doesn't come back if the player resumes a run; the mission then replaces this screen.
        co_await ProcessSave();
        SceneLoad scene = Root().SceneManager().LoadMainMenuFromConnecing();
        co_await ShowSceneLoad(scene);
    }
}

// --- Content ---------------------------------------------------------------------------------------------------------

void CConnectingScreen::ShowDownload(float progress, float megabytes) {
    // A progress of 0.25 with 80 megabytes reads 20.0/80.0mb.
    ui->SetBundleLoadProgress(Format("{0:0.0}/{1:0.0}mb", progress * megabytes, megabytes), progress);
}

// During the tutorial, the rest of the game is already being downloaded. Only a third of the size is shown.
Routine CConnectingScreen::FinishTutorialDownload() {
    CTutorialBundleLoader& tutorial = Root().TutorialBundleLoader();
    if (!tutorial.IsActive())
        co_return;
    // A shared copy keeps the request alive across the waits below.
    const std::shared_ptr<CBundleRequest> request = tutorial.BundleDownloadRequest;
    constexpr float interval = 0.1f;
    // Also ends if the request stops before its progress is full.
    while (request->IsProcessing() && request->DownloadProgress() < 1) {
        // With 300 megabytes, half done, the text is 50.0/100.0mb.
        ShowDownload(request->DownloadProgress(), request->SizeToDownloadInMb() / 3);
        co_await RealSeconds(interval);
    }
    // Empties the download display, as unpacking moves the main bar instead.
    ui->SetBundleLoadProgress("", 0);
    request->UnpackBundlesNonBlocking();
    while (request->IsProcessing()) {
        // Unpacking fills only the first slice of the main bar; ShowSceneLoad continues from
        // there.
        ui->SetTargetProgress(BUNDLE_LOADING_PROGRESS_SLICE * Clamp01(request->LoadProgress()));
        co_await NextFrame();
    }
    tutorial.DoFinalize();
}

Routine CConnectingScreen::LoadBundles(bool loadTutorial) {
    const std::vector<int> bundles = StartPlan::BundlesFor(loadTutorial, Account().playerProgress.MaxChapter,
                                                           CLanguageBundleLoader::GetNeededLanguageBundle());
    LogStep(EFirstStartTechnicalFlow::RequiredBundlesCalculated);
    // Measured before loading starts, since ShowBundleError needs the size that this attempt had
    // to fetch.
    const int64_t missing = Root().BundleManager()->GetBundleSizeExceptLoaded(bundles);
    auto progress = std::make_shared<CLoadingProgressData>();
    // Loads in its own routine; the loop below polls the shared progress once per frame.
    StartRoutine(Root().BundleManager()->HandleLoadBundles(progress, bundles));
    for (;;) {
        co_await EndOfFrame();
        if (progress->LoadProcessFailed) {
            ShowBundleError(missing);
            // Nothing completes this result, so the loop never polls the failed load again.
            co_await AsyncResult<>(); // the dialog starts a new attempt
        }
        // Downloading and unpacking have separate displays: megabytes while data arrives, then the
        // main bar.
        if (progress->BundleDownloadProcessing()) {
            ShowDownload(progress->BundleDownloadProgress(), progress->SizeToDownloadInMb());
            continue;
        }
        ui->SetBundleLoadProgress("", 0);
        // Success is tested only after the download display is cleared, so no text remains for the
        // next step.
        if (progress->BundleUnpackSuccess)
            break;
        ui->SetTargetProgress(BUNDLE_LOADING_PROGRESS_SLICE * Clamp01(progress->BundleUnpackProgress()));
    }
}

void CConnectingScreen::ShowBundleError(int64_t missingKilobytes) {
    // With enough space, the failure is blamed on the bundle. With too little, the player can free
    // some and connect again.
    if (StartPlan::HasRoomFor(missingKilobytes))
        return CBundleManager::ShowBundleError(EBundleLoadResult::InvalidBundle);
    Menus().Ask([](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton([] { Root().ConnectingScreen().TryConnect(false); }, "Dialog.Error.NoSpace")
            .SetConfirmButtonText("Dialog.Error.Retry");
    });
}

// --- Store -----------------------------------------------------------------------------------------------------------

Routine CConnectingScreen::WaitForStore() {
    LogStep(EFirstStartTechnicalFlow::DoInitPurchasing);
    // Polls once per frame and has no time limit: it ends with success or the failure dialog.
    while (!Root().Purchasing().IsInited()) {
        if (Root().Purchasing().InitializationFailed()) {
            Menus().Ask([](CUiMenuDialog& dialog) {
                dialog
                    .InitAsOneButton(&CBaseGame::ExitApp, CPlatform::IsIosPlatform
                                                              ? "Dialog.Error.NoLoginInfo.iOS.Content"
                                                              : "Dialog.Error.NoLoginInfo.Content")
                    .SetConfirmButtonText("Dialog.Error.Exit");
            });
            co_await AsyncResult<>(); // the dialog quits the game
        }
        co_await NextFrame();
    }
    LogStep(EFirstStartTechnicalFlow::PurchasingInited);
}

// --- Scene -----------------------------------------------------------------------------------------------------------

Routine CConnectingScreen::ShowSceneLoad(SceneLoad load) {
    while (!load.IsDone()) {
        // Bundles and scene share the bar: a half loaded scene shows the whole first slice plus
        // half of the second.
        ui->SetTargetProgress(BUNDLE_LOADING_PROGRESS_SLICE + SCENE_LOADING_PROGRESS_SLICE * Clamp01(load.Progress()));
        co_await NextFrame();
    }
    // Done but below 1 means failure; the connecting screen then stays active behind the message.
    if (load.Progress() < 1)
        co_return Menus().ShowError(std::runtime_error("A scene is missing"));
    ui->SetTargetProgress(1);
    co_await TexturePreload::UploadAll();
    // The fill can lag behind its target, so wait until the bar is really full.
    while (ui->MainLoadingProgressFill() < 1)
        co_await NextFrame();
    SetActive(false); // also stops this routine
}
