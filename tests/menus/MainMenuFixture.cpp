/*
 * Runs the game against a local server, so that tests can use the real main menu. The constructor
 * loads the bundles and fills the local account from a fixed record without any request; SignIn
 * replaces that with an account of the server. From then on there are two copies: Change edits the
 * one on the server, and Fetch brings the result into the game. Open shows the menu, and
 * WaitUntilIdle is the common point at which requests and animations have come to rest.
 */
#include "tests/menus/MainMenuFixture.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "engine/CSingletonBase.h"
#include "net/client/CDeviceId.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "server/CAccount.h"
#include "server/CGameServer.h"
#include "server/CHitDispatcher.h"
#include "server/CLocalServer.h"

MainMenuFixture::MainMenuFixture() : account(CBaseGame::Instance()->LocalUserInfo()) {
    LoadBundles();
    account.OnUserInfo(HuntersRecord());
}

// The singletons have to go before LoadBundles, which asks for the game's instance again. The
// hunter's record isn't put in again, so the account is what SignIn receives.
void MainMenuFixture::Restart() {
    App::Reset();
    CSingletonBase::ForgetAll();
    LoadBundles();
    SignIn();
}

// Unlike Restart, it keeps the game object and its sign-in, so `account` stays valid and a Fetch
// is enough. The old menu is unloaded before its scene is replaced.
void MainMenuFixture::Reconnect() {
    CBaseGame::Instance()->PersistentMenuManager().Clear();
    if (!CMainMenu::IsNull())
        Menu().OnUnload();
    Scenes::Load("_Blank");
    world.Run(0.1f);
    Fetch();
    Open();
}

void MainMenuFixture::LoadBundles() {
    auto progress = std::make_shared<CLoadingProgressData>();
    const RoutineHandle load =
        CBaseGame::Instance()->StartRoutine(CBaseGame::Instance()->BundleManager()->HandleLoadBundles(
            progress, {static_cast<int>(EBundleId::MainMenuCore), static_cast<int>(EBundleId::Equpment),
                       static_cast<int>(EBundleId::TutorialCore)}));
    // The routine advances only while the world runs, so the wait is what carries it to its end.
    world.WaitFor([&] { return !load.IsRunning(); });
    EXPECT_TRUE(progress->BundleUnpackSuccess);
}

CTransportUserInfo MainMenuFixture::HuntersRecord() {
    CTransportUserInfo record;
    record.identificationId = "hunter";
    record.name = "Vale";
    // Equal levels mean that no popup for a new level is due when the menu opens.
    record.level = record.lastSeenlevel = 3;
    record.actualHardCurrency = 100;
    record.actualSoftCurrency = 2000;
    record.energy = 20;
    record.tutorialState = ETutorialState::MenuSkillPhaseCompleted; // later sessions start in the shop
    record.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 4};
    record.champions = {{EChampionId::Champ1YoungPriest, 0}, {EChampionId::Champ2Artemis, 0}};
    record.selectedChampion = EChampionId::Champ1YoungPriest;
    record.items = {{EItemId::Weapon_Mp5, 1, 5}, {EItemId::Weapon_Stg44, 1, 5}};
    record.inventorySlots = {{EEquipmentSlotId::Gun, EItemId::Weapon_Mp5}};
    return record;
}

void MainMenuFixture::Open() {
    Scenes::Load("_MainMenu");
    // The steps let the menu come up first: WaitUntilIdle takes a missing menu as one without a
    // chapter download and could return too early.
    world.Step();
    world.Step();
    WaitUntilIdle();
}

void MainMenuFixture::SignIn(const std::function<void(CAccount&)>& prepare) {
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    bool isSignedIn = false;
    auto fail = [](EErrorState state) { ADD_FAILURE() << EnumName(state); };
    hits.Init(false);
    // The callbacks hold references to locals of this method, which the wait below keeps alive
    // until the connection is answered. `prepare` runs between finding the server and connecting
    // to it, the last moment before the account is sent.
    hits.StartRoutine(hits.InitServerIp([&](EErrorState) {
        if (prepare)
            Change(prepare);
        hits.ConnectHit([&](const CHitConnectResponse&) { isSignedIn = true; }, fail);
    }));
    world.WaitFor([&] { return isSignedIn; });
    Account().SetTutorialState(ETutorialState::MenuPerkPhaseCompleted, false); // or an open menu would start a tutorial
    // The server's copy has to advance as well, or the Fetch below would bring the old state back.
    // Tests that need a lesson must therefore set their tutorial state after SignIn.
    Change([](CAccount& own) { own.Advance(ETutorialState::MenuPerkPhaseCompleted); }); // all tutorials are finished
    Fetch();
}

void MainMenuFixture::SignInAsAdvanced() {
    SignIn([](CAccount& own) { own.MakeAdvanced(); });
}

