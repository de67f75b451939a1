/*
 * Runs the whole start of the game against a local server, from the connecting screen to the menu
 * or a chapter, and checks what the player is shown when something goes wrong. A test sets up
 * faults, saves or replaced services first, then calls Open(), answers questions by touching their
 * buttons, and waits for the scene. OpenAgain() repeats the start with the root that already
 * exists, so it must come after a first successful Open(). Server, files and account keep their
 * state between the two, which many tests rely on.
 */
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CConnectingScreen.h"
#include "app/CGameStarter.h"
#include "app/CSceneManager.h"
#include "app/IBattleHost.h"
#include "app/bundles/CBundleManager.h"
#include "app/config/CConfigDebug.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "app/menus/settings/CUiMenuSettings.h"
#include "app/settings/CSettings.h"
#include "battle/CGameController.h"
#include "data/TutorialSteps.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EChapterId.h"
#include "engine/CConfigOrwyn.h"
#include "engine/CSingletonBase.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "platform/device/Device.h"
#include "platform/device/Window.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/scene/World.h"
#include "platform/services/AdNetwork.h"
#include "platform/services/Analytics.h"
#include "platform/services/Attribution.h"
#include "platform/services/Consent.h"
#include "platform/services/Notifications.h"
#include "platform/services/Offerwall.h"
#include "platform/services/OnlineCore.h"
#include "platform/services/RemoteValues.h"
#include "platform/services/ServicePanel.h"
#include "platform/services/SocialNetwork.h"
#include "platform/services/Store.h"
#include "platform/storage/Files.h"
#include "platform/storage/FreeSpace.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"
#include "run/CPersistentIngamePurchases.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "services/EAdSources.h"
#include "services/ads/CAdsManagerVq.h"
#include "tests/TestWorld.h"
#include "tests/run/SavedRun.h"
#include <epoxy/gl.h>
#include <gmock/gmock.h>

namespace {
class Start : public testing::Test {
protected:
    // Most tests skip the tutorial.
    Start() { CConfigDebug::Switches().skipTutorial = ESkiptutorial::SkipMenu; }
    // The switches and the battle host are global and outlive the fixture, so a value left here
    // would change later tests.
    ~Start() override {
        CConfigDebug::Switches().skipTutorial = ESkiptutorial::None;
        SetBattleHost(nullptr);
    }
    void Open() { Scenes::Load("_ConnectingScreen"); }
    static CMenuManagerPersistent& Menus() { return CBaseGame::Instance()->PersistentMenuManager(); }

    // The visible texts of all persistent menus.
    static std::string VisibleTexts() {
        std::string all;
        for (Text* text : Menus().AllInChildren<Text>(false))
            all += text->GetText() + "|";
        return all;
    }
    // Two menus can ask a question, and the tests needn't know which one it is. Null means that
    // neither is open.
    static CMenuBase* Question() {
        for (EMenuPersistent id : {EMenuPersistent::Dialog, EMenuPersistent::MaintenanceDialog})
            if (Menus().IsMenuActive(id))
                return Menus().GetMenu(id);
        return nullptr;
    }
    // Waits until the connecting screen is active. Otherwise a following WaitForScene() could see
    // the old scene, which still looks finished, and return at once.
    void OpenAgain() {
        CBaseGame::Instance()->SceneManager().LoadConnectingScreen();
        world.WaitFor([] { return Scenes::Active().Name() == "_ConnectingScreen"; });
    }
    // Fills in the request, so that callers just describe the kind of fault.
    static void SetConnectFault(CFault fault) {
        fault.hit = EHit::ServiceConnectRequest;
        CLocalServer::SetFaults({fault});
    }
    void Press(SceneObject& from, std::string_view path) { world.Touch(MiddleOf(*from.GetTransform().Find(path))); }
    // The player may take longer than the loading timeout.
    void WaitLong() {
        const std::string asked = VisibleTexts();
        // 70 seconds are more than the minute after which a start without progress offers a
        // restart. The unchanged texts prove that this limit doesn't apply while the player is
        // being asked.
        for (int second = 0; second < 70; second++)
            world.Step(1);
        EXPECT_EQ(VisibleTexts(), asked);
    }
    // The button is the name of an object below the dialog's sheet, not its translated label.
    // Returns once no question is open, so the next WaitForQuestion() can't find the old dialog.
    void Answer(std::string_view button) {
        world.Run(0.5f);
        WaitLong();
        Press(Question()->GetObject(), "Sheet/Buttons/" + std::string(button));
        world.WaitFor([] { return !Question(); });
    }
    void WaitForQuestion() {
        // At the first start the root doesn't exist until the connecting screen has created it, so
        // it must be checked before Menus() is used.
        world.WaitFor([] { return !CBaseGame::IsNull() && Question(); });
    }
    void Accept() {
        world.WaitFor([] { return !CBaseGame::IsNull() && Menus().IsMenuActive(EMenuPersistent::PrivacyPolicy); });
        world.Run(0.5f);
        WaitLong();
        Press(Menus().GetMenu(EMenuPersistent::PrivacyPolicy)->GetObject(), "Sheet/Accept");
    }
    std::string WaitForScene() {
        // The active scene alone isn't enough: the connecting screen or the loading screen may
        // still cover it, and touches or checks would come too early.
        world.WaitFor([] {
            return !CBaseGame::IsNull() && Scenes::Active().Name() != "_ConnectingScreen" &&
                   Scenes::Active().Name() != "_Blank" &&
                   !CBaseGame::Instance()->ConnectingScreen().GetObject().IsActive() &&
                   !Menus().LoadingScreen()->IsActive();
        });
        return Scenes::Active().Name();
    }
    TestWorld world;
};
} // namespace

