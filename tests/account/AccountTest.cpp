#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CBattleHost.h"
#include "app/config/CConfigServer.h"
#include "data/ids/EItemId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/services/StoreToken.h"
#include "platform/text/Format.h"
#include "services/CPurchasing.h"
#include "tests/TestWorld.h"
#include "tests/content/account/CPaperMenu.h"

namespace {
CTransportUserInfo HuntersRecord() {
    CTransportUserInfo record;
    record.identificationId = "hunter";
    record.name = "Vale";
    record.level = record.lastSeenlevel = 3;
    record.xpOnCurrentLevel = 40;
    record.actualHardCurrency = 100;
    record.actualSoftCurrency = 2000;
    record.energy = 20;
    record.tutorialState = ETutorialState::MenuPerkPhaseCompleted;
    record.playerProgress = {EChapterId::Chapter2, EChapterId::Chapter2, 4};
    record.champions = {{EChampionId::Champ1YoungPriest, 0}};
    record.selectedChampion = EChampionId::Champ1YoungPriest;
    record.items = {{EItemId::Weapon_Mp5, 1, 5}};
    record.inventorySlots = {{EEquipmentSlotId::Gun, EItemId::Weapon_Mp5}};
    return record;
}

class AccountTest : public testing::Test {
protected:
    ~AccountTest() override { hits.DeleteCommToken(); }

    void OpenMenu() {
        menu = &world.Spawn<CPaperMenu>();
        world.Step();
    }
    std::string Written() {
        std::string all;
        for (const std::string& line : std::exchange(menu->lines, {}))
            all += (all.empty() ? "" : "; ") + line;
        return all;
    }
    void Rest() {
        world.WaitFor([&] {
            return !account.IsResolving() && !account.rewardsToClaim.claimingInProgress && hits.HitsInQueue() == 0 &&
                   hits.ProcessingHits() == 0;
        });
        account.Cleanup(false, false);
    }
    // As somebody who owns a lot, at the server inside the game.
    void SignIn() {
        CConfigServer::Instance()->likeABossPlayer = true;
        hits.Init(false);
        hits.StartRoutine(hits.InitServerIp([this](EErrorState state) {
            ASSERT_EQ(state, EErrorState::Ok);
            hits.ConnectHit([this](const CHitConnectResponse&) { isSignedIn = true; }, &Fail);
        }));
        world.WaitFor([&] { return isSignedIn; });
    }
    CTransportUserInfo ServerRecord() {
        std::optional<CTransportUserInfo> record;
        hits.UserInfoHit([&](const CUserInfoResponse& answer) { record = answer.userInfo; }, &Fail);
        world.WaitFor([&] { return record.has_value(); });
        return *record;
    }
    // What the player has seen is what the server holds.
    void ExpectEqualAccounts() {
        std::string here, there;
        for (const auto* item : account.items.GetAllItems())
            here += Format("{0} {1}/{2}, ", item->Id, item->Level, item->Parts);
        here += Format("gold {0}, silver {1}, energy {2}, water {3}, level {4}, experience {5}, scrap {6}",
                       account.Gold(), account.Silver(), account.Energy(), account.HolyWater(), account.playerLevel,
                       account.exp, account.scrap);
        const CTransportUserInfo record = ServerRecord();
        for (const STransportItem& item : record.items)
            there += Format("{0} {1}/{2}, ", item.id, item.level, item.partsOnCurrentLevel);
        there += Format("gold {0}, silver {1}, energy {2}, water {3}, level {4}, experience {5}, scrap {6}",
                        record.actualHardCurrency, record.actualSoftCurrency, record.energy, record.holyWater,
                        record.level, record.xpOnCurrentLevel, record.scrap);
        EXPECT_EQ(here, there);
        Rest();
    }
    static void Fail(EErrorState state) { ADD_FAILURE() << EnumName(state); }

    TestWorld world;
    CLocalUserInfo& account = CBaseGame::Instance()->LocalUserInfo();
    CServerHits& hits = CBaseGame::Instance()->ServerHits();
    CPaperMenu* menu = nullptr;
    bool isSignedIn = false;
};
} // namespace

