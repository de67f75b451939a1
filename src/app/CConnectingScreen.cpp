// Connects to the server and loads the account.
#include "app/CConnectingScreen.h"
#include "account/CLocalUserInfo.h"
#include "app/CBattleHost.h"
#include "app/CSceneManager.h"
#include "app/ResumeRun.h"
#include "app/Root.h"
#include "app/StartPlan.h"
#include "app/bundles/CBundleManager.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiConnectingScreen.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/menus/CUiPrivacyPolicyPopup.h"
#include "app/settings/CSettings.h"
#include "engine/AsyncResult.h"
#include "engine/scene/NeededAttribute.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "net/hits/CAcceptPrivacyPolicyRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/content/Bundles.h"
#include "platform/scene/SceneObject.h"
#include "run/CSaveGameHandler.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"

DESCRIBE(CConnectingScreen, CExtendedBehaviourBase)
    FIELDS(ui)
    ATTRIBUTES(NEEDED(ui))
END

void CConnectingScreen::LogStep(EFirstStartTechnicalFlow step) { CAnalytics::FirstStartTechnicalFlow(step); }

void CConnectingScreen::Init() { SetActive(false); }
void CConnectingScreen::SetActive(bool state) { GetObject().SetActive(state); }

void CConnectingScreen::TryConnect(bool newIsAppFirstRun) {
    // This asks whether the optional holds a value, not whether that value is true. The first
    // attempt therefore decides: after TryConnect(true), a retry with TryConnect(false) still
    // counts as a first run.
    if (!isAppFirstRun)
        isAppFirstRun = newIsAppFirstRun;
    SetActive(true);
    // Has to come before StartRoutine, or it would stop the new routine too. Without it, two
    // attempts would run side by side.
    Reset();
    StartRoutine(DoConnect());
}

// Also stops routines that the last attempt started.
void CConnectingScreen::Reset() { StopRoutines(); }

// Runs one attempt from the remote config to the menu or the tutorial, each step waiting for the
// one before. If there is no server address, the routine ends; after a refused sign-in it stays
// suspended until a new attempt stops it.
Routine CConnectingScreen::DoConnect() {
    LogStep(EFirstStartTechnicalFlow::StartConnect);
    ui->SetLoadingText(EConnectingScreenLoadingTextType::Connecting);
    ui->SetTargetProgress(0);
    ui->SetBundleLoadProgress("", 0);
    Task<> configFetch = CCloudServices::remoteConfig().TryFetch();
    while (!configFetch.IsDone()) // co_await would throw its errors, which must not stop the start
        co_await NextFrame();

    Root().SetConnectingScreenPassed();
    Hits().Init(CSettings::UseAuthorizationService());
    LogStep(EFirstStartTechnicalFlow::GoFetchIp);
    // The handle is const, but its copies share one state. InitServerIp fills in the result that
    // is read after the wait.
    const AsyncResult<EErrorState> found;
    co_await Hits().InitServerIp(found);
    if (!OnServerIp(found.Result()))
        co_return;
    LogStep(EFirstStartTechnicalFlow::IpFetchSuccess);

    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::LoginServiceStart);
    if (!Hits().AuthService()->IsValid())
        co_await TryAuthorizate();
    // The comparison with true is needed, because a bare test of the optional would also pass when
    // it holds false.
    if (isAppFirstRun == true)
        CAnalytics::StartLogin(Hits().AuthService()->Type());
    LogStep(EFirstStartTechnicalFlow::GoConnectToServer);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::LoginServicePassed);

    co_await ConnectToServer();
    LogStep(EFirstStartTechnicalFlow::ServerFullyConnedted);
    // Set only now, because the battle host reads the account, which ConnectToServer has just
    // waited for. LeaveTutorial further down already needs this host.
    SetBattleHost(std::make_unique<CBattleHost>());
    ui->SetLoadingText(EConnectingScreenLoadingTextType::Loading);

    while (!Bundles::IsReady())
        co_await NextFrame();
    Root().BundleManager()->ClearOldBundles();
    LogStep(EFirstStartTechnicalFlow::CashingReady);
    co_await AcceptPrivacy();
    LogStep(EFirstStartTechnicalFlow::AcceptPrivacyPolicy);
    co_await LoadMenuOrTutorial();
}