TEST_F(Start, ShowsANewPlayerThePrivacyPolicyAndTheTutorial) {
    CConfigDebug::Switches().skipTutorial = ESkiptutorial::None;
    Open();
    world.WaitFor([] { return !CBaseGame::IsNull() && Menus().IsMenuActive(EMenuPersistent::PrivacyPolicy); });
    world.Run(0.5f);
    world.Press(Key::Escape);
    world.Run(0.5f);
    Accept(); // it can't be skipped
    EXPECT_EQ(WaitForScene(), "Tutorial");
    world.WaitFor([] { return Account().PrivacyPolicyStatus == EPrivacyConsentStatus::Accepted; });

    CEndBattleRequest end;
    end.chapter = EChapterId::Tutorial;
    SaveRun(EChapterId::Tutorial, end); // the player has seen the ending screen and closed the game
    // The second start must reuse the root. A different id at the end would mean that it was
    // created again.
    const int root = CBaseGame::Instance()->Id();
    OpenAgain();
    EXPECT_EQ(WaitForScene(), "_MainMenu") << "a known player sees neither policy nor tutorial";
    // The ended run has been dealt with, so it must not be offered again at the next start.
    EXPECT_FALSE(CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName));
    EXPECT_EQ(CBaseGame::Instance()->Id(), root);
}

// Each error is explained in a dialog, whose only button tries again.
TEST_F(Start, ReachesTheMenuAfterEachServerError) {
    struct SCase {
        EErrorState error;
        std::string_view said;
    };
    const SCase cases[] = {
        {EErrorState::InternalServerError, "What you own is safe there. (Error 6)"},
        {EErrorState::ServerOffline, "We are working on the server."},
        {EErrorState::PlayerLocked, "Somebody is looking after it right now."},
        {EErrorState::InvalidCommunicationToken, "Let's connect again."},
    };
    Open();
    bool isNew = true;
    for (const SCase& one : cases) {
        SCOPED_TRACE(one.said);
        SetConnectFault({.fault = EFault::error, .value = static_cast<int>(one.error)});
        // From the second case on, the game is already connected. Without its token it has to send
        // the connect request again, which is the one that the fault hits.
        if (!isNew) {
            CBaseGame::Instance()->ServerHits().DeleteCommToken();
            OpenAgain();
        }
        WaitForQuestion();
        EXPECT_NE(VisibleTexts().find(one.said), std::string::npos) << one.said << " in\n" << VisibleTexts();
        Answer("Ok");
        // The policy appears just once, after the first error has been overcome.
        if (std::exchange(isNew, false))
            Accept();
        EXPECT_EQ(WaitForScene(), "_MainMenu");
    }
}