// Presses at most one button per call, and the recapitulation goes first. A crate may need several
// calls, which WaitUntilIdle makes by polling.
void MainMenuFixture::SkipCrate() {
    CMainMenuManager* menus = CMainMenu::IsNull() ? nullptr : Menu().MainMenuManager();
    if (menus && menus->IsMenuActive(EMenuMain::CrateRecapitulation))
        menus->GetMenu(EMenuMain::CrateRecapitulation)->Get<Button>()->Press();
    else if (menus && menus->IsMenuActive(EMenuMain::ChestOpening))
        menus->GetMenu(EMenuMain::ChestOpening)
            ->GetTransform()
            .Find("SafeArea/Skip")
            ->GetObject()
            .Get<Button>()
            ->Press();
}

void MainMenuFixture::WaitUntilIdle() {
    world.WaitFor([&] {
        SkipCrate();
        // Queued and processing requests are counted separately, and both must be 0. An open
        // persistent dialog lifts only the wait for results and claims, which can't go on beneath
        // it; the requests must still finish.
        const CServerHits& hits = CBaseGame::Instance()->ServerHits();
        const CChapterDownloader* chapters = CMainMenu::IsNull() ? nullptr : Menu().ChapterDownloader();
        const bool isStopped = CBaseGame::Instance()->PersistentMenuManager().IsActive(); // until the dialog is closed
        return (!chapters || chapters->State != CChapterDownloader::EChapterDownloadState::Loading) &&
               (isStopped || (!Account().IsResolving() && !Account().rewardsToClaim.claimingInProgress())) &&
               hits.HitsInQueue() == 0 && hits.ProcessingHits() == 0;
    });
}

void MainMenuFixture::Change(const std::function<void(CAccount&)>& change) {
    // The account is found by this device's id. The game doesn't notice the change by itself; call
    // Fetch, or let the menu load again, to show it.
    CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), change);
}

CTransportUserInfo MainMenuFixture::Fetch() {
    std::optional<CTransportUserInfo> record;
    CBaseGame::Instance()->ServerHits().UserInfoHit(
        [&](const CUserInfoResponse& response) { record = response.userInfo; },
        [](EErrorState state) { FAIL() << EnumName(state); });
    world.WaitFor([&] { return record.has_value(); });
    return *record;
}

// Both clocks move by the same amount: with 3600, the server jumps an hour and the client is told
// its own present time plus 3600. Moving only one would leave the two an hour apart.
void MainMenuFixture::Skip(int64_t seconds) {
    CLocalServer::Running()->Dispatcher().Skip(seconds);
    auto& time = CBaseGame::Instance()->ServerHits().ServerTime;
    time.OnTimestampRecieved(time.EpochTime() + seconds);
}

void MainMenuFixture::ExpectEqualBalances() {
    WaitUntilIdle();
    world.Run(3);
    WaitUntilIdle(); // pages may have sent requests meanwhile
    // Only reads: the callback takes the account as const, and the comparison uses the server's
    // own copy and not a fetched one, which would overwrite the values under test.
    Change([&](const CAccount& own) {
        EXPECT_EQ(Account().Gold(), own.info.actualHardCurrency);
        EXPECT_EQ(Account().Silver(), own.info.actualSoftCurrency);
        EXPECT_EQ(Account().HolyWater(), own.info.holyWater);
        EXPECT_NEAR(Account().Energy(), own.info.energy, 1); // one may just have regenerated
        EXPECT_EQ(Account().LuckyWheelRemainingSpins(), own.info.remainingLuckyWheelSpins);
        EXPECT_TRUE(own.unseenRewards.empty());
    });
    if (!CMainMenu::IsNull()) { // coins may still be flying
        auto shown = [this] {
            return TextOf(StatusBar(), "SafeArea/Row/Gold/Number") + ", " +
                   TextOf(StatusBar(), "SafeArea/Row/Silver/Number");
        };
        const std::string owned = GroupDigits(Account().Gold()) + ", " + GroupDigits(Account().Silver());
        // Gives the counters up to 10 times 0.5 seconds, so 5 seconds, and stops as soon as they
        // match. The check below then reports both texts if they still differ.
        for (int wait = 0; wait < 10 && shown() != owned; wait++)
            world.Run(0.5f);
        EXPECT_EQ(shown(), owned);
    }
    EXPECT_FALSE(Account().rewardsToClaim.WaitingForCrate());
    EXPECT_FALSE(CBaseGame::Instance()->PersistentMenuManager().ServerWaitingScreen()->IsActive());
    // A probe for leftovers: with 30 holy water, the final total is set to 31 and must read 31
    // after the cleanup. The old value is put back, so that the client agrees with the server
    // again.
    const int water = Account().HolyWater();
    Account().SetFinalHolyWater(water + 1);
    Account().Cleanup(false, false);
    EXPECT_EQ(Account().HolyWater(), water + 1) << "a pending change is left over and blocks totals";
    Account().SetHolyWater(water);
}
