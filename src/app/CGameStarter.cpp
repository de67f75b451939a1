/*
 * Takes the game from its first scene to a running connecting screen. OnCreate provides the event
 * system; OnStart runs DoStart, which checks storage and keys, creates the root if there is none
 * and calls TryConnect. What these steps throw ends in Fail, whose panel lets the player try again
 * or leave.
 */
#include "app/CGameStarter.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CConnectingScreen.h"
#include "app/CEventSystem.h"
#include "app/config/CConfigServer.h"
#include "app/settings/CSettings.h"
#include "engine/CPlayerPrefsX.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTextTranslation.h"
#include "net/wire/KLC.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/scene/App.h"
#include "platform/scene/SceneObject.h"
#include "platform/storage/FreeSpace.h"
#include "platform/storage/Secret.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/CSocialNetwork.h"

DESCRIBE(CGameStarter, CExtendedBehaviourBase)
    FIELDS(eventSystemTemplate, fakeLoadingScreen, failure)
    ATTRIBUTES(NEEDED(fakeLoadingScreen, failure))
    HANDLERS(button_TryAgain, button_Leave)
END

constexpr int framesBeforeWork = 3; // show the loading image before the root is created
constexpr float serviceTimeout = 1; // seconds to wait for each external service; it may still finish later

void CGameStarter::OnCreate() { TryCreateEventSystem(eventSystemTemplate); }

void CGameStarter::TryCreateEventSystem(const Ref<CEventSystem>& eventSystemTemplate) {
    // The event system outlives its scene, so loading this scene again must not add a second one.
    if (!CEventSystem::Current())
        Instantiate(eventSystemTemplate);
}

void CGameStarter::OnStart() { StartRoutine(DoStart()); }

// For developers: starts with a new account.
void CGameStarter::DeletePlayerForTest() {
    // Once the root exists, nothing is deleted, so a restart within the same session keeps the
    // account.
    if (CConfigServer::Instance()->deletePlayer == EDeletePlayer::None || !CBaseGame::IsNull())
        return;
    CPlayerPrefsX::DeleteAll();
    CLocalUserInfo::DeleteSaved();
}

Routine CGameStarter::DoStart() {
    DeletePlayerForTest();
    // Read after the deletion and before CreateRoot, which sets the flag.
    const bool isFirstRun = !CSettings::AppFirstRun();
    try {
        Files::RequireWriting();
        // Fail early if the keys can't be read or stored.
        Device::UniqueId();
        KLC::Instance();
        if (CBaseGame::IsNull())
            co_await CreateRoot();
        CBaseGame::Instance()->ConnectingScreen().TryConnect(isFirstRun);
    } catch (const UnreadableSecrets&) {
        co_return Fail("Dialog.Error.Keys");
    } catch (const DiskNotWritable&) {
        co_return Fail("Dialog.Error.NoWriting");
    } catch (const DiskFull&) {
        co_return Fail("Dialog.Error.NoSpace");
    } catch (...) {
        co_return Fail("Dialog.Error.Header");
    }
    fakeLoadingScreen->SetActive(false);
}

// Call it only inside a catch block; elsewhere std::current_exception() is null and there is
// nothing to log.
void CGameStarter::Fail(std::string_view textKey) {
    Log::Exception(std::current_exception(), this);
    failure->InChildren<CTextTranslation>(true)->SetKey(textKey);
    failure->SetActive(true);
}

Routine CGameStarter::CreateRoot() {
    constexpr int64_t minFreeSpace = 1 << 20; // bytes; with less, neither the account nor a run could be saved
    // The limit is 1048576 bytes. Anything below it ends in DoStart's DiskFull branch.
    if (Files::FreeSpace() < minFreeSpace)
        throw DiskFull("The data folder has no room left");
    for (int frame = 0; frame < framesBeforeWork; frame++)
        co_await NextFrame();
    Task<> cloud = CCloudServices::Init();
    // Continues when the service is ready or after one second, whichever comes first. The two
    // services together therefore delay the start by about two seconds at most.
    co_await FirstOf(cloud, Delay(serviceTimeout));
    Task<> values = CCloudServices::remoteConfig().Init();
    co_await FirstOf(values, Delay(serviceTimeout));
    CAnalytics::FirstStart();
    CAnalytics::FirstStartTechnicalFlow(EFirstStartTechnicalFlow::Start);
    CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::FirstStartGame);
    CBaseGame& game = *CBaseGame::Instance();
    game.SocialNetwork().Init(game.RunOnMainThread());
    CAnalytics::FirstStartTechnicalFlow(EFirstStartTechnicalFlow::GoLoadBaseGame);
    // Set only after the root was created, so a start that failed earlier still counts as a first
    // run next time.
    CSettings::SetAppFirstRun();
    CAnalytics::FirstStartTechnicalFlow(EFirstStartTechnicalFlow::BaseGameLoaded);
}

// Remove a partly created root first.
void CGameStarter::button_TryAgain() {
    failure->SetActive(false);
    if (!CBaseGame::IsNull())
        Destroy(&CBaseGame::Instance()->GetObject());
    // The starter is passed as a parameter because a coroutine copies its parameters but not the
    // captures of its lambda, which is gone after this statement. The frame's wait lets the old
    // root disappear before DoStart looks for it.
    StartRoutine([](CGameStarter* self) -> Routine {
        co_await NextFrame();
        co_await self->DoStart();
    }(this));
}

void CGameStarter::button_Leave() { App::Quit(); }