// The dialog explains the problem, and its button tries again.
TEST_F(Start, ExplainsWhyContentIsMissing) {
    struct {
        int64_t freeSpace; // negative: unlimited
        std::string_view said;
    } cases[] = {{1024, "There is no room left on this phone."}, {-1, "The game could not load all of its content."}};
    world.Expect("Error when loading bundle from https://"); // there is no such server
    Open();
    Accept();
    WaitForScene();
    for (const auto& one : cases) {
        // With offline mode off, the chapter that is unloaded below has to be downloaded. That
        // fails in the first case because 1024 bytes are too few, in the second because the server
        // doesn't exist.
        CConfigOrwyn::Instance()->BundleOfflineMode = false;
        Files::SetFreeSpace(one.freeSpace);
        CBaseGame::Instance()->BundleManager()->Unload(static_cast<int>(EBundleId::Chapter1Core), true);
        OpenAgain();
        WaitForQuestion();
        EXPECT_NE(VisibleTexts().find(one.said), std::string::npos) << one.said << " in\n" << VisibleTexts();
        // Switched on before the answer, so that the dialog's next attempt finds the content.
        CConfigOrwyn::Instance()->BundleOfflineMode = true;
        Answer("Ok");
        EXPECT_EQ(WaitForScene(), "_MainMenu");
    }
    Files::SetFreeSpace(-1);
}

// The player can only quit.
TEST_F(Start, QuitsForABannedPlayer) {
    SetConnectFault({.fault = EFault::ban});
    Open();
    WaitForQuestion();
    Answer("Ok");
    // There is no scene to wait for, as the button ends the app.
    world.WaitFor([] { return App::IsQuitting(); });
}

TEST_F(Start, OffersToResumeAnInterruptedRun) {
    SaveRun(EChapterId::Chapter1); // without a local copy of the account, it may be another player's
    Open();
    Accept();
    EXPECT_EQ(WaitForScene(), "_MainMenu");
    struct SCase {
        EChapterId chapter;
        const char* answer; // null: there is no question
        std::string_view scene;
    };
    const SCase cases[] = {
        {EChapterId::Chapter1, "Yes", "Chapter1"},
        {EChapterId::Chapter1, "No", "_MainMenu"},
        {EChapterId::ComingSoon, nullptr, "_MainMenu"}, // can't be played
        {EChapterId::Tutorial, nullptr, "_MainMenu"},   // can't be resumed
    };
    CLocalServer::Running()->Dispatcher().Change(
        ELoginService::DeviceId, CDeviceId().UserId(), [](CAccount& own) { // meanwhile he has played on another phone
            own.info.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter4, 0};
        });
    for (const SCase& one : cases) {
        SCOPED_TRACE(one.scene);
        SaveRun(one.chapter);
        // Saved anew for each case, so if it's missing afterwards, this start has deleted it.
        CPersistentIngamePurchases::SavePersistentData(CTransportIngamePurchases());
        OpenAgain();
        if (one.answer) {
            WaitForQuestion();
            EXPECT_NE(VisibleTexts().find("Continue your last battle?"), std::string::npos) << VisibleTexts();
            world.Run(0.5f);
            world.Press(Key::Escape); // must not close the dialog
            world.Run(0.5f);
            Answer(one.answer);
        }
        world.WaitFor([&] { return Scenes::Active().Name() == one.scene; });
        EXPECT_EQ(WaitForScene(), one.scene);
        const bool resumes = one.scene != "_MainMenu";
        // The run survives only if it is resumed. After "No", and for chapters without a question,
        // it is gone.
        EXPECT_EQ(CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName), resumes);
        // The purchases are deleted only when the player declines. With "Yes" the battle still
        // needs them, and without a question they stay although the run is dropped.
        EXPECT_EQ(CPersistentIngamePurchases::GetPersistentData().has_value(), resumes || !one.answer);
    }
}

