/*
 * Links the account on the phone with a login service and checks what becomes of the local data,
 * the connection and the saved run. Link starts the process, presses a button if a dialog is
 * expected, and turns the two flags of the callback into a text such as "linked, new" for the
 * tests to compare. A successful link disconnects the game, so a test has to call Connect before
 * it can use the account again. The fixture installs its own battle host for the duration of a
 * test.
 */
#include "account/LinkAccount.h"
#include "account/CLocalUserInfo.h"
#include "account/CLocalUserInfoSave.h"
#include "app/CBaseGame.h"
#include "app/IRunningBattle.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/EMenuPersistent.h"
#include "engine/CPlayerPrefsX.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "net/client/IAuthorizationService.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "platform/device/Device.h"
#include "platform/scene/Transform.h"
#include "platform/services/PlayerToken.h"
#include "platform/storage/Files.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "services/CAnalytics.h"
#include "services/CPurchasing.h"
#include "tests/TestWorld.h"
#include "tests/content/start/CLocalBattleHost.h"
#include "ui/menus/CMenuBase.h"

namespace {
// A login that is signed in from the start and calls back at once. `isKnown` affects only the
// token: the server accepts the signed one and refuses the other, which lets a test choose the
// outcome.
class CLogin final : public IAuthorizationService {
public:
    explicit CLogin(bool isKnown) : isKnown(isKnown) {}
    ELoginService Type() const override { return ELoginService::GooglePlay; }
    bool IsValid() const override { return true; }
    bool IsAuthenticated() const override { return true; }
    std::string UserId() const override { return "vale"; }
    std::string NickName() const override { return "Vale"; }
    void Login(std::function<void()> onInit, std::function<void()>) override { onInit(); }
    void Logout() override {}
    void CustomUpdate() override {}
    std::optional<std::string> ServiceToken() const override {
        return isKnown ? PlayerToken{"vale", "Vale"}.Sign() : "forged";
    }

private:
    bool isKnown;
};

// Linking makes the game restart through the connecting screen. Doing nothing here keeps the scene
// in which the test is running.
struct CSilentHost : CLocalBattleHost {
    void LoadConnectingScreen() override {}
};

class LinkingTest : public testing::Test {
protected:
    LinkingTest() { SetBattleHost(std::make_unique<CSilentHost>()); }
    // This body runs before `world` is destroyed. It removes the host and the token, so that the
    // next test starts without them.
    ~LinkingTest() override {
        SetBattleHost(nullptr);
        Hits().DeleteCommToken();
    }

    void Connect() {
        bool isSignedIn = false;
        Hits().StartRoutine(Hits().InitServerIp(
            [&](EErrorState) { Hits().ConnectHit([&](const CHitConnectResponse&) { isSignedIn = true; }, nullptr); }));
        world.WaitFor([&] { return isSignedIn; });
    }
    // Returns the result. `answer` is the button to press in the dialog.
    std::string Link(bool isKnown, std::string_view answer = "") {
        // Stays empty until the callback has run. Both possible texts have content, so the last
        // wait can use this as its signal.
        std::string result;
        LinkAccount(std::make_unique<CLogin>(isKnown), [&](bool isLinked, bool isNew) {
            result = std::string(isLinked ? "linked" : "as before") + (isNew ? ", new" : "");
        });
        CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
        if (!answer.empty()) {
            world.WaitFor([&] { return menus.IsMenuActive(EMenuPersistent::Dialog); });
            // Gives the dialog time to settle before the position of its button is read for the
            // touch.
            world.Run(0.5f);
            Transform& dialog = menus.GetMenu(EMenuPersistent::Dialog)->GetTransform();
            world.Touch(MiddleOf(*dialog.Find("Sheet/Buttons/" + std::string(answer))));
        }
        world.WaitFor([&] { return !result.empty(); });
        return result;
    }

    TestWorld world;
};
} // namespace