// The tutorial state and the debug switch choose the way. A tutorial whose run is over and a
// skipped one both end in LeaveTutorial, which opens no menu itself but stores the new state and
// loads the connecting screen again.
Routine CConnectingScreen::LoadMenuOrTutorial() {
    switch (StartPlan::DestinationFor(Account().tutorialState, CConfigDebug::Switches().skipTutorial)) {
    case StartPlan::EDestination::Menu:
        co_await ProcessLoad(false);
        break;
    case StartPlan::EDestination::Tutorial:
        if (IsTutorialRunOver())
            LeaveTutorial();
        else
            co_await ProcessLoad(true);
        break;
    case StartPlan::EDestination::SkipTutorial:
        LeaveTutorial();
        break;
    }
}

// The save is deleted only after the server has stored the new state. If the request fails, the
// save is still there, and the retry simply calls this method again.
void CConnectingScreen::LeaveTutorial() {
    BattleHost().SetTutorialState(
        ETutorialState::IngamePhaseCompleted,
        [] {
            CSaveGameHandler::DeleteSave(CSaveGameHandler::runName);
            Root().SceneManager().LoadConnectingScreen();
        },
        [this](EErrorState why) { BattleHost().ShowRetryError(why, [this] { LeaveTutorial(); }); });
}

// --- Server address --------------------------------------------------------------------------------------------------

static void OfferRetry(std::string_view textKey) {
    // The key is copied into a string, since the text behind a string_view may be gone by the time
    // the dialog is set up.
    Menus().Ask([key = std::string(textKey)](CUiMenuDialog& dialog) {
        // The button finds the screen through Root() when it is pressed, so it holds no pointer
        // that could have become stale.
        dialog.InitAsOneButton([] { Root().ConnectingScreen().TryConnect(false); }, key);
    });
}

// Only Ok lets DoConnect go on. The startup status is reported as true for Ok and as false for a
// failed request or an unresolved host; CantParseIp and the remaining states report none.
bool CConnectingScreen::OnServerIp(EErrorState state) {
    LogStep(EFirstStartTechnicalFlow::IpFetchResponsed);
    switch (state) {
    case EErrorState::Ok:
        CAnalytics::StartupOfflineStatus(true);
        return true;
    case EErrorState::CantParseIp:
        OnIpDownloadError();
        return false;
    case EErrorState::IpRequestFailed:
    case EErrorState::CantResolveHost:
        CAnalytics::StartupOfflineStatus(false);
        OfferRetry("Dialog.CantResolveDns");
        return false;
    default:
        CServerHits::ShowError(state);
        return false;
    }
}

void CConnectingScreen::OnIpDownloadError() { OfferRetry("Dialog.IpLoad"); }

// --- Sign-in ---------------------------------------------------------------------------------------------------------

// After a failed sign-in a dialog either starts a new attempt or quits the game.
Routine CConnectingScreen::TryAuthorizate() {
    LogStep(EFirstStartTechnicalFlow::ServiceLoginStart);
    // The check after the wait reads this setting, and it applies to later attempts too, until a
    // refusal or the choice to play without signing in clears it.
    CSettings::SetUseAuthorizationService(true);
    const ELoginService authType = Hits().AuthService()->Type();
    const AsyncResult<> signedIn;
    // Has two callers: the service, when it refuses the login, and the check below, when the login
    // reported success but the service still isn't valid.
    const auto refused = Bind(this, [this, authType] { OnAuthError(authType); });
    Hits().AuthService()->Login(
        [signedIn] {
            LogStep(EFirstStartTechnicalFlow::ServiceLoginResponsed);
            signedIn();
        },
        refused);
    // A refusal doesn't complete `signedIn`, so the routine then stays here while the dialog is
    // open.
    co_await signedIn;
    LogStep(EFirstStartTechnicalFlow::ServiceLoginProcessed);
    if (CSettings::UseAuthorizationService() && !Hits().AuthService()->IsValid()) {
        refused();
        // Nothing else holds this new result, so it never completes. The routine is parked here,
        // and DoConnect can't go on to the server without a valid sign-in.
        co_await AsyncResult<>();
    }
    LogStep(EFirstStartTechnicalFlow::ServiceLoginSuccess);
}