// The game was closed before the server received the end of the run, or before its response arrived.
TEST_F(Start, CreditsARunThatHadEnded) {
    Open();
    Accept();
    WaitForScene();
    constexpr auto hit = EHit::EndBattleRequest;
    constexpr auto fault = EFault::error;
    constexpr int lost = static_cast<int>(EErrorState::ConnectionTimeout);
    constexpr int refused = static_cast<int>(EErrorState::InternalServerError);
    constexpr int unreadable = static_cast<int>(EErrorState::InternalHitError);
    // The order matters, since "always refused" leaves its run for "credited at the next start".
    // Where handled isn't set to false, the server has already credited the run when the response
    // gets lost, and the repeated request must not add another 1000.
    struct {
        std::string_view name;
        std::vector<CFault> faults;
        int questions; // number of dialogs
        int won;
        // True just where the server answered but refused: the run may still be credited later. An
        // unreadable one would fail each time, so it is given up after one question.
        bool isKept = false; // for the next start
    } cases[] = {
        {"credited immediately", {}, 0, 1000},
        {"the request is lost", {{.hit = hit, .fault = fault, .value = lost, .handled = false}}, 1, 1000},
        {"the response is lost", {{.hit = hit, .fault = fault, .value = lost}}, 1, 1000},
        {"several requests are lost",
         {{.hit = hit, .times = 4, .fault = fault, .value = lost, .handled = false}},
         4,
         1000},
        {"always refused", {{.hit = hit, .times = 9, .fault = fault, .value = refused, .handled = false}}, 2, 0, true},
        {"credited at the next start", {}, 0, 1000},
        {"never readable", {{.hit = hit, .times = 9, .fault = fault, .value = unreadable, .handled = false}}, 1, 0},
    };
    int battle = 7;
    for (const auto& one : cases) {
        SCOPED_TRACE(one.name);
        CGameServer& server = *CLocalServer::Running();
        // Reads the server's own account, because the client's copy may be older.
        const auto silver = [&] {
            int now = 0;
            server.Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(),
                                       [&](const CAccount& own) { now = own.info.actualSoftCurrency; });
            return now;
        };
        // Skipped if the previous case has kept its run. That run is then sent with the battle
        // that is still open on the server.
        if (!CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName)) {
            server.Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), [&](CAccount& own) {
                // The server's open battle and the saved request must carry the same id. It is
                // increased first, so the first case uses 8.
                own.battle =
                    COpenBattle{.id = ++battle, .chapter = EChapterId::Chapter1, .arenaEvent = EArenaEvent::Standard};
            });
            CEndBattleRequest end;
            end.battleId = battle;
            end.softCurrency = 1000;
            SaveRun(EChapterId::Chapter1, end);
        }
        // The account goes through all cases, so only the difference tells what this one has
        // earned.
        const int before = silver();
        // An empty list stands for a server without faults, also after a case that hasn't used up
        // its own.
        CLocalServer::SetFaults(one.faults);
        OpenAgain();
        for (int i = 0; i < one.questions; i++) {
            WaitForQuestion();
            Answer("Yes");
        }
        EXPECT_EQ(WaitForScene(), "_MainMenu");
        EXPECT_EQ(silver() - before, one.won);
        EXPECT_EQ(CSaveGameHandler::IsSaveValid(CSaveGameHandler::runName), one.isKept);
        // The client must arrive at the same amount as the server, not just show the menu.
        world.WaitFor([&] { return Account().Silver() == silver(); });
    }
}

// Loads the font first, then changes all visible texts, too.
TEST_F(Start, ChangesTheLanguageDuringARun) {
    Open();
    Accept();
    WaitForScene();
    SaveRun(EChapterId::Chapter1);
    OpenAgain();
    WaitForQuestion();
    Answer("Yes");
    world.WaitFor([] { return Scenes::Active().Name() == "Chapter1"; });
    WaitForScene();
    // Unlike VisibleTexts(), this also collects the texts of the scene, such as the room counter.
    auto shown = [] {
        std::string all;
        for (const Text* text : Find::All<Text>())
            all += text->GetText() + "|";
        return all;
    };
    auto& settings = static_cast<CUiMenuSettings&>(*Menus().GetMenu(EMenuPersistent::Settings));
    EXPECT_THAT(shown(), testing::HasSubstr("ROOM 0/40"));
    settings.SetLanguage(ELanguage::Jp);
    // The language changes only after the font has been loaded, so the texts can't be checked
    // immediately.
    world.WaitFor([] { return CSettings::Global().Language() == ELanguage::Jp; });
    EXPECT_THAT(shown(), testing::HasSubstr("部屋 0/40"));
    App::SetFocus(false);
    // The reminders are read while the app is out of focus. value() throws if the file doesn't
    // exist, so a missing file fails the test as well.
    const Bytes reminders = Files::Read(world.DataFolder() + "/notifications_data.txt").value();
    EXPECT_THAT(AsText(reminders), testing::HasSubstr("死者がうろついている"))
        << "notifications must change their language, too";
    EXPECT_THAT(AsText(reminders), testing::Not(testing::HasSubstr("The dead are out")));
    EXPECT_THAT(AsText(reminders), testing::Not(testing::HasSubstr(R"("Body":"")"))) << "no empty notifications";
    App::SetFocus(true);
    settings.SetLanguage(ELanguage::En);
    // There is no waiting this time: going back to English must take effect within the call.
    EXPECT_THAT(shown(), testing::HasSubstr("ROOM 0/40"));
}