TEST_F(LinkingTest, DeletesLocalDataExceptPurchasesOnceTheServerAgrees) {
    Hits().Init(false);
    Connect();
    CPlayerPrefsX::SetInt("old", 1);
    CAnalytics::FirstStart();
    CPurchasing::AddRunningPurchase({"receipt", "vandrel.tiny_gold_pack"});

    // The object isn't passed to anything: the game finds the running battle through the base
    // class.
    struct SRun final : IRunningBattle {
        int CurrentRound() const override { return 0; }
        std::string DescribeEvent() const override { return ""; }
        std::string DescribeRoom() const override { return ""; }
        void SaveWithPurchases() override { isSaved = true; }
        bool isSaved = false;
    } run;
    // The refused login comes first. It must leave everything as it was, so the accepted one
    // starts from the same state.
    for (bool isKnown : {false, true}) {
        EXPECT_EQ(Link(isKnown), isKnown ? "linked, new" : "as before");
        EXPECT_EQ(run.isSaved, isKnown) << "the game restarts during the run";
        EXPECT_EQ(CPlayerPrefsX::HasKey("old"), !isKnown);
        EXPECT_EQ(CPlayerPrefsX::GetBool("useAuthService"), isKnown);
        EXPECT_EQ(Hits().IsConnected(), !isKnown) << "after linking, the game must reconnect";
        EXPECT_TRUE(CPurchasing::HaveSomePurchasesToProcess());
    }
    // Cleared by hand, so that the check below sees only what the second call does. The linking
    // has deleted the preferences in between, but must not make the game forget its first start.
    CAnalytics::IsAppFirstRun = false;
    CAnalytics::FirstStart();
    EXPECT_FALSE(CAnalytics::IsAppFirstRun) << "the first start is sent once per installation";
}

TEST_F(LinkingTest, RestoresTheAccountOnAnotherPhone) {
    Hits().Init(false);
    Connect();
    const std::string old = Account().identificationId;
    CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(),
                                                 [](CAccount& own) { own.info.playedGamesCount = 1; });
    EXPECT_EQ(Link(true), "linked, new");
    const CLocalUserInfoSave kept = CLocalUserInfoSave::Load();
    EXPECT_EQ(kept.Id, old) << "if the game is closed now, its next start must know whose run is saved";
    EXPECT_TRUE(kept.IsFresh);

    // A different device id and empty preferences make this a new phone, while the server still
    // knows the first account.
    Device::Profile().uniqueId = "another phone";
    CPlayerPrefsX::DeleteAll();
    Hits().Init(false);
    Connect();
    const std::string young = Account().identificationId;
    EXPECT_NE(young, old);
    // "No" keeps the young account and its connection. "Yes" changes to the old one, which isn't
    // reported as new because it was linked before.
    EXPECT_EQ(Link(true, "No"), "as before");
    EXPECT_TRUE(Hits().IsConnected());
    EXPECT_EQ(Link(true, "Yes"), "linked");
    Connect();
    EXPECT_EQ(Account().identificationId, old);
    EXPECT_EQ(Link(true), "linked, new") << "it is the same account, so there is nothing to choose";
}

// The game still shows the unused account, and must not change the other one.
TEST_F(LinkingTest, RestartsIfTheLoginHasMovedDuringALongPause) {
    Hits().Init(false);
    Connect();
    EXPECT_EQ(Link(true), "linked, new");
    Connect();

    // Requests served directly by the dispatcher act as a second phone and leave the game's own
    // connection alone.
    CHitDispatcher& server = CLocalServer::Running()->Dispatcher();
    CHitConnectRequest oldPhone;
    oldPhone.deviceId = "old phone";
    CServiceLoginMigrationRequest link(PlayerToken{"vale", "Vale"}.Sign(), "vale", {}, ELoginService::GooglePlay);
    // The link request must carry the token of the phone that sends it, so that phone has to
    // connect first.
    link.communicationToken = dynamic_cast<CHitConnectResponse&>(*server.Serve(oldPhone)).communicationToken;
    EXPECT_EQ(server.Serve(link)->error, EErrorState::Ok);

    world.Step(19 * 60);
    // Any request would do: it is the first contact after the pause. The callbacks can be null
    // because the result is seen in the dialog and the lost connection.
    Hits().SetTutorialState(ETutorialState::IngamePhaseCompleted, nullptr, nullptr);
    world.WaitFor([] { return CBaseGame::Instance()->PersistentMenuManager().IsMenuActive(EMenuPersistent::Dialog); });
    EXPECT_FALSE(Hits().IsConnected());
}

TEST_F(LinkingTest, CanBeRepeatedAfterAFailure) {
    Hits().Init(false);
    Connect();
    Files::Write(world.DataFolder() + "/player.json", AsBytes(R"({ "signsIn": false })"));
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    menus.OpenMenu(EMenuPersistent::Settings);
    // The second round shows that the failed attempt has left the button usable. Escape closes the
    // dialog, which would otherwise cover the settings.
    for (int time = 0; time < 2; time++) {
        world.Run(0.5f);
        world.Touch(MiddleOf(*menus.GetMenu(EMenuPersistent::Settings)->GetTransform().Find("SafeArea/Sheet/Service")));
        world.WaitFor([&] { return menus.IsMenuActive(EMenuPersistent::Dialog); });
        world.Run(0.5f);
        menus.TryEscapeCurrentMenu();
    }
}