static void PlayWithoutSigningIn() {
    // Must be stored before TryConnect, because DoConnect passes this setting to Hits().Init.
    // TryAuthorizate had set it to true, and the new attempt would ask for the service again.
    CSettings::SetUseAuthorizationService(false);
    Hits().InitAuthService(false);
    Root().ConnectingScreen().TryConnect(false);
}

// Google Play is logged out, and the player may retry or play without signing in. For other
// services the setting is switched off and the dialog only offers to close the app, so the next
// start begins without the service.
void CConnectingScreen::OnAuthError(ELoginService service) {
    if (service == ELoginService::GooglePlay) {
        Hits().AuthService()->Logout();
        return Menus().Ask([](CUiMenuDialog& dialog) {
            dialog.InitAsTwoButtons([] { Root().ConnectingScreen().TryConnect(false); }, "Dialog.AuthFailed.Content")
                .SetPositiveButtonText("Dialog.Error.Retry")
                .SetNegativeButtonText("Dialog.AuthFailed.Negative")
                .SetNegativeAction(&PlayWithoutSigningIn)
                .SetHeaderText("Dialog.GooglePlay.Header");
        });
    }
    CSettings::SetUseAuthorizationService(false);
    Menus().Ask([](CUiMenuDialog& dialog) {
        dialog.InitAsOneButton(&CBaseGame::ExitApp, "Dialog.AuthFailed.iOS.Content")
            .SetConfirmButtonText("Dialog.Error.Restart")
            .SetHeaderText("Dialog.GameCenter.Header");
    });
}

// --- Account ---------------------------------------------------------------------------------------------------------

// After an error its dialog continues; this routine then waits until it is stopped.
Routine CConnectingScreen::ConnectToServer() {
    const AsyncResult<> connected;
    // If the connection still stands from an earlier attempt, fetching the user info is enough.
    // Both branches complete the same `connected`, so the wait below needn't know which one ran.
    if (Hits().IsConnected()) {
        Hits().UserInfoHit([connected](const CUserInfoResponse&) { connected(); }, &CServerHits::ShowError);
    } else {
        LogStep(EFirstStartTechnicalFlow::ConnectionProcessStart);
        Hits().ConnectHit(
            [connected](const CHitConnectResponse&) {
                LogStep(EFirstStartTechnicalFlow::ServerResponded);
                connected();
            },
            &CServerHits::ShowError);
    }
    co_await connected;
}

// Doesn't wait for the server's response.
Routine CConnectingScreen::AcceptPrivacy() {
    if (Account().PrivacyPolicyStatus != EPrivacyConsentStatus::NotDetermined)
        co_return;
    const AsyncResult<> accepted;
    auto accept = [accepted] {
        // Completed before the request is sent, so a slow server can't hold up the start. The
        // account's status changes only with the response; until then it stays NotDetermined.
        accepted();
        Hits().AcceptPrivacyPolicy([](const CAcceptPrivacyPolicyResponse&) {
            Account().PrivacyPolicyStatus = EPrivacyConsentStatus::Accepted;
        });
    };
    Menus().OpenMenu(EMenuPersistent::PrivacyPolicy, [accept](CMenuBase& menu) {
        // The cast is unchecked, so the menu opened as PrivacyPolicy has to be a
        // CUiPrivacyPolicyPopup.
        static_cast<CUiPrivacyPolicyPopup&>(menu).SetActionOnConfirm(accept);
    });
    co_await accepted;
}