TEST_F(Start, OffersToPlayWithoutSigningIn) {
    CSettings::SetUseAuthorizationService(true);
    Files::Write(world.DataFolder() + "/player.json", AsBytes(R"({ "signsIn": false })"));
    Open();
    // "Yes" tries to sign in again, which fails once more and leads to the same question. "No"
    // continues without signing in, and the setting remembers it.
    for (const char* answer : {"Yes", "No"}) {
        WaitForQuestion();
        Answer(answer);
    }
    Accept();
    EXPECT_EQ(WaitForScene(), "_MainMenu");
    EXPECT_FALSE(CSettings::UseAuthorizationService());
}

TEST_F(Start, SavesTheAccountOnExit) {
    Open();
    Accept();
    WaitForScene();
    Account().rateUs.LastShowedTime = 7;
    CBaseGame::ExitApp();
    world.WaitFor([] { return App::IsQuitting(); });
    // The root is gone by now, so the value read next comes from the saved file and not from a
    // running game.
    EXPECT_TRUE(CBaseGame::IsNull());
    EXPECT_EQ(CLocalUserInfo::Load()->rateUs.LastShowedTime, 7);
}

TEST_F(Start, ReconnectsAfterALongTimeInTheBackground) {
    Open();
    Accept();
    EXPECT_EQ(WaitForScene(), "_MainMenu");
    // Pauses the app, moves the clock forward and resumes. No frame runs in between, as on a phone
    // that stops the app.
    auto suspend = [](int seconds) {
        const int64_t before = ServerNow();
        App::SetPaused(true);
        Clock::Skip(static_cast<float>(seconds));
        App::SetPaused(false);
        EXPECT_EQ(ServerNow() - before, seconds) << "the server time includes the time in the background";
    };
    // 300 seconds must not lead to a new connection, but the 500 below must, so the limit lies
    // somewhere between them.
    suspend(300);
    world.Run(0.5f);
    EXPECT_EQ(Scenes::Active().Name(), "_MainMenu");
    auto nothing = [] {};
    CBaseGame::Instance()->Ads().TryPlayAd(EAdUnit::Rewarded, nothing, nothing, EAdSources::ReviveMenu);
    // An assertion, because without a visible ad the next steps would test nothing.
    ASSERT_TRUE(CBaseGame::Instance()->Ads().IsAdShowing());
    suspend(30); // an ad may open another app
    ServicePanel::Answer("Watched");
    world.Run(0.5f);
    suspend(500);
    world.WaitFor([] { return Scenes::Active().Name() == "_ConnectingScreen"; });
    EXPECT_EQ(WaitForScene(), "_MainMenu");
}

// If an error occurs while the root is created, the next attempt must start from scratch.
TEST_F(Start, RecreatesTheRootAfterAnError) {
    class Broken final : public Notifications {
    public:
        void AddChannel(const NotificationChannel&) override {
            // Throws at the first call only: the counter is 1 then, and 0 or less in later calls.
            if (faults-- > 0)
                throw std::runtime_error("no service");
        }
        NotificationPermission Permission() const override { return NotificationPermission::Denied; }
        void RequestPermission() override {}
        void Send(int, const NotificationContent&, TimePoint) override {}
        void CancelAll() override {}
        int faults = 1;
    };
    // Must be replaced before Open(), as the error has to happen while the root is being created.
    Replace<Notifications>(std::make_unique<Broken>());
    Open();
    world.Expect("no service");
    SceneObject* failure = nullptr;
    // Without a root there are no persistent menus, so the failure is a separate object that has
    // to be found by its name.
    world.WaitFor([&] { return (failure = Find::ByName("Failure")) != nullptr; });
    Press(*failure, "Sheet/Buttons/Again");
    Accept();
    EXPECT_EQ(WaitForScene(), "_MainMenu");
}