TEST_F(AccountTest, ShowsEachGainOnceAndInItsOrder) {
    OpenMenu();
    CTransportUserInfo record = HuntersRecord();
    account.OnUserInfo(record);
    Rest();
    EXPECT_EQ(account.Gold(), 100);
    Written();

    record.actualHardCurrency = 130;
    record.actualSoftCurrency = 2500;
    record.energy = 15;
    record.xpOnCurrentLevel = 90;
    record.playerProgress.completedRoomsInChapter = 9;
    record.scrap = 30;
    record.trophies = 12;
    account.OnUserInfo(record);
    Rest();
    EXPECT_EQ(Written(), "1 opens None; 2 level 3, experience 40 to 90; 2 Gold 30; 2 Silver 500; 2 Energy -5; "
                         "3 chapter 2, room 9, scrap 30; 6 rewards taken; 7 home, 12 trophies");
    EXPECT_EQ(account.Gold(), 130);

    account.OnUserInfo(record);
    Rest();
    EXPECT_EQ(Written(), "1 opens None; 3 chapter 2, room 9, scrap 30; 6 rewards taken; 7 home, 0 trophies");
}

TEST_F(AccountTest, KeepsWhatIsWornAtTheServer) {
    OpenMenu();
    SignIn();
    Rest();
    const EItemId before = account.loadout[EEquipmentSlotId::Gun];
    const EItemId first = before == EItemId::Weapon_Mp5 ? EItemId::Weapon_Stg44 : EItemId::Weapon_Mp5;
    account.loadout.Equip(first);
    account.loadout.SendToServer();
    account.loadout.SelectChamp(EChampionId::Champ2Artemis); // before the answer to the gun
    Rest();
    EXPECT_EQ(account.loadout.Champ, EChampionId::Champ2Artemis);
    account.loadout.SendToServer();
    Rest();
    const CTransportUserInfo record = ServerRecord();
    EXPECT_EQ(record.selectedChampion, EChampionId::Champ2Artemis);
    EXPECT_EQ(std::ranges::find(record.inventorySlots, EEquipmentSlotId::Gun, &STransportSlotInfo::id)->itemId, first);
}

// Charged in an earlier start, and never answered.
TEST_F(AccountTest, CreditsAChargedPurchaseOnce) {
    const StoreToken gold{"vandrel.tiny_gold_pack", "first"};
    ASSERT_TRUE(CPurchasing::AddRunningPurchase({gold.Sign(), gold.product}));
    OpenMenu();
    SignIn();
    Rest();
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    const int owned = account.Gold();
    EXPECT_GT(owned, 1'000'000);
    ExpectEqualAccounts();

    // The note has outlived its answer, and beside it lies one that nobody has signed.
    ASSERT_TRUE(CPurchasing::AddRunningPurchase({gold.Sign(), gold.product}));
    ASSERT_TRUE(CPurchasing::AddRunningPurchase({"forged", gold.product}));
    for (int visit = 0; visit < 2; visit++) {
        menu->OnUnload();
        OpenMenu();
        ServerRecord();
        Rest();
        EXPECT_TRUE(menu->isInputFree);
    }
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_EQ(account.Gold(), owned);
}

// A pack of coins and a crate: the crate waits behind the coins.
TEST_F(AccountTest, OpensWhatWaitsBehindAReward) {
    const StoreToken pack{"vandrel.starter_pack", "pack"};
    ASSERT_TRUE(CPurchasing::AddRunningPurchase({pack.Sign(), pack.product}));
    OpenMenu();
    SignIn();
    Rest();
    EXPECT_EQ(std::ranges::count(menu->lines, "4 confirmed"), 2) << Written();
    EXPECT_EQ(std::ranges::count(menu->lines, "4 opens ChurchCrate"), 1) << Written();
    ExpectEqualAccounts();
}

TEST_F(AccountTest, BringsARunHomeThroughTheBattlesHost) {
    OpenMenu();
    SignIn();
    Rest();
    CEndBattleRequest run;
    run.chapter = EChapterId::Chapter1;
    hits.StartBattleRequestHit(
        run.chapter, false, account.loadout.GetEquipmentForBattle(), false, EArenaEvent::Standard,
        [&](const CStartBattleResponse& answer) { run.battleId = answer.battleId; }, &Fail);
    world.WaitFor([&] { return run.battleId != 0; });
    menu->OnUnload();

    CBattleHost host;
    EXPECT_EQ(host.Gold(), account.Gold());
    run.completedRooms = 8;
    run.killedEnemies = 40;
    run.scrap = 5;
    bool isOver = false;
    host.EndBattle(
        run, [&](const CEndBattleResponse&) { isOver = true; }, &Fail);
    world.WaitFor([&] { return isOver; });
    const int silver = account.Silver();
    OpenMenu();
    ServerRecord();
    Rest();
    EXPECT_GT(account.Silver(), silver);
    ExpectEqualAccounts();
}