// The test removes one obstacle after the other.
TEST_F(Start, ReportsUnreadableKeysAndKeepsThem) {
    const struct {
        std::string obstacle;
        std::string_view said;
    } problems[] = {{"secrets.json", "its keys"}, // a folder instead of a file, which can't be read
                    {"server-keys.json", "its keys"},
                    {"server-keys.json.new", "no room left"}, // the keys can't be written
                    {"", "no room left"}};                    // no space for saves
    // Generic because the type of the problems has no name. For the last one the obstacle is
    // empty, and the path is the data folder itself.
    auto pathOf = [&](const auto& problem) { return world.DataFolder() + "/" + problem.obstacle; };
    for (const auto& problem : problems)
        Files::MakeFolder(pathOf(problem));
    // Too little for the saves, but this shows up only after the other three obstacles are gone.
    Files::SetFreeSpace(1000);
    for (auto line : {"cannot be read at the moment", "Is a directory", "cannot be saved", "has no room left"})
        world.Expect(line);
    Open();
    // The obstacles must be listed in the order in which the start meets them. Each round expects
    // one message, removes its cause and tries again, so a wrong order would show the wrong text.
    for (const auto& problem : problems) {
        SCOPED_TRACE(problem.obstacle);
        SceneObject* failure = nullptr;
        world.WaitFor([&] { return (failure = Find::ByName("Failure")) != nullptr; });
        EXPECT_THAT(failure->GetTransform().Find("Sheet/Text")->Get<Text>()->GetText(),
                    testing::HasSubstr(problem.said));
        if (problem.obstacle.empty())
            Files::SetFreeSpace(-1);
        else
            Files::Remove(pathOf(problem));
        Press(*failure, "Sheet/Buttons/Again");
    }
    Accept();
    EXPECT_EQ(WaitForScene(), "_MainMenu");
}

TEST_F(Start, ContinuesIfTheOnlineServicesFail) {
    class Gone final : public OnlineCore {
    public:
        Task<OnlineStatus> Start() override {
            // Fails once and then passes the call on to the local service, so a later attempt
            // would succeed.
            if (std::exchange(isGone, false))
                throw std::runtime_error("gone");
            return real->Start();
        }
        bool isGone = true;
        std::unique_ptr<OnlineCore> real = MakeLocal();
    };
    Replace<OnlineCore>(std::make_unique<Gone>());
    world.Expect("gone");
    Open();
    Accept();
    EXPECT_EQ(WaitForScene(), "_MainMenu");
}

namespace {
bool servicesThrow = false; // false: they never respond
void ThrowIfSet() {
    if (servicesThrow)
        throw std::runtime_error("no service");
}
// This is no coroutine, so the exception leaves the call itself instead of arriving through the
// task. Otherwise the promise is dropped without a result, and whoever waits for the task gets no
// answer.
template <class T = void> Task<T> Wait() {
    ThrowIfSet();
    return Promise<T>().GetTask();
}
// In these services, requests and commands go through ThrowIfSet(), directly or by Wait(). Queries
// don't throw in either mode: they return empty values, false or, for the consent, Required.
struct NoCore final : OnlineCore {
    Task<OnlineStatus> Start() override { return Wait<OnlineStatus>(); }
};
struct NoValues final : RemoteValues {
    Task<> SetDefaults(const OrderedMap<std::string, std::string>&) override { return Wait(); }
    Task<> Fetch(float) override { return Wait(); }
    Task<bool> Activate() override { return Wait<bool>(); }
    RemoteInfo Info() const override { return {}; }
    std::vector<std::string> Keys() const override { return {}; }
    std::string Text(std::string_view) const override { return ""; }
};
struct NoAnalytics final : Analytics {
    // A call without a result can't keep anybody waiting, so in the first mode it simply does
    // nothing.
    void Event(AnalyticsSink, std::string_view, const Values&) override { ThrowIfSet(); }
    void SetProperty(std::string_view, std::string_view) override { ThrowIfSet(); }
    void SetUser(std::string_view) override { ThrowIfSet(); }
};
struct NoConsent final : Consent {
    ConsentStatus Status() const override { return ConsentStatus::Required; }
    Task<ServiceError> Update(bool) override { return Wait<ServiceError>(); }
    Task<ServiceError> ShowFormIfRequired() override { return Wait<ServiceError>(); }
};
struct NoAds final : AdNetwork {
    void SetOption(std::string_view, std::string_view) override { ThrowIfSet(); }
    void SetUser(std::string_view) override { ThrowIfSet(); }
    void Start(std::vector<AdUnit>, AdListener&) override { ThrowIfSet(); }
    void Load(std::string_view) override { ThrowIfSet(); }
    bool IsLoaded(std::string_view) const override { return false; }
    void Show(std::string_view) override { ThrowIfSet(); }
};
struct NoOffers final : Offerwall {
    void Connect(std::string_view, std::string_view, OfferwallListener&) override { ThrowIfSet(); }
    void Request(std::string_view) override { ThrowIfSet(); }
    bool IsReady(std::string_view) const override { return false; }
    void Show(std::string_view) override { ThrowIfSet(); }
};
struct NoAttribution final : Attribution {
    void Start() override { ThrowIfSet(); }
    void SetUser(std::string_view) override { ThrowIfSet(); }
    void Event(std::string_view, const Attributes&) override { ThrowIfSet(); }
    void Purchase(const StoreProduct&) override { ThrowIfSet(); }
    void AdRevenue(const AdRevenueData&) override { ThrowIfSet(); }
};
struct NoFriends final : SocialNetwork {
    void Start(std::function<void()>) override { ThrowIfSet(); }
    bool IsStarted() const override { return false; }
    void ActivateApp() override { ThrowIfSet(); }
};
} // namespace

// Requires only the game server and the store: all other services first don't respond, then throw.
TEST_F(Start, WorksWithoutOptionalServices) {
    for (bool isThrowing : {false, true}) {
        SCOPED_TRACE(isThrowing);
        servicesThrow = isThrowing;
        // The second round must create the root and the singletons again. Otherwise they would go
        // on with what they got from the services of the first round.
        App::Reset();
        CSingletonBase::ForgetAll();
        Replace<OnlineCore>(std::make_unique<NoCore>());
        Replace<RemoteValues>(std::make_unique<NoValues>());
        Replace<Analytics>(std::make_unique<NoAnalytics>());
        Replace<Consent>(std::make_unique<NoConsent>());
        Replace<AdNetwork>(std::make_unique<NoAds>());
        Replace<Offerwall>(std::make_unique<NoOffers>());
        Replace<Attribution>(std::make_unique<NoAttribution>());
        Replace<SocialNetwork>(std::make_unique<NoFriends>());
        if (isThrowing)
            world.Expect("no service");
        Open();
        // The acceptance of the first round is still stored, so the second one goes to the menu
        // without asking.
        if (!isThrowing)
            Accept();
        EXPECT_EQ(WaitForScene(), "_MainMenu");
        // The acceptance has to reach the account although neither the consent service nor the
        // analytics respond.
        world.WaitFor([] { return Account().PrivacyPolicyStatus == EPrivacyConsentStatus::Accepted; });
    }
}

TEST_F(Start, RequiresTheStore) {
    class Shut final : public Store {
    public:
        void Start(std::vector<std::string>, StoreListener& listener) override {
            // Reports the failure while Start() is still running, so the listener must cope with a
            // call before it returns.
            listener.OnStartFailed(StoreStartError::Unavailable, "shut");
        }
        const StoreProduct* Find(std::string_view) const override { return nullptr; }
        void Buy(std::string_view) override {}
    };
    Replace<Store>(std::make_unique<Shut>());
    world.Expect("OnInitializeFailed");
    Open();
    Accept();
    WaitForQuestion();
    EXPECT_NE(VisibleTexts().find("store isn't answering"), std::string::npos) << VisibleTexts();
    Answer("Ok");
    // Unlike the optional services, a missing store ends the game after the dialog.
    world.WaitFor([] { return App::IsQuitting(); });
}

// Independent of what blocks the start.
TEST_F(Start, OffersARestartAfterAMinuteWithoutProgress) {
    SetConnectFault({.fault = EFault::delay, .value = 10});
    Open();
    // Starts to count when the request is under way, since progress before that would move the
    // limit.
    world.WaitFor([] { return !CBaseGame::IsNull() && CBaseGame::Instance()->ServerHits().IsAnyHitProcessing(); });
    // No question after 59 seconds, but one after 61, so the limit is a minute.
    world.Run(59);
    EXPECT_FALSE(Question());
    world.Run(2);
    EXPECT_NE(VisibleTexts().find("taking longer than it should"), std::string::npos) << VisibleTexts();
    Answer("Ok");
    Accept();
    EXPECT_EQ(WaitForScene(), "_MainMenu");
}

// --- Images ----------------------------------------------------------------------------------------------------------

namespace {
// Gives the test a new graphics card without images, and lists those that it receives.
class ImageUploads {
public:
    ImageUploads() {
        Device::Profile().screen = {108, 192};
        Require(Window::Open(WindowKind::Offscreen), "No window");
        // Replaces the driver's function by one that notes the size and uploads nothing, for
        // example " 64x32". A plain function pointer can't hold a captured object, which is why
        // the list is static.
        epoxy_glTexImage2D = [](GLenum, GLint, GLint, GLsizei width, GLsizei height, GLint, GLenum, GLenum,
                                const void*) { sizes += Format(" {0}x{1}", width, height); };
    }
    ~ImageUploads() {
        // Must be restored, because the pointer is global and later tests would keep on writing to
        // the list.
        epoxy_glTexImage2D = driver;
        Window::Close();
    }
    // Empties the list, so that each check covers just what was uploaded since the last one.
    static std::string Take() { return std::exchange(sizes, ""); }

private:
    static inline std::string sizes;
    // Initialized before the constructor's body runs, so it still holds the original function.
    const PFNGLTEXIMAGE2DPROC driver = epoxy_glTexImage2D;
};
} // namespace

// An image takes longer to upload than a frame, so this must be done behind the connecting screen. New glyphs in their
// atlas and render textures aren't counted.
TEST_F(Start, UploadsImagesBeforeAPageShowsThem) {
    // Opens one menu after the other and expects no upload from any of them. The list is emptied
    // first, so that earlier uploads don't count against the first menu.
    auto openEach = [this](CMenuManagerBase& manager, auto menus) {
        ImageUploads::Take();
        for (const auto menu : menus) {
            // Not each scene contains each menu, and those that it lacks are left out.
            if (!manager.HasMenu(menu))
                continue;
            manager.OpenMenuRaw(menu);
            world.Run(0.1f);
            EXPECT_EQ(ImageUploads::Take(), "") << EnumName(menu);
            // Hides the menu directly, so that the next one is opened on its own.
            manager.GetMenu(menu)->GetObject().SetActive(false);
        }
    };
    // Overrides the fixture's default, as the first part needs the tutorial's battle with its
    // ingame menus.
    CConfigDebug::Switches().skipTutorial = ESkiptutorial::None;
    {
        const ImageUploads uploads;
        Open();
        Accept();
        EXPECT_EQ(WaitForScene(), "Tutorial");
        // Proves that uploads are really noticed. Without this check, the empty lists below could
        // also come from a recorder that doesn't work.
        EXPECT_NE(ImageUploads::Take(), "");
        CMenuManagerIngame& menus = *CGameController::Instance()->MenuManager();
        // The level-up menu needs its choices before it can be shown, so it is prepared here and
        // then opened with the others.
        static_cast<CUiMenuLevelUp&>(*menus.GetMenu(EMenuIngame::LevelUp))
            .InitOpening(2, nullptr, CUiMenuLevelUp::EAbilitySource::LevelUp, EAbilityDropSource::LevelUp, 3);
        openEach(menus, EnumValues<EMenuIngame>());
    }
    {
        // A second card in its own scope: the first has been closed, so images that the tutorial
        // already uploaded must be uploaded again for the menu.
        const ImageUploads uploads;
        // Changes the account on the server before the new start, so that the client receives it
        // when it connects.
        CLocalServer::Running()->Dispatcher().Change(
            ELoginService::DeviceId, CDeviceId().UserId(), [](CAccount& own) { // unlocks all pages
                own.Advance(tutorialSteps.back());
                own.info.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter4, 0};
            });
        OpenAgain();
        EXPECT_EQ(WaitForScene(), "_MainMenu");
        // Drops the uploads made behind the connecting screen, which are the allowed ones.
        ImageUploads::Take();
        CMainTabs& pages = *CMainMenu::Instance()->MainTabs();
        for (const CMainTabs::EPage page : EnumValues<CMainTabs::EPage>()) {
            pages.Open(page, false);
            world.Run(0.3f);
            // If a page stayed locked, the list would be empty for the wrong reason.
            EXPECT_EQ(pages.ActiveTab(), static_cast<int>(page));
            EXPECT_EQ(ImageUploads::Take(), "") << EnumName(page);
        }
        openEach(*CMainMenu::Instance()->MainMenuManager(), EnumValues<EMenuMain>());
    }
}
